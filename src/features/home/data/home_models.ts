import {
  isNumber,
  isObject,
  type Json,
  type JsonObject,
  listOf,
  numberOf,
  objectsOf,
  textOf,
  truncatedNumber,
} from '../../../utils/json';
import type { ChatGroupDestination } from '../../../widgets/map/chat_group';
import { destinationChatMessageFromJson } from '../../destination/data/chat_group_models';

export interface HomeBanner {
  name: string;
  imageUrl: string;
  /** 1 leads to a WeChat Channels video, anything else to a web page. */
  type: number;
  /** A web address, or the account and the video in Channels, separated by a comma. */
  pathUrl?: string;
}
export interface HomeDestination {
  countryUid?: string;
  cnName: string;
  coverImage?: string;
  tripCount: number;
}
export interface HomeIndexInfo {
  bannerList: HomeBanner[];
  chinaList: HomeDestination[];
  countryList: HomeDestination[];
}

export interface HotTripRecommendInfo {
  /** How many have travelled it. */
  peopleCount: number;
  avatar?: string;
  content?: string;
}
export interface HotTrip {
  tripUid?: string;
  name: string;
  coverImage?: string;
  label?: string;
  dayNumber: number;
  /** Kilometres driven per day. */
  avgMileage: number;
  /** Names separated by commas. */
  place?: string;
  recommendInfo?: HotTripRecommendInfo;
}

export interface HotGroup {
  groupRouteUid?: string;
  name: string;
  coverImage?: string;
  /** As received: the card decides what it says. */
  nightNumber?: Json;
  place?: string;
  groupDateLabel: string[];
  groupRouteLabel: string[];
  /** In fen. */
  sellPrice?: number;
  /** Month and day, as in "05/01". */
  startDateList: string[];
}

export interface ChatGroupPreview {
  /** Travellers in all groups. */
  totalDestClientCount: number;
  destChatGroupList: ChatGroupDestination[];
}

export const emptyIndexInfo: HomeIndexInfo = { bannerList: [], chinaList: [], countryList: [] };
export const emptyChatGroupPreview: ChatGroupPreview = { totalDestClientCount: 0, destChatGroupList: [] };

export function homeIndexInfoFromJson(payload: Json | undefined): HomeIndexInfo {
  if (!isObject(payload)) return emptyIndexInfo;
  return {
    bannerList: objectsOf(payload['bannerList']).map(bannerFromJson),
    chinaList: objectsOf(payload['chinaList']).map(destinationFromJson),
    countryList: objectsOf(payload['countryList']).map(destinationFromJson),
  };
}

export const hotTripsFromJson = (payload: Json | undefined): HotTrip[] => objectsOf(payload).map(hotTripFromJson);
export const hotGroupsFromJson = (payload: Json | undefined): HotGroup[] => objectsOf(payload).map(hotGroupFromJson);

export function chatGroupPreviewFromJson(payload: Json | undefined): ChatGroupPreview {
  if (!isObject(payload)) return emptyChatGroupPreview;
  return {
    totalDestClientCount: countOf(payload['totalDestClientCount']),
    destChatGroupList: objectsOf(payload['destChatGroupList']).map(chatGroupFromJson),
  };
}

const countOf = (value: unknown) => truncatedNumber(value) ?? 0;

const bannerFromJson = (json: JsonObject): HomeBanner => ({
  name: textOf(json['name']) ?? '',
  imageUrl: textOf(json['imageUrl']) ?? '',
  type: countOf(json['type']),
  pathUrl: textOf(json['pathUrl']),
});

const destinationFromJson = (json: JsonObject): HomeDestination => ({
  countryUid: textOf(json['countryUid']),
  cnName: textOf(json['cnName']) ?? '',
  coverImage: textOf(json['coverImage']),
  tripCount: countOf(json['tripCount']),
});

const hotTripFromJson = (json: JsonObject): HotTrip => ({
  tripUid: textOf(json['tripUid']),
  name: textOf(json['name']) ?? '',
  coverImage: textOf(json['coverImage']),
  label: textOf(json['label'])?.replaceAll(',', ' | '),
  dayNumber: countOf(json['dayNumber']),
  avgMileage: countOf(json['avgMileage']),
  place: textOf(json['place']),
  recommendInfo: isObject(json['recommendInfo']) ? recommendInfoFromJson(json['recommendInfo']) : undefined,
});

const recommendInfoFromJson = (json: JsonObject): HotTripRecommendInfo => ({
  peopleCount: countOf(json['peopleCount']),
  avatar: textOf(json['avatar']),
  content: textOf(json['content']),
});

const hotGroupFromJson = (json: JsonObject): HotGroup => ({
  groupRouteUid: textOf(json['groupRouteUid']),
  name: textOf(json['name']) ?? '',
  coverImage: textOf(json['coverImage']),
  nightNumber: json['nightNumber'],
  place: textOf(json['place']),
  groupDateLabel: listOf(json['groupDateLabel']).map(String),
  groupRouteLabel: listOf(json['groupRouteLabel']).map(String),
  sellPrice: isNumber(json['sellPrice']) ? Number(json['sellPrice']) : undefined,
  startDateList: listOf(json['startDateList']).map(date => monthAndDay(String(date))),
});

function monthAndDay(date: string): string {
  const [, month, day] = date.split('-');
  return day === undefined ? date : `${month}/${day}`;
}

const chatGroupFromJson = (json: JsonObject): ChatGroupDestination => ({
  destUid: textOf(json['destUid'] ?? json['countryUid']),
  destName: textOf(json['destName']) ?? '',
  destClientCount: countOf(json['destClientCount']),
  coverImage: textOf(json['coverImage']),
  lat: numberOf(json['lat']) ?? 0,
  lng: numberOf(json['lng']) ?? 0,
  chatList: objectsOf(json['chatList']).map(destinationChatMessageFromJson),
});
