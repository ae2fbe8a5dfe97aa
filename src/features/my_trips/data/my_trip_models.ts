import { count, list, type RecordOf, record, strictFlag, text } from '../../../utils/record';

export const TripCollaborator = record({
  avatar: text(),
  /** Whether the invitation was accepted. */
  status: strictFlag(),
});
export interface TripCollaborator extends RecordOf<typeof TripCollaborator> {}

/** One of the user's trips in the server's list. */
export const ItineraryItem = record({
  tripUid: text(),
  name: text(''),
  coverImage: text(),
  /** "2027-03-05". */
  startDate: text(),
  dayNumber: count(0),
  type: count(0),
  /** The trip belongs to somebody else, but the user can edit it. */
  isCollaborativeTrip: strictFlag(),
  likeCount: count(0),
  pv: count(),
  feedsCount: count(),
  collaborators: list(TripCollaborator).from('collaborationsListVos'),
});
export interface ItineraryItem extends RecordOf<typeof ItineraryItem> {}

/** A roadbook prepared for the user. */
export const RoadbookItem = record({
  bookUid: text(),
  name: text(''),
  subName: text(),
  coverImage: text(),
  startDate: text(),
  dayNumber: count(0),
  type: count(0),
  version: count(),
});
export interface RoadbookItem extends RecordOf<typeof RoadbookItem> {}

/** The type of the roadbooks that the app can show. */
export const readableRoadbook = 3;

export type MyTripType = 'itinerary' | 'roadbook';
/** Whether the entry comes from the server's list or only from a download. */
export type MyTripSource = 'remote' | 'offlineCache';

/** An entry of "我的路书": a trip or a roadbook. */
export interface MyTripItem extends ItineraryItem, RoadbookItem {
  tripType: MyTripType;
  source: MyTripSource;
  /** When it was downloaded, in milliseconds. 0 for entries of the server. */
  offlineUpdatedAtMs: number;
}

type Given = 'tripType' | 'source' | 'name' | 'dayNumber' | 'type';

/** Creates an entry from the known values. */
export const myTripItem = (known: Pick<MyTripItem, Given> & Partial<MyTripItem>): MyTripItem => ({
  isCollaborativeTrip: false,
  likeCount: 0,
  collaborators: [],
  offlineUpdatedAtMs: 0,
  ...known,
});
export const fromItinerary = (trip: ItineraryItem) => myTripItem({ tripType: 'itinerary', source: 'remote', ...trip });
export const fromRoadbook = (book: RoadbookItem) => myTripItem({ tripType: 'roadbook', source: 'remote', ...book });

/** The uid of the trip or roadbook; '' if it has none. */
export const uidOf = ({ tripType, tripUid, bookUid }: MyTripItem) =>
  (tripType === 'itinerary' ? tripUid : bookUid)?.trim() ?? '';

/** "3月5日". A date in another form stays as it is. */
export function dateLabel({ startDate = '' }: MyTripItem): string {
  const [, month = '', day = ''] = startDate.split('-');
  return [month, day].every(part => /^\d+$/.test(part)) ? `${Number(month)}月${Number(day)}日` : startDate;
}

/** "5天4晚 | 3月8日出发". For entries that are only on the device, just the days. */
export function timeLabel(trip: MyTripItem): string {
  const { dayNumber, source } = trip;
  const days = `${dayNumber}天${dayNumber > 1 ? `${dayNumber - 1}晚` : ''}`;
  return source === 'offlineCache' ? days : `${days} | ${dateLabel(trip)}出发`;
}

const typeLabels: Record<MyTripType, readonly string[]> = {
  itinerary: ['专业路书', '定制路书', '自定义路书'],
  roadbook: ['跟队路书', '专业路书', '超级路书', '样例路书', '自由行路书'],
};

export function typeLabel({ tripType, type, isCollaborativeTrip }: MyTripItem): string {
  return isCollaborativeTrip ? '协作路书' : (typeLabels[tripType][type - 1] ?? '未知类型');
}

/** First downloads that the server does not list, the newest first. Then all others, the latest start first. */
export function sortTrips(trips: readonly MyTripItem[]): MyTripItem[] {
  const isDownload = ({ source }: MyTripItem) => Number(source === 'offlineCache');
  const startOf = ({ startDate = '' }: MyTripItem) => Date.parse(startDate) || 0;
  return [...trips].sort(
    (a, b) => isDownload(b) - isDownload(a) || b.offlineUpdatedAtMs - a.offlineUpdatedAtMs || startOf(b) - startOf(a),
  );
}
