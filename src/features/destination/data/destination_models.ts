import {
  firstOf,
  integerOf,
  isObject,
  type Json,
  type JsonObject,
  objectsOf,
  textOf,
  textsOf,
} from '../../../utils/json';
import { thumbnailUrl } from '../../../utils/thumbnail_url';

/** What the destination tab shows of a destination. */
export interface DestinationDetail {
  countryUid: string;
  cnName: string;
  enName: string;
  coverImage?: string;
  articleCount: number;
  articleList: readonly DestinationArticle[];
  /** Lines and questions that invite to the AI travel assistant. */
  aiNoticeList: readonly string[];
  aiQuestionList: readonly string[];
  cityCount: number;
  hotCityList: readonly DestinationCity[];
}
export interface DestinationArticle {
  uid: string;
  name: string;
}
export interface DestinationCity {
  cityUid: string;
  cnName: string;
  enName?: string;
  coverImage?: string;
}

/** A trip as its card shows it. */
export interface DestinationItinerary {
  tripUid: string;
  name: string;
  coverImage?: string;
  thumbnailUrl: string;
  dayNumber: number;
  /** Kilometres driven on an average day. */
  avgMileage: number;
  /** The labels in one line. */
  labelText: string;
  recommendInfo?: ItineraryRecommendInfo;
}
export interface ItineraryRecommendInfo {
  peopleCount: number;
  avatar?: string;
  content?: string;
}

/** What the trips of a destination can be filtered by. */
export interface ItineraryLabelTags {
  labelCity: readonly string[];
  labelArea: readonly string[];
  labelPlay: readonly string[];
}

/** A destination in the chooser. */
export interface DestinationSelectItem {
  countryUid: string;
  cnName: string;
  coverImage?: string;
  /** 2 is open, anything else under maintenance. */
  placeState: number;
  countryClass: number;
  weight: number;
}

export function destinationDetailFromJson(json: JsonObject): DestinationDetail {
  return {
    countryUid: textOf(json['countryUid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    enName: textOf(json['enName']) ?? '',
    coverImage: textOf(json['coverImage']),
    articleCount: integerOf(json['articleCount']) ?? 0,
    articleList: objectsOf(json['articleList']).map(destinationArticleFromJson),
    aiNoticeList: textsOf(json['aiNoticeList']),
    aiQuestionList: textsOf(json['aiQuestionList']),
    cityCount: integerOf(json['cityCount']) ?? 0,
    hotCityList: objectsOf(json['hotCityList']).map(destinationCityFromJson),
  };
}
export const emptyDestinationDetail = destinationDetailFromJson({});

export function destinationArticleFromJson(json: JsonObject): DestinationArticle {
  return { uid: textOf(json['uid']) ?? '', name: textOf(json['name']) ?? '' };
}

function destinationCityFromJson(json: JsonObject): DestinationCity {
  return {
    cityUid: textOf(json['cityUid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    enName: textOf(json['enName']),
    coverImage: textOf(json['coverImage']),
  };
}

export function destinationItineraryFromJson(json: JsonObject): DestinationItinerary {
  const coverImage = textOf(json['coverImage']);
  return {
    tripUid: textOf(json['tripUid']) ?? '',
    name: textOf(json['name']) ?? '',
    coverImage,
    thumbnailUrl: thumbnailUrl(coverImage),
    dayNumber: integerOf(json['dayNumber']) ?? 0,
    avgMileage: integerOf(json['avgMileage']) ?? 0,
    labelText: textsOf(json['labelList']).join(' | '),
    recommendInfo: recommendInfoFromJson(json['recommendInfo']),
  };
}
function recommendInfoFromJson(json: Json | undefined): ItineraryRecommendInfo | undefined {
  if (!isObject(json)) return undefined;
  return {
    peopleCount: integerOf(json['peopleCount']) ?? 0,
    avatar: textOf(firstOf(json, 'avatar', 'avatarUrl')),
    content: textOf(json['content']),
  };
}

export function itineraryLabelTagsFromJson(json: JsonObject): ItineraryLabelTags {
  return {
    labelCity: textsOf(json['labelCity']),
    labelArea: textsOf(json['labelArea']),
    labelPlay: textsOf(json['labelPlay']),
  };
}
export const noLabelTags = itineraryLabelTagsFromJson({});

export function destinationSelectItemFromJson(json: JsonObject): DestinationSelectItem {
  return {
    countryUid: textOf(json['countryUid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    coverImage: textOf(json['coverImage']),
    placeState: integerOf(json['placeState']) ?? 0,
    countryClass: integerOf(firstOf(json, 'countryClass', 'classId', 'countryClassId')) ?? 0,
    weight: integerOf(json['weight']) ?? 0,
  };
}
