import type { Coupon, Message, Order, Release, WorkOrder } from './account/types';
import type { Reply } from './assistant/reply';
import type { RoadbookSource } from './roadbook/source';

/** A point of a path: longitude, latitude. */
export type Point = [lng: number, lat: number];

export interface User {
  clientId: string;
  token: string;
  phone: string;
  nickName: string;
  avatarUrl: string;
  /** Shown to the user as their ID. */
  identify: string;
  /** Where their writings say they come from. */
  location: string;
}

export interface Destination {
  countryUid: string;
  cnName: string;
  enName: string;
  coverImage: string;
  lat: number;
  lng: number;
  inChina: boolean;
  /** 1 中国 … 7 拉美; 热门 (0) holds those that are `hot`. */
  countryClass: number;
  hot: boolean;
  /** 2 open, else under maintenance. */
  placeState: number;
  weight: number;
  sketch: string;
  tipList: string[];
  aiNoticeList: string[];
  aiQuestionList: string[];
  hotKeywords: string[];
  /** People in the chat groups. */
  clientCount: number;
}

export interface City {
  cityUid: string;
  countryUid: string;
  cnName: string;
  enName: string;
  coverImage: string;
  imageList: string[];
  sketch: string;
  intro: string;
  tipList: string[];
  lat: number;
  lng: number;
}

export interface Parking {
  name: string;
  remark?: string;
  lat?: number;
  lng?: number;
  imageList: string[];
}

export interface Poi {
  poiUid: string;
  cityUid: string;
  countryUid: string;
  cnName: string;
  enName: string;
  /** 1 sight, 2 stay, 3 food, 4 activity, 5 other. */
  type: number;
  label: string;
  grade?: string;
  hotelStar?: string;
  altitude?: string;
  sketch: string;
  intro: string;
  address: string;
  lat: number;
  lng: number;
  phone?: string;
  website?: string;
  playTime?: string;
  useTime?: number;
  avePrice: number;
  costInfo?: string;
  openTime?: string;
  actionTimeList: string[];
  actionTimeRemark?: string;
  hotelInOutTime?: string;
  imageList: string[];
  tipList: string[];
  hotValue: number;
  poiParkList: Parking[];
  bookingImageList: string[];
}

/** A block of an article; which fields it has follows from its type. */
export interface ArticleBlock {
  type: 'text' | 'title' | 'image' | 'video' | 'audio' | 'poi' | 'article' | 'place' | 'website' | 'trip' | 'city';
  uid?: string;
  name?: string;
  enName?: string;
  content?: string;
  url?: string;
  lat?: number;
  lng?: number;
  dayNumber?: number;
  avgMileage?: number;
  labelList?: string[];
  scenicCount?: number;
}

export interface Article {
  articleUid: string;
  name: string;
  coverImage: string;
  createBy: string;
  countryUid: string;
  /** Absent: about the destination as a whole. */
  cityUid?: string;
  poiUids: string[];
  /** Shown at the top of the destination's page. */
  top: boolean;
  contentList: ArticleBlock[];
}

/** A spoken explanation. */
export interface Explain {
  uid: string;
  name: string;
  url: string;
  audioAuthor: string;
  countryUid: string;
  cityUid?: string;
  poiUid?: string;
}

export interface RecommendInfo {
  peopleCount: number;
  avatar: string;
  content: string;
}

export interface TripStop {
  poiUid?: string;
  cnName?: string;
  enName?: string;
  coverImage?: string;
  sketch?: string;
  address?: string;
  type: number;
  countryUid?: string;
  cityUid?: string;
  cityName?: string;
  cityEnName?: string;
  lat?: number;
  lng?: number;
  hotelStar?: number;
  useTime?: number;
  /** The leg to the next stop of the day. */
  travelMode?: number;
  duration?: number;
  distance?: number;
  path?: Point[];
  travelInfoEdited?: boolean;
  tipList?: string[];
  tripRemarkVo?: { content?: string; imageList: string[] };
}

export interface TripDay {
  dayDate?: string;
  dayWeek?: string;
  dayDistance?: number;
  dayDuration: number;
  startTime?: string;
  cnName?: string;
  enName?: string;
  dayTips?: string;
  clientImageList: { url: string }[];
  dayPoiList: TripStop[];
}

export interface Trip {
  tripUid: string;
  name: string;
  /** 1 template, 2 customised, 3 made by a user. */
  type: number;
  /** The user it belongs to; templates belong to the operator's designers. */
  clientId: string;
  author: string;
  destUid: string;
  place: string;
  inChina: boolean;
  topImage: string;
  coverImage: string;
  /** What the destination's filter offers: start and end, areas, ways of travelling. */
  labelCity: string[];
  labelArea: string[];
  labelPlay: string[];
  startDate?: string;
  endDate?: string;
  /** Likes besides those in `World.likes`. */
  earlierLikes: number;
  pv: number;
  recommendInfo?: RecommendInfo;
  collaborators: { clientId: string; status: boolean }[];
  dayList: TripDay[];
  planPoiList: TripStop[];
  settlementCurrency: string;
  /** Shown on the home page. */
  hot: boolean;
}

/** A roadbook that the operator's designers prepared for a user. */
export interface Roadbook {
  bookUid: string;
  clientId: string;
  name: string;
  /** Parts separated by blanks. */
  subName: string;
  coverImage: string;
  startDate: string;
  dayNumber: number;
  type: number;
  version: number;
  settlementCurrency?: string;
  dayList: TripDay[];
  /** What the designer wrote. */
  source: RoadbookSource;
}

export interface Like {
  clientId: string;
  tripUid: string;
}

export interface CollaborationApplication {
  applyId: string;
  tripUid: string;
  clientId: string;
  /** 0 waiting, 1 agreed, 2 refused. */
  status: number;
  createTime: string;
}

/** A message of a trip, or a reply to one. */
export interface Feed {
  feedsId: string;
  tripUid: string;
  clientId: string;
  content: string;
  createTime: string;
  /** The message under which a reply stands. */
  rootId?: string;
  /** The message or reply that it answers. */
  replyFeedsId?: string;
}

export interface Bill {
  uid: string;
  sourceType: string;
  sourceUid: string;
  clientId: string;
  type: string;
  /** Minor units: 1250 is 12.50. */
  val: number;
  currency: string;
  spentAt: string;
  /** To the settlement currency. */
  rate: number;
  desc: string;
}

/** A comment on a place, or a reply to one. */
export interface PoiComment {
  commentId: string;
  poiUid: string;
  clientId: string;
  content: string;
  createTime: string;
  rating: number;
  imageList: string[];
  /** The comment under which a reply stands. */
  rootId?: string;
  /** The comment or reply that it answers. */
  replyId?: string;
}

export interface ChatRecord {
  msgId: string;
  countryUid: string;
  avatar: string;
  content?: string;
  imageUrl?: string;
  createTime: string;
}

export interface ChatPin {
  countryUid: string;
  content: string;
  type: 'article' | 'trip' | 'image' | 'dest_article' | 'pdf' | 'gzh' | 'sph';
  articleUid?: string;
  tripUid?: string;
  destUid?: string;
  imageList?: string[];
  pdfUrl?: string;
}

export interface WeChatGroup {
  countryUid: string;
  wxGroupName: string;
  wxGroupQrImage: string;
  image: string;
}

/** What a user has asked the travel assistant of a destination. Times are milliseconds. */
export interface Question {
  clientId: string;
  destUid: string;
  text: string;
  askedAt: number;
  reply: Reply;
  /** Nobody sees the reply before. */
  repliedAt: number;
}

export interface Banner {
  name: string;
  imageUrl: string;
  /** 1 a WeChat Channels video, else a web page. */
  type: number;
  pathUrl: string;
}

export interface TourDate {
  startDate: string;
  endDate: string;
  state?: string;
  /** Fen. */
  price: number;
  label: string;
}

export interface Tour {
  groupRouteUid: string;
  countryUid: string;
  categorize: string;
  name: string;
  coverImage: string;
  place: string;
  label: string[];
  topVideo?: string;
  topImageList: string[];
  dateList: TourDate[];
  detailPageList: string[];
  dayList: { dayName: string; dayTraffic?: string; dayDesc?: string }[];
  costInclude: string;
  costExclude: string;
  carInfo: string;
  orderInfo: string;
  hot: boolean;
}

/**
 * All that the stand-in server knows. Each record stands once; lists and counts are made from these. What is read-only
 * here is shared between the visitors.
 */
export interface World {
  users: Map<string, User>;
  destinations: ReadonlyMap<string, Destination>;
  cities: ReadonlyMap<string, City>;
  pois: ReadonlyMap<string, Poi>;
  articles: ReadonlyMap<string, Article>;
  explains: ReadonlyMap<string, Explain>;
  trips: Map<string, Trip>;
  roadbooks: Map<string, Roadbook>;
  likes: Like[];
  applications: CollaborationApplication[];
  feeds: Feed[];
  bills: Bill[];
  comments: PoiComment[];
  /** Oldest first. */
  chat: ChatRecord[];
  chatPins: ChatPin[];
  weChatGroups: WeChatGroup[];
  /** Oldest first. */
  questions: Question[];
  banners: Banner[];
  tours: ReadonlyMap<string, Tour>;
  /** These four: newest first. */
  releases: Release[];
  messages: Message[];
  /** Newest first. */
  workOrders: WorkOrder[];
  orders: Order[];
  coupons: Coupon[];
}
