import { count, type RecordOf, record, text } from '../../../utils/record';

/** The newest request of another user to edit one of the user's trips. */
export const LatestCollaboratorApply = record({ avatarUrl: text(), nickName: text(), tripName: text() });
export interface LatestCollaboratorApply extends RecordOf<typeof LatestCollaboratorApply> {}

export const ItineraryCollaboratorApplyMsg = record({
  applyId: text(''),
  /** 0 waiting, 1 agreed, 2 refused. */
  status: count(0),
  tripName: text(''),
  nickName: text(''),
  createTime: text(''),
});
export interface ItineraryCollaboratorApplyMsg extends RecordOf<typeof ItineraryCollaboratorApplyMsg> {}

/** Someone who may edit a trip besides its owner. */
export const ItineraryCollaborator = record({
  clientId: text(''),
  nickName: text(''),
  phone: text(''),
  avatarUrl: text('').from('avatarUrl', 'avatar'),
});
export interface ItineraryCollaborator extends RecordOf<typeof ItineraryCollaborator> {}
