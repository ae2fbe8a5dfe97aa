import { isObject, type Json, type JsonObject, objectsOf, textOf, truncatedNumber } from '../../../utils/json';

/** A trip the user likes. */
export interface LikedTripItem {
  tripUid?: string;
  name: string;
  coverImage?: string;
  dayNumber: number;
  /** Kilometres a day. */
  avgMileage: number;
  label?: string;
  /** Names separated by commas. */
  place?: string;
  recommendInfo?: { peopleCount: number };
}

/** The pages loaded so far, as they are stored for the next start. */
export interface LikedTripPageCache {
  rows: readonly LikedTripItem[];
  total: number;
  pageNum: number;
  pageSize: number;
}

export const likedTripItemFromJson = (json: JsonObject): LikedTripItem => ({
  tripUid: textOf(json['tripUid']),
  name: textOf(json['name']) ?? '',
  coverImage: textOf(json['coverImage']),
  dayNumber: truncatedNumber(json['dayNumber']) ?? 0,
  avgMileage: truncatedNumber(json['avgMileage']) ?? 0,
  label: textOf(json['label']),
  place: textOf(json['place']),
  recommendInfo: recommendInfoFromJson(json['recommendInfo']),
});
const recommendInfoFromJson = (json: Json | undefined) =>
  isObject(json) ? { peopleCount: truncatedNumber(json['peopleCount']) ?? 0 } : undefined;

export const likedTripPageCacheFromJson = (json: JsonObject): LikedTripPageCache => ({
  rows: objectsOf(json['rows']).map(likedTripItemFromJson),
  total: truncatedNumber(json['total']) ?? 0,
  pageNum: truncatedNumber(json['pageNum']) ?? 1,
  pageSize: truncatedNumber(json['pageSize']) ?? 20,
});

/** The first place that the trip names. */
export const placeTag = ({ place = '' }: LikedTripItem) => place.split(',')[0] ?? '';
