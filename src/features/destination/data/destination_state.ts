import { type ApiResponse, offlineCode } from '../../../network/api_response';
import type { CopiedState } from '../../../services/copied_data';
import type { Loadable } from '../../../utils/notifier';
import type { DestinationChatMessage, DestinationGroup } from './chat_group_models';
import type { DestinationSnapshot } from './destination_api';
import {
  type DestinationArticle,
  type DestinationDetail,
  type DestinationItinerary,
  emptyDestinationDetail,
  type ItineraryLabelTags,
  noLabelTags,
} from './destination_models';
import { type ItineraryFilter, noItineraryFilter, withAllItineraryTags } from './itinerary_filter';

/** The current destination of the app, with the content of its tab. */
export interface DestinationState extends ItineraryFilter, CopiedState {
  /** Whether the destination and its trips are loaded. Stays "loaded" while they are loaded again. */
  status: Loadable<never>['status'];
  error?: unknown;
  /** No destination is known: the user must choose one. */
  requiresSelection: boolean;
  /** Empty if there is no destination. */
  countryUid: string;
  dest: DestinationDetail;
  joinWxGroupPrompt: boolean;
  chatGroupList: readonly DestinationGroup[];
  /** The number of people in the chat groups. */
  chatGroupClientCount: number;
  chatGroupFeedList: readonly DestinationChatMessage[];
  /** The last loaded page of trips. */
  itineraryPageNum: number;
  /** The number of all trips that match the filter. */
  itineraryTotal: number;
  itineraryList: readonly DestinationItinerary[];
  itineraryLoading: boolean;
  itineraryGettingMore: boolean;
  /** Why the last request for trips has failed. */
  itineraryError?: unknown;
  /** The tags that the filter offers. */
  itineraryFilterTag: ItineraryLabelTags;
  /** Whether all tags are shown, for areas, cities and ways to travel. */
  itineraryFilterTagExpand: readonly boolean[];
  itineraryFilterVisible: boolean;
  userGuideRead: boolean;
  /** The page must scroll to the trips. It is reset after that. */
  scrollToItinerary: boolean;
}

export const noDestination: DestinationState = {
  ...noItineraryFilter,
  status: 'loading',
  requiresSelection: false,
  countryUid: '',
  dest: emptyDestinationDetail,
  joinWxGroupPrompt: false,
  chatGroupList: [],
  chatGroupClientCount: 0,
  chatGroupFeedList: [],
  itineraryPageNum: 1,
  itineraryTotal: 0,
  itineraryList: [],
  itineraryLoading: false,
  itineraryGettingMore: false,
  itineraryError: undefined,
  itineraryFilterTag: noLabelTags,
  itineraryFilterTagExpand: [false, false, false],
  itineraryFilterVisible: false,
  userGuideRead: false,
  scrollToItinerary: false,
  isNetworkPoor: false,
};

/** The part of the state that comes from a stored copy. */
export function fromSnapshot(snapshot: DestinationSnapshot | undefined): Partial<DestinationState> {
  if (!snapshot) return {};
  const { detail, topArticles, itineraryTotal, itineraryList, itineraryTags } = snapshot;
  return {
    dest: { ...detail, articleList: topArticles.length ? topArticles : detail.articleList },
    itineraryPageNum: 1,
    itineraryTotal,
    itineraryList,
    itineraryFilterTag: withAllItineraryTags(itineraryTags),
  };
}

/** The loaded destination with its top articles. Parts that could not be loaded stay as they are. */
export function loadedDetail(
  shown: DestinationDetail,
  info: ApiResponse<DestinationDetail>,
  articles: ApiResponse<readonly DestinationArticle[]> | undefined,
): { dest: DestinationDetail; isNetworkPoor: boolean } {
  const isNetworkPoor = info.code === offlineCode || !articles || articles.code === offlineCode;
  const detail = isNetworkPoor && !info.data.countryUid ? shown : info.data;
  const lists = isNetworkPoor ? [articles?.data, shown.articleList, detail.articleList] : [articles?.data];
  return { dest: { ...detail, articleList: lists.find(list => list?.length) ?? [] }, isNetworkPoor };
}
