import { type ApiResponse, offlineCode } from '../../../network/api_response';
import { hasWords } from '../../../utils/json';
import { Notifier, provider } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider, itineraryPageSize } from './destination_api';
import type { DestinationItinerary } from './destination_models';
import { type DestinationState, fromSnapshot, loadedDetail, noDestination } from './destination_state';
import { DestinationStorage } from './destination_storage';
import {
  areSameConditions,
  conditionsOf,
  type ItineraryConditions,
  noItineraryFilter,
  toggledTags,
  withAllItineraryTags,
} from './itinerary_filter';

export type DestinationInitResult = 'ready' | 'requiresSelection';

interface TripPage {
  trips: readonly DestinationItinerary[];
  total: number;
  isPoor: boolean;
}

/** Tells whether a load still is the latest one: an answer to an earlier one changes nothing. */
type IsCurrent = () => boolean;

/** Where the state holds the chosen and the offered tags of a kind. */
const tagFields = {
  area: ['itineraryFilterArea', 'labelArea'],
  city: ['itineraryFilterCity', 'labelCity'],
  play: ['itineraryFilterPlay', 'labelPlay'],
} as const;

const hint = (isPoor: boolean) => ({ errorMessage: isPoor ? ('network_poor' as const) : undefined });

/** Holds the app's current destination. What is stored of it shows at once, until the server answers. */
export class DestinationNotifier extends Notifier<DestinationState> {
  private lastLoad = 0;
  private lastTripLoad = 0;
  /** What the trips shall be filtered by, and what those in the list were filtered by. */
  private wanted = conditionsOf(noItineraryFilter);
  private listed = this.wanted;

  constructor(private readonly api: DestinationApi) {
    super(noDestination);
  }

  /** Starts the destination's tab with the destination of its address, else with the one chosen last. */
  async init(destUid: string): Promise<DestinationInitResult> {
    if (this.state.loading) return 'ready';
    const uid = destUid.trim() || DestinationStorage.getSelectedDest().trim();
    if (uid) {
      await this.open(uid);
      return 'ready';
    }
    this.lastLoad++;
    this.lastTripLoad++;
    this.set({ ...this.emptyState(), requiresSelection: true });
    return 'requiresSelection';
  }

  async switchDestination(uid: string) {
    if (!uid || uid === this.state.countryUid) return;
    DestinationStorage.setSelectedDest(uid);
    await this.open(uid);
  }

  /** Loads the current destination again, unseen when there is something to show. */
  async refreshCurrent() {
    const { countryUid, dest, loading } = this.state;
    if (loading || !countryUid) return;
    this.set({ loading: !dest.countryUid, errorMessage: undefined });
    await this.load(countryUid);
  }

  /** Loads the trips that fit the filter. While page 1 is loading, that load sees to it when it ends. */
  async getItinerary() {
    this.wanted = conditionsOf(this.state);
    if (!this.state.itineraryLoading) await this.loadFirstTrips();
  }

  async getMoreItinerary() {
    const { itineraryLoading, itineraryGettingMore, itineraryPageNum, itineraryList, itineraryTotal } = this.state;
    if (itineraryLoading || itineraryGettingMore) return;
    // Page 1 of the filter failed, and the list still shows what was there before.
    if (!areSameConditions(this.listed, this.wanted)) return this.loadFirstTrips();
    if (itineraryList.length >= itineraryTotal) return;

    const load = this.lastTripLoad;
    this.set({ itineraryGettingMore: true });
    const next = itineraryPageNum + 1;
    const { trips, total, isPoor } = await this.askForTrips(next, this.listed);
    if (load !== this.lastTripLoad) return;
    const more = { itineraryPageNum: next, itineraryTotal: total, itineraryList: [...itineraryList, ...trips] };
    this.set({ itineraryGettingMore: false, ...hint(isPoor), ...(!isPoor && more) });
  }

  /** Lets the destination's tab scroll to its trips. */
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
  /** Shows all tags of the areas (0), of the cities (1) or of the ways to travel (2), or only the first again. */
  expandItineraryTagFilter(index: number) {
    const itineraryFilterTagExpand = this.state.itineraryFilterTagExpand.map((is, i) => (i === index ? !is : is));
    this.set({ itineraryFilterTagExpand });
  }
  clearItineraryFilter() {
    this.set(noItineraryFilter);
  }
  async execItineraryFilter() {
    this.set({ itineraryFilterVisible: false });
    await this.getItinerary();
  }

  private emptyState(): DestinationState {
    const { scrollToItinerary } = this.state;
    return { ...noDestination, userGuideRead: DestinationStorage.isUserGuideRead(), scrollToItinerary };
  }

  private async open(uid: string) {
    const isOther = uid !== this.state.countryUid;
    const snapshot = this.api.loadCachedSnapshot(uid);
    this.lastTripLoad++;
    if (isOther || snapshot) this.listed = conditionsOf(noItineraryFilter);
    this.set({
      ...(isOther && this.emptyState()),
      ...fromSnapshot(snapshot),
      countryUid: uid,
      loading: true,
      requiresSelection: false,
      itineraryLoading: false,
      itineraryGettingMore: false,
      errorMessage: undefined,
    });
    this.wanted = conditionsOf(this.state);
    await this.load(uid);
  }

  private async load(uid: string) {
    const load = ++this.lastLoad;
    const isCurrent = () => load === this.lastLoad;
    await this.loadDetail(uid, isCurrent);
    if (isCurrent()) await this.getItinerary();
    if (isCurrent()) await this.loadTags(uid, isCurrent);
    if (isCurrent()) this.set({ loading: false });
  }

  private async loadDetail(uid: string, isCurrent: IsCurrent) {
    const [info, articles] = await Promise.allSettled([this.api.getDestInfo(uid), this.api.getDestTopArticles(uid)]);
    if (!isCurrent()) return;
    if (info.status === 'rejected') return this.set(hint(true));
    const topArticles = articles.status === 'fulfilled' ? articles.value : undefined;
    const { dest, isPoor } = loadedDetail(this.state.dest, info.value, topArticles);
    this.set({ dest, ...hint(isPoor) });
    await this.checkWxGroupPrompt(uid, isCurrent);
    if (isCurrent()) await this.loadChatFeed(uid, isCurrent);
  }

  private async checkWxGroupPrompt(uid: string, isCurrent: IsCurrent) {
    const mayShow = this.state.userGuideRead && !DestinationStorage.isJoinWxGroupPromptHidden(uid);
    if (!mayShow) return this.set({ joinWxGroupPrompt: false });
    const chatGroupList = await this.dataOf(this.api.getDestGroupList(uid), [], isCurrent);
    if (isCurrent()) this.set({ chatGroupList, joinWxGroupPrompt: chatGroupList.length > 0 });
  }

  /** The chat's preview is loaded once for each destination chosen. */
  private async loadChatFeed(uid: string, isCurrent: IsCurrent) {
    if (this.state.chatGroupClientCount || this.state.chatGroupFeedList.length) return;
    const count = await this.dataOf(this.api.getDestGroupChatNumbers(uid), 0, isCurrent);
    if (!isCurrent() || count <= 0) return;
    const records = await this.dataOf(this.api.getDestGroupChatRecords(uid), [], isCurrent);
    if (!isCurrent()) return;
    this.set({ chatGroupClientCount: count, chatGroupFeedList: records.filter(({ content }) => hasWords(content)) });
  }

  private async loadTags(uid: string, isCurrent: IsCurrent) {
    const tags = await this.api.getItineraryLabelList(uid).catch(() => undefined);
    if (!isCurrent()) return;
    if (tags) this.set({ itineraryFilterTag: withAllItineraryTags(tags.data) });
    if (!tags || tags.code === offlineCode) this.set(hint(true));
  }

  private async loadFirstTrips() {
    const load = ++this.lastTripLoad;
    this.set({ itineraryLoading: true, itineraryGettingMore: false });
    let asked: ItineraryConditions;
    let page: TripPage;
    do {
      asked = this.wanted;
      page = await this.askForTrips(1, asked);
      if (load !== this.lastTripLoad) return;
    } while (!areSameConditions(asked, this.wanted)); // another filter was confirmed meanwhile

    const isKept = page.isPoor && this.state.itineraryList.length > 0;
    if (!isKept) this.listed = asked;
    const first = { itineraryPageNum: 1, itineraryTotal: page.total, itineraryList: page.trips };
    this.set({ itineraryLoading: false, ...hint(page.isPoor), ...(!isKept && first) });
  }

  private async askForTrips(pageNum: number, conditions: ItineraryConditions): Promise<TripPage> {
    const { countryUid } = this.state;
    const query = { countryUid, pageNum, pageSize: itineraryPageSize, ...conditions };
    const answer = await this.api.searchItinerary(query).catch(() => undefined);
    return { trips: answer?.data ?? [], total: answer?.total ?? 0, isPoor: !answer || answer.code === offlineCode };
  }

  /** What a call brings; after a failure, the fallback and the hint at the network. */
  private async dataOf<T>(call: Promise<ApiResponse<T>>, fallback: T, isCurrent: IsCurrent): Promise<T> {
    try {
      return (await call).data;
    } catch {
      if (isCurrent()) this.set(hint(true));
      return fallback;
    }
  }
}

export const destinationProvider = provider(() => new DestinationNotifier(destinationApiProvider()));
