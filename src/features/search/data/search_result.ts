import { firstOf, type Json, type JsonObject, objectOf, objectsOf, textOf, truncatedNumber } from '../../../utils/json';

export interface SearchCityItem {
  cityUid: string;
  cnName: string;
  /** The destination that the city belongs to. */
  destName: string;
}
export interface SearchPoiItem {
  poiUid: string;
  cnName: string;
  poiType: number;
  cityCnName: string;
}
export interface SearchTripItem {
  tripUid: string;
  name: string;
}
export interface SearchArticleItem {
  articleUid: string;
  name: string;
}

/** One answer; which of its texts and lists are filled follows from its type. */
export interface SearchResult {
  /** "dest", "city" or "poi" when one thing matched, "fuzzy" for mixed lists. Other values have no layout. */
  resultType: string;
  destUid: string;
  cityUid: string;
  poiUid: string;
  cnName: string;
  /** A second name, shown in grey behind the first. */
  destName: string;
  cityList: SearchCityItem[];
  articleList: SearchArticleItem[];
  tripList: SearchTripItem[];
  scenicList: SearchPoiItem[];
  hotelList: SearchPoiItem[];
  restaurantList: SearchPoiItem[];
  poiList: SearchPoiItem[];
}

const text = (json: JsonObject, key: string) => textOf(json[key]) ?? '';

const searchCityItemFromJson = (json: JsonObject): SearchCityItem => ({
  cityUid: textOf(firstOf(json, 'cityUid', 'cityuid')) ?? '',
  cnName: text(json, 'cnName'),
  destName: text(json, 'destName'),
});
const searchPoiItemFromJson = (json: JsonObject): SearchPoiItem => ({
  poiUid: text(json, 'poiUid'),
  cnName: text(json, 'cnName'),
  poiType: truncatedNumber(json['poiType']) ?? 0,
  cityCnName: text(json, 'cityCnName'),
});
const searchTripItemFromJson = (json: JsonObject): SearchTripItem => ({
  tripUid: text(json, 'tripUid'),
  name: text(json, 'name'),
});
const searchArticleItemFromJson = (json: JsonObject): SearchArticleItem => ({
  articleUid: text(json, 'articleUid'),
  name: text(json, 'name'),
});

/** Anything but an object gives an empty answer. */
export function searchResultFromJson(payload: Json | undefined): SearchResult {
  const json = objectOf(payload);
  return {
    resultType: text(json, 'resultType'),
    destUid: text(json, 'destUid'),
    cityUid: text(json, 'cityUid'),
    poiUid: text(json, 'poiUid'),
    cnName: text(json, 'cnName'),
    destName: text(json, 'destName'),
    cityList: objectsOf(json['cityList']).map(searchCityItemFromJson),
    articleList: objectsOf(json['articleList']).map(searchArticleItemFromJson),
    tripList: objectsOf(json['tripList']).map(searchTripItemFromJson),
    scenicList: objectsOf(json['scenicList']).map(searchPoiItemFromJson),
    hotelList: objectsOf(json['hotelList']).map(searchPoiItemFromJson),
    restaurantList: objectsOf(json['restaurantList']).map(searchPoiItemFromJson),
    poiList: objectsOf(json['poiList']).map(searchPoiItemFromJson),
  };
}

export const hasFuzzyContent = ({ cityList, poiList, articleList, tripList }: SearchResult) =>
  [cityList, poiList, articleList, tripList].some(list => list.length > 0);
