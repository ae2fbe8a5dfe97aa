import type { TripDetail, TripImageItem, TripPoiItem } from './trip_models';

/** All stops of the trip, then the unplanned ones. */
export const allStops = ({ dayList, planPoiList }: Pick<TripDetail, 'dayList' | 'planPoiList'>): TripPoiItem[] => [
  ...dayList.flatMap(day => day.dayPoiList),
  ...planPoiList,
];

/** A simple hash. It keeps 29 bits, so that all devices get the same result. */
function hash(text: string, factor: number, start: number): number {
  let h = start;
  for (let i = 0; i < text.length; i++) h = (h * factor + text.charCodeAt(i)) % 2 ** 29;
  return h;
}
export const stableTripImageSeed = (tripUid: string) => hash(tripUid, 31, 0);

/** Shuffles the items. The order is always the same for the same trip. */
function shuffled<T>(tripUid: string, items: readonly T[], nameOf: (item: T) => string): T[] {
  const keys = new Map(items.map(item => [item, hash(nameOf(item), 33, stableTripImageSeed(tripUid))]));
  return [...items].sort((a, b) => (keys.get(a) ?? 0) - (keys.get(b) ?? 0));
}

/** If a trip has no header pictures, it gets the covers of some of its sights. */
export function ensureTripImageList(trip: TripDetail): TripDetail {
  if (trip.tripImageList.length) return trip;
  const tripImageList = buildTripImageListFromPois(trip);
  return tripImageList.length ? { ...trip, tripImageList } : trip;
}

export function buildTripImageListFromPois(trip: Pick<TripDetail, 'tripUid' | 'dayList' | 'planPoiList'>) {
  const covers = new Map<string, TripImageItem>();
  for (const { type, poiUid, cnName, enName, coverImage } of allStops(trip)) {
    const src = coverImage?.trim();
    if (src && !covers.has(src) && poiUid?.trim() && [1, 4, 7].includes(type))
      covers.set(src, { src, cnName, enName, poiUid });
  }
  const images = [...covers.values()];
  const nameOf = ({ poiUid = '', cnName = '', src }: TripImageItem) => `${poiUid}|${cnName}|${src}`;
  return images.length < 2 ? images : shuffled(trip.tripUid, images, nameOf).slice(0, 6);
}

/** A cover for the trip's featured explanation. Covers of hotels and restaurants are not used. */
export function randomExplainCover(trip: TripDetail): string | undefined {
  const covers = allStops(trip)
    .filter(({ type, poiUid }) => poiUid?.trim() && ![2, 3, 5].includes(type))
    .map(({ coverImage }) => coverImage?.trim() ?? '')
    .filter(Boolean);
  return shuffled(trip.tripUid, [...new Set(covers)], cover => cover)[0];
}
