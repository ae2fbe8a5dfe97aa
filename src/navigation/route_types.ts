// The arguments and results of every page, by its path. A page is opened by path, so this is all that openers need.
// Arguments are plain values: the browser keeps them, and gives them back after a reload.

import type { WeChatShareConfig } from '../platform/wechat_types';

interface Page<Args = undefined, Result = void> {
  args: Args;
  result: Result;
}
/** A page that asks something for the one that opened it. A reload closes it, for nobody waits for the answer then. */
export interface Question<Args = unknown, Result = unknown> extends Page<Args, Result> {
  isQuestion: true;
}

export interface HomeSearchArgs {
  destUid?: string;
  /** Searched at once when it is not blank. */
  keyword?: string;
}
export interface RoutebookOfflineProgressPageArgs {
  rootKey: string;
  /** What is downloaded; links do not tell. */
  name?: string;
}
export interface BindPhoneArgs {
  /** Token of the WeChat login that asked for a phone number. */
  token: string;
}
export interface OrderDetailArgs {
  orderUid: string;
}
export interface PackageTourDetailArgs {
  routeUid: string;
}
export interface RoadbookArgs {
  bookUid: string;
}
export interface DestinationChatGroupArgs {
  destUid: string;
  destName: string;
  destCover: string;
}
export interface DestinationGroupPosterArgs {
  groupName: string;
  /** Web address or local path of the group's QR poster. */
  wxGroupQrImage: string;
}
export interface DestinationSelectArgs {
  /** The tab to open; without it the one shown last. */
  countryClass?: number;
}
export interface DestinationCityListArgs {
  countryUid: string;
  destName: string;
}
export interface DestinationCityDetailArgs {
  cityUid: string;
  /** The tab to open: 1 sights, 2 stays, 3 food, 5 other places, -1 explanations, -2 trips. */
  type?: number;
}
export interface DestinationStrategyListArgs {
  countryUid: string;
  destName: string;
  /** The section to scroll to. */
  cityUid?: string;
}
export interface DestinationExplainArgs {
  countryUid: string;
}
export interface AiChatPageArgs {
  destUid: string;
  destName: string;
  /** Sent as the first question. */
  presetPrompt?: string;
  /** Only written into the input: anybody can send a link with such a text. */
  draft?: string;
}
export interface WorkOrderCreateArgs {
  /** Where the user comes from, such as "POI详情-喀纳斯湖". */
  source?: string;
}
export interface WorkOrderDetailArgs {
  /** A whole number in all its digits. */
  workOrderId: string;
}
export interface TripUidArgs {
  tripUid: string;
}
export interface RoadbookArticleArgs {
  articleUid: string;
}
/** Booking documents that belong together; each is the address of a picture or a PDF. */
export interface RoadbookPreOrderArgs {
  name: string;
  imageList: readonly string[];
}
export interface RoadbookPreOrderOverviewArgs {
  groups: readonly (RoadbookPreOrderArgs & { dayIndex: number; startDate?: string })[];
}
/** A place that the travel designer described. */
export interface RoadbookCustomizedPoiArgs {
  cnName?: string;
  enName?: string;
  intro?: string;
  /** Several are separated by commas. */
  phone?: string;
  hotelStar?: string;
  /** 2 is a hotel. */
  type: number;
  lat?: number;
  lng?: number;
  address?: string;
  coverImage?: string;
  tipList: readonly string[];
  imageList: readonly string[];
}
export interface RoadbookLuggageArgs extends RoadbookArgs {
  packingList: readonly { name: string; remark?: string }[];
}
export interface PoiDetailArgs {
  poiUid: string;
  scrollToParking?: boolean;
  /** The trip from which the page is opened. */
  tripUid?: string;
}
export interface CommonLocationArgs {
  cnName: string;
  enName?: string;
  address?: string;
  phone?: string;
  lat: number;
  lng: number;
  /** Web address or local path. */
  coverImage?: string;
}
export interface CommonLocationPickArgs {
  initialLatitude?: number;
  initialLongitude?: number;
  /** Where the map opens as long as there is no point. */
  near?: { latitude: number; longitude: number } | undefined;
  title: string;
}
export interface CommonLocationPickResult {
  latitude: number;
  longitude: number;
}
export interface PoiAroundPoint {
  poiUid: string;
  cnName: string;
  enName?: string;
  lat: number;
  lng: number;
}
export interface PoiAroundPageArgs {
  /** Around one place, or along the leg from one stop to the next. */
  mode: 'poiAround' | 'routeAround';
  start: PoiAroundPoint;
  end?: PoiAroundPoint;
  travelMode?: number;
  showExpanded: boolean;
  /** Kind of facility shown first. */
  type?: number;
  tripUid?: string;
}
export interface PoiImageArgs {
  images: readonly string[];
  title: string;
}
export interface PoiCommentArgs {
  poiUid: string;
  poiName: string;
}
export interface PoiWebsiteArgs {
  url: string;
  title: string;
  /** What the page's share button sends; without it the page itself. */
  shareConfig?: WeChatShareConfig;
}
export interface TripDetailBrowseArgs {
  tripUid: string;
  isCollaborativeTrip?: boolean;
}
export interface TripEditArgs {
  /** Empty for a new trip. */
  tripUid: string;
  createDraft?: boolean;
  /** The trip opened becomes a new trip of the user when it is saved. */
  useCreateDraftCache?: boolean;
  isCollaborativeTrip?: boolean;
  /** The day or stop to open, and the stops of all days: the editor finds it again if the trip has changed. */
  place?: { dayIndex: number; poiIndex?: number; days: readonly (readonly string[])[] };
}
export interface TripEditTocArgs {
  initialDayIndex: number;
  currentDayIndex: number;
}
export interface CouponSelectArgs {
  /** In fen. */
  goodsPrice: number;
  orderType: string;
  /** The coupon chosen so far. */
  code?: string;
}
export interface CouponSelectResult {
  code: string;
  price: number;
}
export interface ItineraryBookkeepingArgs {
  sourceType: string;
  sourceUid: string;
  sourceName: string;
  coverImage: string;
  initialTab: 'add' | 'bills';
  /** The trip is someone else's: its book can be used only after copying the trip. */
  notMine: boolean;
}
export interface ItineraryFeedDetailArgs {
  tripUid: string;
  authorClientId?: string;
}
export interface ItineraryPoiSelectArgs {
  tripUid: string;
  mode: 'add' | 'replace';
  dayIndex: number;
  replacePoiIndex?: number;
  cityUid?: string;
  destUid?: string;
  place?: string;
}
export interface ItineraryPoiEditArgs {
  mode: 'add' | 'edit' | 'replace';
  dayIndex: number;
  poiIndex?: number;
}
/** Where in the trip a place was put. */
export interface PoiPlaceResult {
  dayIndex: number;
  poiIndex: number;
}
export interface TripInfoEditArgs {
  tripUid: string;
  coverSourceTripUid: string;
}

export interface RouteTypes {
  '/splash': Page;
  '/home': Page;
  '/destination': Page;
  '/routebook': Page;
  '/profile': Page;
  '/home/search': Page<HomeSearchArgs>;
  '/routebook/offline-progress': Page<RoutebookOfflineProgressPageArgs>;
  '/auth': Page;
  '/bind-phone': Question<BindPhoneArgs, true>;
  '/sign-phone-area-select': Question<undefined, string>;
  '/settings': Page;
  '/app-update-log': Page;
  '/cache/manage': Page;
  '/profile/edit': Page;
  '/profile/pv': Page;
  '/messages': Page;
  '/order/list': Page;
  /** True when the order was cancelled there. */
  '/order/detail': Page<OrderDetailArgs, boolean>;
  '/roadbook/budget': Page;
  '/about-us': Page;
  '/service-privacy': Page<{ target?: string }>;
  '/chat-group-map': Page;
  '/package-tour-list': Page;
  '/package-tour/detail': Page<PackageTourDetailArgs>;
  '/roadbook/detail': Page<RoadbookArgs>;
  '/roadbook/image': Page<RoadbookArgs>;
  '/roadbook/pre-order': Page<RoadbookPreOrderArgs>;
  '/roadbook/pre-order-overview': Page<RoadbookPreOrderOverviewArgs>;
  '/roadbook/customized-poi': Page<RoadbookCustomizedPoiArgs>;
  '/roadbook/luggage': Page<RoadbookLuggageArgs>;
  '/guide': Page;
  '/customer-service': Page;
  '/destination/chat-group': Page<DestinationChatGroupArgs>;
  '/destination/group-poster': Page<DestinationGroupPosterArgs>;
  '/destination/select': Question<DestinationSelectArgs, boolean>;
  '/destination/city-list': Page<DestinationCityListArgs>;
  '/destination/city-detail': Page<DestinationCityDetailArgs>;
  '/destination/strategy': Page<DestinationStrategyListArgs>;
  '/destination/explain': Page<DestinationExplainArgs>;
  '/ai-chat': Page<AiChatPageArgs>;
  '/itinerary/article': Page<TripUidArgs>;
  '/roadbook/article': Page<RoadbookArticleArgs>;
  '/poi/detail': Page<PoiDetailArgs>;
  '/common-location': Page<CommonLocationArgs>;
  '/common-location-pick': Question<CommonLocationPickArgs, CommonLocationPickResult>;
  '/around': Page<PoiAroundPageArgs>;
  '/poi/images': Page<PoiImageArgs>;
  '/poi/comment': Page<PoiCommentArgs>;
  '/poi/website': Page<PoiWebsiteArgs>;
  '/trip/detail': Page<TripDetailBrowseArgs>;
  '/trip/detail/browse': Page<TripDetailBrowseArgs>;
  '/trip/edit': Page<TripEditArgs>;
  '/trip/toc': Question<undefined, { dayIndex: number }>;
  '/trip/edit/toc': Question<TripEditTocArgs, number>;
  '/trip/paper-order': Page<TripUidArgs>;
  '/trip/paper/example': Page;
  '/coupon/select': Question<CouponSelectArgs, CouponSelectResult>;
  '/coupon/list': Page;
  '/trip/explain': Page<TripUidArgs>;
  '/itinerary/images': Page<TripUidArgs>;
  '/itinerary/bookkeeping': Page<ItineraryBookkeepingArgs>;
  '/itinerary/poster': Page<TripUidArgs>;
  '/itinerary/feed-detail': Page<ItineraryFeedDetailArgs>;
  '/itinerary/poi-select': Question<ItineraryPoiSelectArgs, PoiPlaceResult>;
  '/itinerary/poi-edit': Question<ItineraryPoiEditArgs, PoiPlaceResult>;
  '/trip/info-edit': Question<TripInfoEditArgs, void>;
  '/itinerary/collaborator/manage': Page<TripUidArgs>;
  '/itinerary/collaborator/apply': Page;
  '/profile/feedback': Page;
  '/profile/feedback/create': Page<WorkOrderCreateArgs>;
  '/profile/feedback/detail': Page<WorkOrderDetailArgs>;
}
