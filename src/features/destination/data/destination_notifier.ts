import { refusalIn } from '../../../network/api_exception';
import { type ApiResponse, offlineCode } from '../../../network/api_response';
import { inReadingOrder } from '../../../services/chat_group';
import { PagedList, pagesIn } from '../../../services/paged_list';
import { LatestWork, type Step } from '../../../utils/latest_work';
import { Notifier, provider } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { type DestinationApi, destinationApiProvider, itineraryPageSize } from './destination_api';
import type { DestinationItinerary } from './destination_models';
import { type DestinationState, fromSnapshot, loadedDetail, noDestination } from './destination_state';
import { DestinationStorage } from './destination_storage';
import {
  conditionsOf,
  type ItineraryConditions,
  noItineraryFilter,
  toggledTags,
  withAllItineraryTags,
} from './itinerary_filter';

export type DestinationInitResult = 'ready' | 'requiresSelection';

/** The fields of the state with the chosen and the available tags of each kind. */
const tagFields = {
  area: ['itineraryFilterArea', 'labelArea'],
  city: ['itineraryFilterCity', 'labelCity'],
  play: ['itineraryFilterPlay', 'labelPlay'],
} as const;

type Part = 'detail' | 'groups' | 'chat' | 'trips' | 'tags';

/** The current destination of the app. The stored copy shows until the server answers. */
export class DestinationNotifier extends Notifier<DestinationState> {
  private readonly latest = new LatestWork();
  /** The parts that could not be loaded or are stored copies. Each part must be loaded again to leave this set. */
  private readonly missing = new Set<Part>();
  /** The trips that match the confirmed filter. */
  private readonly trips = new PagedList<DestinationItinerary, ItineraryConditions>({
    ...pagesIn<DestinationState, DestinationItinerary>(
      { read: () => this.state, write: change => this.set(change) },
      {
        items: 'itineraryList',
        total: 'itineraryTotal',
        pageNum: 'itineraryPageNum',
        loading: 'itineraryLoading',
        loadingMore: 'itineraryGettingMore',
      },
    ),
    query: conditionsOf(noItineraryFilter),
    keyOf: trip => trip.tripUid,
    ask: (pageNum, conditions) => {
      const { countryUid } = this.state;
      return this.api.searchItinerary({ countryUid, pageNum, pageSize: itineraryPageSize, ...conditions });
    },
  });

  constructor(private readonly api: DestinationApi) {
    super(noDestination);
  }

  /** Opens the destination in the page's address, or else the last chosen one. */
  async init(destUid: string): Promise<DestinationInitResult> {
    if (this.state.countryUid && this.state.status === 'loading') return 'ready';
    const uid = destUid.trim() || DestinationStorage.getSelectedDest().trim();
    if (!uid) {
      this.latest.end();
      this.clear();
      this.set({ requiresSelection: true });
      return 'requiresSelection';
    }
    await this.open(uid);
    return 'ready';
  }

  async switchDestination(uid: string) {
    if (uid && uid !== this.state.countryUid) await this.open(uid);
  }

  /** Loads the current destination again. If there is something to show, no loading state appears. */
  async refreshCurrent() {
    const { countryUid, status } = this.state;
    if (status === 'loading' || !countryUid) return;
    if (status === 'failed') this.set({ status: 'loading' });
    this.forgetMissing();
    await this.load(countryUid);
  }

  getItinerary() {
    return this.hintAtFailure(this.trips.load());
  }
  getMoreItinerary() {
    return this.hintAtFailure(this.trips.next());
  }

  /** Makes the destination's tab scroll to its trips. */
  requestScrollToItinerary() {
    this.set({ scrollToItinerary: true });
  }
  clearScrollToItinerary() {
    if (this.state.scrollToItinerary) this.set({ scrollToItinerary: false });
  }

  async closeWxGroupPrompt(neverAgain: boolean) {
    if (neverAgain) await DestinationStorage.addHideJoinWxGroupPrompt(this.state.countryUid);
    this.set({ joinWxGroupPrompt: false });
  }

  toggleItineraryFilter() {
    this.set({ itineraryFilterVisible: !this.state.itineraryFilterVisible });
  }
  selectItineraryFilterDayNum(itineraryFilterDayNum: number) {
    this.set({ itineraryFilterDayNum });
  }
  selectItineraryTag(index: number, kind: 'area' | 'city' | 'play') {
    const [chosen, offered] = tagFields[kind];
    const tags = toggledTags(this.state[chosen], this.state.itineraryFilterTag[offered], index);
    this.set({ [chosen]: tags });
  }
  /** Shows all tags of a kind, or only the first ones again: 0 areas, 1 cities, 2 ways to travel. */
  expandItineraryTagFilter(index: number) {
    const itineraryFilterTagExpand = this.state.itineraryFilterTagExpand.map((is, i) => (i === index ? !is : is));
    this.set({ itineraryFilterTagExpand });
  }
  clearItineraryFilter() {
    this.set(noItineraryFilter);
  }
  /** Confirms the filter. */
  async execItineraryFilter() {
    this.set({ itineraryFilterVisible: false });
    await this.hintAtFailure(this.trips.load(conditionsOf(this.state)));
  }

  private clear() {
    const { scrollToItinerary } = this.state;
    this.trips.reset(conditionsOf(noItineraryFilter));
    this.set({ ...noDestination, userGuideRead: DestinationStorage.isUserGuideRead(), scrollToItinerary });
  }

  private async open(uid: string) {
    if (uid !== this.state.countryUid) {
      this.clear();
      this.set(fromSnapshot(this.api.loadCachedSnapshot(uid)));
    }
    this.set({ countryUid: uid, status: 'loading', requiresSelection: false });
    this.forgetMissing();
    await this.load(uid);
  }

  private load(uid: string) {
    return this.latest.run(async step => {
      await this.loadDetail(uid, step);
      await step(this.hintAtFailure(this.trips.renew()));
      await this.loadTags(uid, step);
      this.set({ status: this.state.dest.cnName ? 'loaded' : 'failed' });
    });
  }

  private async loadDetail(uid: string, step: Step) {
    const [info, articles] = await step(
      Promise.allSettled([this.api.getDestInfo(uid), this.api.getDestTopArticles(uid)]),
    );
    if (info.status === 'rejected') {
      // The chosen destination was there before, so it may be there again after a refresh.
      const refusal = DestinationStorage.getSelectedDest() !== uid && refusalIn(info.reason);
      if (refusal) return step(this.leave(uid, refusal));
      this.set({ error: info.reason });
      return this.tell('detail', true);
    }
    if (info.value.code !== offlineCode && !info.value.data.cnName) return step(this.leave(uid, '没有找到这个目的地'));
    const topArticles = articles.status === 'fulfilled' ? articles.value : undefined;
    const { dest, isNetworkPoor } = loadedDetail(this.state.dest, info.value, topArticles);
    this.set({ dest });
    if (dest.cnName) DestinationStorage.setSelectedDest(uid);
    this.tell('detail', isNetworkPoor);
    await this.checkWxGroupPrompt(uid, step);
    await this.loadChatFeed(uid, step);
  }

  /** The server does not give the destination out. The one chosen before comes back, or the user must choose. */
  private async leave(uid: string, reason: string) {
    toast.text(reason);
    if (DestinationStorage.getSelectedDest() === uid) DestinationStorage.setSelectedDest('');
    this.clear();
    await this.init('');
  }

  private async checkWxGroupPrompt(uid: string, step: Step) {
    const mayShow = this.state.userGuideRead && !DestinationStorage.isJoinWxGroupPromptHidden(uid);
    if (!mayShow) return this.set({ joinWxGroupPrompt: false });
    const chatGroupList = await this.dataOf('groups', step(this.api.getDestGroupList(uid)), []);
    this.set({ chatGroupList, joinWxGroupPrompt: chatGroupList.length > 0 });
  }

  /** The preview of the chat is loaded only once for each chosen destination. */
  private async loadChatFeed(uid: string, step: Step) {
    if (this.state.chatGroupClientCount || this.state.chatGroupFeedList.length) return;
    const count = await this.dataOf('chat', step(this.api.getDestGroupChatNumbers(uid)), 0);
    if (count <= 0) return;
    const records = await this.dataOf('chat', step(this.api.getDestGroupChatRecords(uid)), []);
    this.set({ chatGroupClientCount: count, chatGroupFeedList: inReadingOrder(records) });
  }

  private async loadTags(uid: string, step: Step) {
    const tags = await step(this.api.getItineraryLabelList(uid)).catch(() => undefined);
    if (tags) this.set({ itineraryFilterTag: withAllItineraryTags(tags.data) });
    this.tell('tags', !tags || tags.code === offlineCode);
  }

  private async hintAtFailure(trips: Promise<true | undefined>) {
    const end = (itineraryError?: unknown) => {
      this.set({ itineraryError });
      this.tell('trips', itineraryError !== undefined);
    };
    try {
      if (await trips) end();
    } catch (error) {
      end(error);
    }
  }
  /** The data of a call. After a failure it is the fallback, and the network hint is shown. */
  private async dataOf<T>(part: Part, call: Promise<ApiResponse<T>>, fallback: T): Promise<T> {
    try {
      return (await call).data;
    } catch {
      this.tell(part, true);
      return fallback;
    }
  }
  private tell(part: Part, isMissing: boolean) {
    if (isMissing) this.missing.add(part);
    else this.missing.delete(part);
    this.set({ isNetworkPoor: this.missing.size > 0 });
  }
  private forgetMissing() {
    this.missing.clear();
    this.set({ isNetworkPoor: false });
  }
}

export const destinationProvider = provider(() => new DestinationNotifier(destinationApiProvider()));
