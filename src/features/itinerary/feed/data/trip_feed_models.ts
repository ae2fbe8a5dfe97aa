import { type RecordOf, record, text } from '../../../../utils/record';

/** A message left on a trip, as the strip over the trip's map shows it. */
export const TripFeedItem = record({
  feedsId: text(),
  avatar: text('').fromFilled('avatarUrl', 'avatar'),
  content: text(''),
});
export interface TripFeedItem extends RecordOf<typeof TripFeedItem> {}
