import { isObject, type Json, type JsonObject, listOf } from '../../../../utils/json';
import { knownLegs, withTripLegs } from './trip_legs';
import { CityArticleBindInfo, PoiBindInfo, type TripBasicInfo, type TripDetail, type TripPoiItem } from './trip_models';
import { allStops, randomExplainCover } from './trip_pictures';

/** Articles and explanations of places and cities. The keys are the uids. */
type PoiBindInfoMap = ReadonlyMap<string, PoiBindInfo>;
type CityArticleBindInfoMap = ReadonlyMap<string, CityArticleBindInfo>;

/** The uids without spaces, empty ones and repetitions. */
export const distinctUids = (uids: readonly (string | undefined)[]): string[] => [
  ...new Set(uids.map(uid => uid?.trim() ?? '').filter(Boolean)),
];
export const collectTripPoiUids = (trip: TripDetail) => distinctUids(allStops(trip).map(stop => stop.poiUid));
export const collectTripCityUids = (trip: TripDetail) => distinctUids(allStops(trip).map(stop => stop.cityUid));

/** The answers are in the order of the request. An answer without a uid gets the requested one. */
function bindInfoMap<T>(
  payload: Json | undefined,
  asked: readonly string[],
  fromJson: (json: JsonObject) => T,
  uidOf: (info: T) => string,
): ReadonlyMap<string, T> {
  const infos = new Map<string, T>();
  listOf(payload).forEach((item, i) => {
    if (!isObject(item)) return;
    const info = fromJson(item);
    const uid = uidOf(info).trim() || asked[i]?.trim();
    if (uid) infos.set(uid, info);
  });
  return infos;
}
export const poiBindInfoMap = (payload: Json | undefined, asked: readonly string[]): PoiBindInfoMap =>
  bindInfoMap(payload, asked, PoiBindInfo.fromJson, info => info.poiUid);
export const cityArticleBindInfoMap = (payload: Json | undefined, asked: readonly string[]): CityArticleBindInfoMap =>
  bindInfoMap(payload, asked, CityArticleBindInfo.fromJson, info => info.cityUid);

/** Adds the articles and explanations of places and cities to the trip's stops. */
export function mergeTripBindInfo(
  trip: TripDetail,
  pois: ReadonlyMap<string, Omit<PoiBindInfo, 'poiUid'>>,
  cities: ReadonlyMap<string, Omit<CityArticleBindInfo, 'cityUid'>>,
): TripDetail {
  const merge = (stop: TripPoiItem): TripPoiItem => {
    const poi = pois.get(stop.poiUid?.trim() ?? '');
    const city = stop.differentCity ? cities.get(stop.cityUid?.trim() ?? '') : undefined;
    return {
      ...stop,
      ...(poi && { articleList: poi.articleList, explainList: poi.explainList }),
      ...(city && { cityArticleList: city.articleList }),
    };
  };
  return {
    ...trip,
    dayList: trip.dayList.map(day => ({ ...day, dayPoiList: day.dayPoiList.map(merge) })),
    planPoiList: trip.planPoiList.map(merge),
  };
}

/** Adds the known supplements to a trip that was loaded again, so that nothing disappears while they load again. */
export function withKnown(trip: TripDetail, before: TripDetail): TripDetail {
  const pois = new Map<string, TripPoiItem>();
  const cities = new Map<string, { articleList: TripPoiItem['cityArticleList'] }>();
  for (const stop of allStops(before)) {
    const [poiUid, cityUid] = [stop.poiUid?.trim(), stop.cityUid?.trim()];
    if (poiUid && (stop.articleList.length || stop.explainList.length)) pois.set(poiUid, stop);
    if (cityUid && stop.cityArticleList.length) cities.set(cityUid, { articleList: stop.cityArticleList });
  }
  return {
    ...mergeTripBindInfo(withTripLegs(trip, [trip, before].flatMap(knownLegs)), pois, cities),
    randomExplain: trip.randomExplain ?? before.randomExplain,
    explainCount: trip.explainCount || before.explainCount,
    bookkeepingPreview: trip.bookkeepingPreview ?? before.bookkeepingPreview,
  };
}

/** Updates the trip's counters. The featured explanation gets a cover if it has none. */
export function mergeTripBasicInfo(trip: TripDetail, info: TripBasicInfo): TripDetail {
  const explain = info.randomExplain ?? trip.randomExplain;
  return {
    ...trip,
    randomExplain: explain && {
      ...explain,
      coverImage: explain.coverImage.trim() ? explain.coverImage : (randomExplainCover(trip) ?? explain.coverImage),
    },
    likeCount: info.likeCount ?? trip.likeCount,
    pv: info.pv ?? trip.pv,
    explainCount: info.explainCount ?? trip.explainCount,
  };
}
