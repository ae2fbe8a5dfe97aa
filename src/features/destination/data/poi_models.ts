import {
  firstOf,
  integerOf,
  isObject,
  type Json,
  type JsonObject,
  numberOf,
  objectOf,
  objectsOf,
  textOf,
  textsOf,
} from '../../../utils/json';

/** All that is known about a place. */
export interface DestinationPoiDetail {
  poiUid: string;
  cityUid: string;
  countryUid: string;
  cnName: string;
  enName?: string;
  /** 1 sight, 2 stay, 3 food, 4 activity, 5 other. */
  type: number;
  /** Labels joined by commas; `tags` holds them one by one. */
  label?: string;
  labelList: readonly string[];
  tags: readonly string[];
  grade?: string;
  hotelStar?: string;
  /** Metres. */
  altitude?: string;
  /** One line; `intro` is the long text. */
  sketch?: string;
  intro?: string;
  address?: string;
  lat?: number;
  lng?: number;
  /** One or more numbers, and one or more links. */
  phone?: string;
  website?: string;
  playTime?: string;
  /** Minutes to spend there. */
  useTime?: number;
  avePrice: number;
  costInfo?: string;
  openTime?: string;
  actionTimeList: readonly string[];
  actionTimeRemark?: string;
  hotelInOutTime?: string;
  cityCnName?: string;
  cityEnName?: string;
  countryCnName?: string;
  countryEnName?: string;
  imageList: readonly string[];
  tipList: readonly string[];
  articleList: readonly DestinationPoiArticle[];
  explainList: readonly DestinationPoiExplain[];
  /** Alternatives. */
  poiList: readonly DestinationPoiBrief[];
  poiRecommendList: readonly DestinationPoiBrief[];
  poiParkList: readonly DestinationPoiParking[];
  bookingInfo?: DestinationPoiBookingInfo;
  goodsInfo: DestinationPoiGoodsInfo;
}
export interface DestinationPoiArticle {
  uid: string;
  name: string;
  coverImage?: string;
}
export interface DestinationPoiExplain {
  uid: string;
  name: string;
  url?: string;
}
export interface DestinationPoiBrief {
  poiUid: string;
  cnName: string;
  coverImage?: string;
  /** As the server words it. */
  distance?: string;
  label?: string;
  intro?: string;
  labelList: readonly string[];
}
export interface DestinationPoiParking {
  name: string;
  remark?: string;
  lat?: number;
  lng?: number;
  imageList: readonly string[];
}
export interface DestinationPoiBookingInfo {
  imageList: readonly string[];
}
export interface DestinationPoiGoodsInfo {
  inChina: boolean;
}

export function destinationPoiDetailFromJson(json: JsonObject): DestinationPoiDetail {
  const label = textOf(json['label']);
  const labelList = textsOf(json['labelList']);
  return {
    poiUid: textOf(json['poiUid']) ?? '',
    cityUid: textOf(json['cityUid']) ?? '',
    countryUid: textOf(json['countryUid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    enName: textOf(json['enName']),
    type: integerOf(json['type']) ?? 0,
    label,
    labelList,
    tags: labelList.length || !label ? labelList : label.split(','),
    grade: textOf(json['grade']),
    hotelStar: textOf(json['hotelStar']),
    altitude: textOf(json['altitude']),
    sketch: textOf(json['sketch']),
    intro: textOf(json['intro']),
    address: textOf(json['address']),
    lat: numberOf(json['lat']),
    lng: numberOf(json['lng']),
    phone: textOf(json['phone']),
    website: textOf(json['website']),
    playTime: textOf(json['playTime']),
    useTime: integerOf(firstOf(json, 'useTime', 'use_time')),
    avePrice: integerOf(json['avePrice']) ?? 0,
    costInfo: textOf(json['costInfo']),
    openTime: textOf(json['openTime']),
    actionTimeList: textsOf(json['actionTimeList']),
    actionTimeRemark: textOf(json['actionTimeRemark']),
    hotelInOutTime: textOf(json['hotelInOutTime']),
    cityCnName: textOf(json['cityCnName']),
    cityEnName: textOf(json['cityEnName']),
    countryCnName: textOf(json['countryCnName']),
    countryEnName: textOf(json['countryEnName']),
    imageList: textsOf(json['imageList']),
    tipList: textsOf(json['tipList']),
    articleList: objectsOf(json['articleList']).map(articleFromJson),
    explainList: objectsOf(json['explainList']).map(explainFromJson),
    poiList: objectsOf(json['poiList']).map(briefFromJson),
    poiRecommendList: objectsOf(json['poiRecommendList']).map(briefFromJson),
    poiParkList: objectsOf(json['poiParkList']).map(parkingFromJson),
    bookingInfo: bookingInfoFromJson(json['bookingInfo']),
    goodsInfo: { inChina: objectOf(json['goodsInfo'])['inChina'] === true },
  };
}

function articleFromJson(json: JsonObject): DestinationPoiArticle {
  return {
    uid: textOf(json['uid']) ?? '',
    name: textOf(json['name']) ?? '',
    coverImage: textOf(json['coverImage']),
  };
}
function explainFromJson(json: JsonObject): DestinationPoiExplain {
  return {
    uid: textOf(json['uid']) ?? '',
    name: textOf(json['name']) ?? '',
    url: textOf(firstOf(json, 'url', 'voiceUrl')),
  };
}
function briefFromJson(json: JsonObject): DestinationPoiBrief {
  return {
    poiUid: textOf(json['poiUid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    coverImage: textOf(json['coverImage']),
    distance: textOf(json['distance']),
    label: textOf(json['label']),
    intro: textOf(json['intro']),
    labelList: textsOf(json['labelList']),
  };
}
function parkingFromJson(json: JsonObject): DestinationPoiParking {
  return {
    name: textOf(json['name']) ?? '',
    remark: textOf(json['remark']),
    lat: numberOf(json['lat']),
    lng: numberOf(json['lng']),
    imageList: textsOf(json['imageList']),
  };
}
function bookingInfoFromJson(json: Json | undefined): DestinationPoiBookingInfo | undefined {
  return isObject(json) ? { imageList: textsOf(json['imageList']) } : undefined;
}
