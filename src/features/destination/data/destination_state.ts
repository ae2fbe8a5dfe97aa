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

/** The app's current destination with all that its tab shows. */
export interface DestinationState extends ItineraryFilter, CopiedState {
  /** Of the destination and its trips together. A refresh of what already shows does not change it. */
  status: Loadable<never>['status'];
  /** No destination is known: the user must choose one. */
  requiresSelection: boolean;
  /** Empty: none. */
  countryUid: string;
  dest: DestinationDetail;
  joinWxGroupPrompt: boolean;
  chatGroupList: readonly DestinationGroup[];
  /** People in the chat groups. */
  chatGroupClientCount: number;
  chatGroupFeedList: readonly DestinationChatMessage[];
  /** The last page in the list of trips. */
  itineraryPageNum: number;
  /** All trips that the server has for the filter. */
  itineraryTotal: number;
  itineraryList: readonly DestinationItinerary[];
  itineraryLoading: boolean;
  itineraryGettingMore: boolean;
  /** What the filter offers. */
  itineraryFilterTag: ItineraryLabelTags;
  /** Whether all tags show of the areas, of the cities and of the ways to travel. */
  itineraryFilterTagExpand: readonly boolean[];
  itineraryFilterVisible: boolean;
  userGuideRead: boolean;
  /** Someone asked to see the trips; cleared once the page has scrolled there. */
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
  itineraryFilterTag: noLabelTags,
  itineraryFilterTagExpand: [false, false, false],
  itineraryFilterVisible: false,
  userGuideRead: false,
  scrollToItinerary: false,
  isNetworkPoor: false,
};

/** What a stored copy of the destination shows until the server answers. */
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

/** The destination with its top articles. What a poor network did not bring stays as it is shown. */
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
