import { count, list, part, type RecordOf, record, text } from '../../../utils/record';

/** A trip the user likes. */
export const LikedTripItem = record({
  tripUid: text(),
  name: text(''),
  coverImage: text(),
  dayNumber: count(0),
  /** Kilometres a day. */
  avgMileage: count(0),
  label: text(),
  /** Names separated by commas. */
  place: text(),
  recommendInfo: part(record({ peopleCount: count(0) })),
});
export interface LikedTripItem extends RecordOf<typeof LikedTripItem> {}

/** The pages loaded so far, as they are stored for the next start. */
export const LikedTripPageCache = record({
  rows: list(LikedTripItem),
  total: count(0),
  pageNum: count(1),
  pageSize: count(20),
});
export interface LikedTripPageCache extends RecordOf<typeof LikedTripPageCache> {}
