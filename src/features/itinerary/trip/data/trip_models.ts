import { firstOf, flagOf, isNumber, isObject, type Json, listOf, objectsOf, textOf } from '../../../../utils/json';
import {
  decimal,
  field,
  flag,
  integer,
  list,
  part,
  type RecordOf,
  record,
  type Shape,
  strictFlag,
  text,
  texts,
  wholePart,
} from '../../../../utils/record';
import { pathPointsOf } from '../../../../utils/route_line';
import { BookkeepingPreview } from '../../expense_book/data/bookkeeping_models';

/** What a traveller noted at a stop. */
export const TripPoiRemark = record({ content: text(), imageList: texts() });
export interface TripPoiRemark extends RecordOf<typeof TripPoiRemark> {}

/** An article about a place or a city. */
export const TripPoiArticle = record({
  uid: text('').from('uid', 'articleUid', 'articleId', 'id'),
  name: text('').from('name', 'title', 'articleName'),
});
export interface TripPoiArticle extends RecordOf<typeof TripPoiArticle> {}

/** A spoken explanation of a place. */
export const TripPoiExplain = record({
  uid: text('').from('uid', 'explainUid', 'explainId', 'id'),
  name: text('').from('name', 'title', 'explainName'),
  url: text('').fromFilled('url', 'voiceUrl', 'audioUrl', 'mp3Url'),
});
export interface TripPoiExplain extends RecordOf<typeof TripPoiExplain> {}

/** A list of records. The server sends some of them as plain names. */
const namedRecords = <R>(shape: Shape<R>) => {
  const unfold = (item: Json) => (isNumber(item) || (item && typeof item === 'string') ? { name: item } : item);
  return field<readonly R[]>(value => objectsOf(listOf(value).map(unfold)).map(shape.fromJson), list(shape).write);
};
/** The texts in a list's items, without empty ones. */
const textsIn = (read: (item: Json) => string | undefined) =>
  field<readonly string[]>(value => listOf(value).flatMap(item => read(item) || []));

/** The line of a leg on the map. */
const pathPoints = () => field(value => pathPointsOf(value, ['lng', 'longitude'], ['lat', 'latitude']));

/** A stop of a day, or an unplanned place. */
export const TripPoiItem = record({
  cnName: text(),
  enName: text(),
  /** 1 sight, 2 stay, 3 food, 4 activity, 5 other. */
  type: integer(0),
  coverImage: text(),
  /** One line about the place. */
  sketch: text(),
  address: text(),
  /** Missing for places that users have entered. */
  poiUid: text(),
  /** The destination that it belongs to. */
  countryUid: text(),
  hotelStar: integer(),
  lat: decimal(),
  lng: decimal(),

  /** The way to the day's next stop. For the last stop of a day it has no meaning. */
  path: pathPoints(),
  /** 1 car, 2 public transport, 3 on foot, 4 bicycle, 5 plane, 6 ship, 7 train, 8 cable car. */
  travelMode: integer(),
  /** Minutes to the next stop. */
  duration: integer(),
  /** Kilometres to the next stop. */
  distance: decimal(),
  /** Minutes spent at the stop. */
  useTime: integer(),
  /** The user has typed the time and distance of the way. */
  travelInfoEdited: strictFlag(),

  /** The first stop of the day in its city, or the first one after a stop in another city. */
  differentCity: strictFlag(),
  cityName: text().fromFilled('cityName', 'cityCnName'),
  cityEnName: text().fromFilled('cityEnName', 'cityEn'),
  cityUid: text().fromFilled('cityUid', 'cityId', 'cityID'),
  cityArticleList: namedRecords(TripPoiArticle).from('cityArticleList', 'cityArticleVoList'),

  tipList: textsIn(tip =>
    isObject(tip) ? textOf(firstOf(tip, 'content', 'text', 'name')) : Array.isArray(tip) ? undefined : textOf(tip),
  ).from('tipList', 'tips'),
  articleList: namedRecords(TripPoiArticle).from('articleList', 'articleVoList'),
  explainList: namedRecords(TripPoiExplain).from('explainList', 'explainVoList'),
  tripRemarkVo: part(TripPoiRemark),
  hasParking: field(value => listOf(value).length > 0).from('poiParkList'),
});
export interface TripPoiItem extends RecordOf<typeof TripPoiItem> {
  /** Identifies the stop while the trip is edited. Never stored, like `wayKey`. */
  readonly editId?: number;
  /** The two ends of the known way. While a trip is edited, the next stop may change. */
  readonly wayKey?: string;
}

export const TripDayItem = record({
  /** "2027-03-05". */
  dayDate: text(),
  /** "周五". */
  dayWeek: text(),
  /** Kilometres. */
  dayDistance: decimal(),
  /** Minutes on the way. */
  dayDuration: integer(0),
  /** "09:00". */
  startTime: text(),
  cnName: text(),
  enName: text(),
  /** The traveller's note. */
  dayTips: text(),
  /** The photos of the note. */
  clientImageList: textsIn(photo => textOf(isObject(photo) ? photo['url'] : photo)?.trim()).writtenAs(urls =>
    urls.map(url => ({ url })),
  ),
  dayPoiList: list<TripPoiItem>(TripPoiItem),
});
export interface TripDayItem extends RecordOf<typeof TripDayItem> {
  /** Identifies the day while the trip is edited. Never stored, like `hasAutoTitle`. */
  readonly editId?: number;
  /** The titles change with the day's stops. */
  readonly hasAutoTitle?: boolean;
}

/** A picture of the trip's header. */
export const TripImageItem = record({
  src: text(''),
  cnName: text(),
  enName: text(),
  poiUid: text().fromFilled('poiUid', 'uid'),
});
export interface TripImageItem extends RecordOf<typeof TripImageItem> {}

/** The author's own words about the trip. */
export const TripRecommendInfo = record({
  avatar: text().from('avatar', 'avatarUrl'),
  content: text(),
  /** The number of people who have made this trip. */
  peopleCount: integer().from('peopleCount', 'people'),
});
export interface TripRecommendInfo extends RecordOf<typeof TripRecommendInfo> {}

/** The featured explanation of a trip. */
export const TripRandomExplain = record({
  url: text(''),
  name: text(''),
  coverImage: text(''),
  audioAuthor: text(),
});
export interface TripRandomExplain extends RecordOf<typeof TripRandomExplain> {}

export const TripDetailCollaborator = record({
  avatar: text().writtenAs(avatar => avatar ?? null),
  /** Whether the invitation was accepted. */
  status: strictFlag(),
});
export interface TripDetailCollaborator extends RecordOf<typeof TripDetailCollaborator> {}

export const TripGoodsInfo = record({
  /** The trip's destination. */
  destUid: text(''),
});
export interface TripGoodsInfo extends RecordOf<typeof TripGoodsInfo> {}

export const TripDetail = record({
  /** Empty until the trip is saved. */
  tripUid: text(''),
  name: text(''),
  /** 1 a professional trip, 2 a customized one, 3 made by a user. */
  type: integer(0),
  /** The author. */
  clientId: text(),
  /** Names separated by commas. */
  place: text(),
  coverImage: text(),
  label: text(),
  inChina: field(value => (textOf(value) === undefined ? undefined : flagOf(value))),
  /** "2027-03-05"; professional trips have no dates. */
  startDate: text(),
  endDate: text(),
  dayNumber: integer(0),
  /** The author's name. */
  author: text(),
  /** The user likes it. */
  isLike: flag(),
  likeCount: integer(0),
  /** The number of views. */
  pv: integer(),
  /** Made by a user. */
  diy: strictFlag(),
  /** Kilometres per day. */
  avgMileage: integer(),
  recommendInfo: part(TripRecommendInfo),
  tripImageList: list(TripImageItem),
  /** The unplanned stops. */
  planPoiList: list<TripPoiItem>(TripPoiItem),
  dayList: list<TripDayItem>(TripDayItem),

  // The server finds out the following by itself. Only copies on the device store it.
  topImage: text(),
  /** Marks a copy on the device that was made of a complete trip. */
  offlineCacheV1: strictFlag().writtenAs(isCopy => isCopy || undefined),
  /** The trip belongs to somebody else, but the user can edit it. */
  isCollaborator: flag().from('isCollaborator', 'isCollaborativeTrip', 'collaborativeTrip'),
  goodsInfo: wholePart(TripGoodsInfo),
  explainCount: integer(0),
  randomExplain: part(TripRandomExplain),
  collaborationsList: list(TripDetailCollaborator).from('collaborationsList', 'collaborationsListVos'),
  bookkeepingPreview: part(BookkeepingPreview).writtenAs(() => undefined),
});
export interface TripDetail extends RecordOf<typeof TripDetail> {}
export const emptyTrip = TripDetail.fromJson({});

/** The name of a stop, never empty. */
export const stopName = ({ cnName, enName }: Pick<TripPoiItem, 'cnName' | 'enName'>) =>
  cnName?.trim() || enName?.trim() || '地点';
/** For a place that a user has entered, the address says more than the sketch. */
export const displaySketch = ({ poiUid, sketch, address }: TripPoiItem) => (poiUid ? sketch : address) ?? '';

/** An article about the whole trip. */
export const TripArticleItem = record({
  uid: text('').from('uid', 'articleUid', 'articleId', 'id'),
  name: text('').from('name', 'title', 'articleName'),
  coverImage: text().fromFilled('coverImage', 'imageUrl', 'imgUrl', 'image'),
});
export interface TripArticleItem extends RecordOf<typeof TripArticleItem> {}

/** Counters that change while a trip is read. */
export const TripBasicInfo = record({
  likeCount: integer(),
  pv: integer(),
  explainCount: integer(),
  randomExplain: part(TripRandomExplain),
});
export interface TripBasicInfo extends RecordOf<typeof TripBasicInfo> {}

/** The articles and explanations of a place. */
export const PoiBindInfo = record({
  poiUid: text(''),
  articleList: namedRecords(TripPoiArticle).from('articleList', 'articleVoList'),
  explainList: namedRecords(TripPoiExplain).from('explainList', 'explainVoList'),
});
export interface PoiBindInfo extends RecordOf<typeof PoiBindInfo> {}

/** The articles about a city. */
export const CityArticleBindInfo = record({
  cityUid: text('').fromFilled('cityUid', 'cityId', 'cityID'),
  articleList: namedRecords(TripPoiArticle).from('articleList', 'articleVoList'),
});
export interface CityArticleBindInfo extends RecordOf<typeof CityArticleBindInfo> {}

/** The server's answer about a leg. */
export const PoiDirectionInfo = record({
  /** Kilometres. */
  distance: decimal(),
  /** Minutes. */
  duration: integer(),
  path: pathPoints(),
});
export interface PoiDirectionInfo extends RecordOf<typeof PoiDirectionInfo> {}

/** The weather on a day. Parts of it can be missing. */
export const TripDayWeather = record({
  tempMin: text().fromFilled('tempMin', 'temp_min', 'minTemp', 'tempMinC'),
  tempMax: text().fromFilled('tempMax', 'temp_max', 'maxTemp', 'tempMaxC'),
  /** The code of the weather icon. */
  iconDay: text().fromFilled('iconDay', 'icon', 'icon_day'),
});
export interface TripDayWeather extends RecordOf<typeof TripDayWeather> {}

export const hasData = ({ tempMin, tempMax, iconDay }: TripDayWeather) => Boolean(tempMin || tempMax || iconDay);

/** "12°/20°". */
export function tempText({ tempMin = '', tempMax = '' }: TripDayWeather): string {
  const [min, max] = [tempMin.trim(), tempMax.trim()];
  return (min && `${min}°`) + (max && `/${max}°`);
}
