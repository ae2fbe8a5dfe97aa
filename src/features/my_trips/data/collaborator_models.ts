import { count, type RecordOf, record, text } from '../../../utils/record';

/** The newest application to edit one of the user's trips. */
export const LatestCollaboratorApply = record({ avatarUrl: text(), nickName: text(), tripName: text() });
export interface LatestCollaboratorApply extends RecordOf<typeof LatestCollaboratorApply> {}

export const ItineraryCollaboratorApplyMsg = record({
  applyId: text(''),
  /** 0 waiting, 1 accepted, 2 refused. */
  status: count(0),
  tripName: text(''),
  nickName: text(''),
  createTime: text(''),
});
export interface ItineraryCollaboratorApplyMsg extends RecordOf<typeof ItineraryCollaboratorApplyMsg> {}

/** A user who can edit a trip, besides its owner. */
export const ItineraryCollaborator = record({
  clientId: text(''),
  nickName: text(''),
  phone: text(''),
  avatarUrl: text('').from('avatarUrl', 'avatar'),
});
export interface ItineraryCollaborator extends RecordOf<typeof ItineraryCollaborator> {}
