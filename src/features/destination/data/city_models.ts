import { firstOf, integerOf, type JsonObject, numberOf, objectsOf, textOf, textsOf } from '../../../utils/json';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { type DestinationArticle, destinationArticleFromJson } from './destination_models';

export interface DestinationCityDetail {
  cityUid: string;
  /** Its destination. */
  countryUid: string;
  cnName: string;
  enName?: string;
  /** One line; `intro` is the long text. */
  sketch?: string;
  intro?: string;
  imageList: readonly string[];
  scenicCount: number;
  hotelCount: number;
  restaurantCount: number;
  /** Places that are neither sight, stay nor food. */
  placeCount: number;
  explainCount: number;
  /** Trips through the city. */
  bookCount: number;
  articleCount: number;
  articleList: readonly DestinationArticle[];
}

/** A place in a city's lists. */
export interface DestinationCityPoi {
  poiUid: string;
  cnName: string;
  enName?: string;
  coverImage?: string;
  thumbnailUrl: string;
  /** 1 sight, 2 stay, 3 food, 4 activity, 5 other. */
  type: number;
  labelList: readonly string[];
  grade?: string;
  hotelStar?: string;
  sketch?: string;
  /** Popularity. */
  hotValue: number;
  lat?: number;
  lng?: number;
}

/** A city found in a destination, or a place when it has a `poiUid`. */
export interface DestinationCitySearchItem {
  destType: string;
  cityUid: string;
  poiUid: string;
  cnName: string;
  enName?: string;
  coverImage?: string;
  thumbnailUrl: string;
  scenicCount: number;
  articleCount: number;
  sketch?: string;
  lat?: number;
  lng?: number;
}

/** A spoken explanation of a city. */
export interface DestinationCityExplain {
  uid: string;
  name: string;
  url?: string;
}
/** A spoken explanation of a destination. */
export interface DestinationExplainItem {
  uid: string;
  name: string;
  url: string;
}

export function destinationCityDetailFromJson(json: JsonObject): DestinationCityDetail {
  return {
    cityUid: textOf(json['cityUid']) ?? '',
    countryUid: textOf(json['countryUid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    enName: textOf(json['enName']),
    sketch: textOf(json['sketch']),
    intro: textOf(json['intro']),
    imageList: textsOf(json['imageList']),
    scenicCount: integerOf(json['scenicCount']) ?? 0,
    hotelCount: integerOf(json['hotelCount']) ?? 0,
    restaurantCount: integerOf(json['restaurantCount']) ?? 0,
    placeCount: integerOf(json['placeCount']) ?? 0,
    explainCount: integerOf(json['explainCount']) ?? 0,
    bookCount: integerOf(json['bookCount']) ?? 0,
    articleCount: integerOf(json['articleCount']) ?? 0,
    articleList: objectsOf(json['articleList']).map(destinationArticleFromJson),
  };
}

export function destinationCityPoiFromJson(json: JsonObject): DestinationCityPoi {
  const coverImage = textOf(json['coverImage']);
  return {
    poiUid: textOf(json['poiUid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    enName: textOf(json['enName']),
    coverImage,
    thumbnailUrl: thumbnailUrl(coverImage, 300),
    type: integerOf(json['type']) ?? 0,
    labelList: textsOf(json['labelList']),
    grade: textOf(json['grade']),
    hotelStar: textOf(json['hotelStar']),
    sketch: textOf(json['sketch']),
    hotValue: integerOf(json['hotValue']) ?? 0,
    lat: numberOf(json['lat']),
    lng: numberOf(json['lng']),
  };
}

export function destinationCitySearchItemFromJson(json: JsonObject): DestinationCitySearchItem {
  const coverImage = textOf(json['coverImage']);
  return {
    destType: textOf(json['destType']) ?? '',
    cityUid: textOf(json['cityUid']) ?? '',
    poiUid: textOf(json['poiUid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    enName: textOf(json['enName']),
    coverImage,
    thumbnailUrl: thumbnailUrl(coverImage, 300),
    scenicCount: integerOf(json['scenicCount']) ?? 0,
    articleCount: integerOf(json['articleCount']) ?? 0,
    sketch: textOf(json['sketch']),
    lat: numberOf(json['lat']),
    lng: numberOf(json['lng']),
  };
}

export function destinationCityExplainFromJson(json: JsonObject): DestinationCityExplain {
  return {
    uid: textOf(json['uid']) ?? '',
    name: textOf(json['name']) ?? '',
    url: textOf(firstOf(json, 'url', 'voiceUrl')),
  };
}

export function destinationExplainItemFromJson(json: JsonObject): DestinationExplainItem {
  return {
    uid: textOf(firstOf(json, 'uid', 'explainUid', 'explainId', 'id')) ?? '',
    name: textOf(firstOf(json, 'name', 'title', 'explainName')) ?? '',
    url: textOf(firstOf(json, 'url', 'voiceUrl', 'audioUrl', 'mp3Url')) ?? '',
  };
}
