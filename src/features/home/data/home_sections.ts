import { type ApiResponse, offlineCode } from '../../../network/api_response';
import { derived, type Loadable, Notifier, provider } from '../../../utils/notifier';
import { type HomeApi, homeApiProvider } from './home_api';
import type { ChatGroupPreview, HomeIndexInfo, HotGroup, HotTrip } from './home_models';

/** Whether a section's last answer came from its stored copy, or none came at all. */
class NetworkPoorNotifier extends Notifier<{ isPoor: boolean }> {
  constructor() {
    super({ isPoor: false });
  }
  mark(isPoor: boolean) {
    this.set({ isPoor });
  }
}

interface SectionSource<T> {
  fetch: () => Promise<ApiResponse<T>>;
  loadStored: () => T | undefined;
  /** Whether the page opens with this stored copy, before the server has answered. */
  hasContent: (stored: T) => boolean;
  /** Whether it is shown when a refresh fails and nothing is there to keep; without it as above. */
  isBetterThanNothing?: (stored: T) => boolean;
}

/** One section of the home page: it opens with its stored copy and is then kept fresh without a loading state. */
class HomeSectionNotifier<T> extends Notifier<Loadable<T>> {
  readonly networkPoor = new NetworkPoorNotifier();

  constructor(private readonly source: SectionSource<T>) {
    const stored = source.loadStored();
    const isShown = stored !== undefined && source.hasContent(stored);
    super(isShown ? { status: 'loaded', value: stored } : { status: 'loading' });
    if (isShown) setTimeout(() => this.refresh());
    else this.loadFirst();
  }

  /** What shows stays until the answer is there. Never fails; of several at once the last to finish counts. */
  async refresh() {
    try {
      await this.fetch();
    } catch {
      this.networkPoor.mark(true);
      if (this.state.value !== undefined) return;
      const { loadStored, hasContent, isBetterThanNothing = hasContent } = this.source;
      const stored = loadStored();
      const isShown = stored !== undefined && isBetterThanNothing(stored);
      this.set(isShown ? { status: 'loaded', value: stored } : { status: 'failed' });
    }
  }

  private async loadFirst() {
    try {
      await this.fetch();
    } catch {
      if (this.state.value === undefined) this.set({ status: 'failed' });
    }
  }

  private async fetch() {
    const { code, data } = await this.source.fetch();
    this.networkPoor.mark(code === offlineCode);
    this.set({ status: 'loaded', value: data });
  }
}

const isFilled = (list: readonly unknown[]) => list.length > 0;

export class HomeIndexNotifier extends HomeSectionNotifier<HomeIndexInfo> {
  constructor(api: HomeApi) {
    super({
      fetch: api.getIndexInfo,
      loadStored: api.loadCachedIndexInfo,
      hasContent: ({ bannerList, chinaList, countryList }) => [bannerList, chinaList, countryList].some(isFilled),
      isBetterThanNothing: () => true,
    });
  }
}
export class HomeHotTripNotifier extends HomeSectionNotifier<HotTrip[]> {
  constructor(api: HomeApi) {
    super({ fetch: api.getHotTripList, loadStored: api.loadCachedHotTripList, hasContent: isFilled });
  }
}
export class HomeHotGroupNotifier extends HomeSectionNotifier<HotGroup[]> {
  constructor(api: HomeApi) {
    super({ fetch: api.getHotGroupList, loadStored: api.loadCachedHotGroupList, hasContent: isFilled });
  }
}
export class HomeChatGroupPreviewNotifier extends HomeSectionNotifier<ChatGroupPreview> {
  constructor(api: HomeApi) {
    super({
      fetch: api.getChatGroupPreview,
      loadStored: api.loadCachedChatGroupPreview,
      hasContent: ({ destChatGroupList }) => isFilled(destChatGroupList),
      isBetterThanNothing: () => true,
    });
  }
}

export const homeIndexProvider = provider(() => new HomeIndexNotifier(homeApiProvider()));
export const homeHotTripProvider = provider(() => new HomeHotTripNotifier(homeApiProvider()));
export const homeHotGroupProvider = provider(() => new HomeHotGroupNotifier(homeApiProvider()));
export const homeChatGroupPreviewProvider = provider(() => new HomeChatGroupPreviewNotifier(homeApiProvider()));

export const homeIndexNetworkPoorProvider = () => homeIndexProvider().networkPoor;
export const homeHotTripNetworkPoorProvider = () => homeHotTripProvider().networkPoor;
export const homeHotGroupNetworkPoorProvider = () => homeHotGroupProvider().networkPoor;
export const homeChatGroupNetworkPoorProvider = () => homeChatGroupPreviewProvider().networkPoor;

const sections = () => [
  homeIndexProvider(),
  homeHotTripProvider(),
  homeHotGroupProvider(),
  homeChatGroupPreviewProvider(),
];
const networkPoorFlags = () => [
  homeIndexNetworkPoorProvider(),
  homeHotTripNetworkPoorProvider(),
  homeHotGroupNetworkPoorProvider(),
  homeChatGroupNetworkPoorProvider(),
];

/** Refreshes all sections at once; completes with the last of them. */
export const refreshHome = () => Promise.all(sections().map(section => section.refresh()));

/** Whether any section could not be brought up to date. */
export const homeNetworkPoor = derived(
  () => [...sections(), ...networkPoorFlags()],
  () =>
    sections().some(({ state }) => state.status === 'failed') || networkPoorFlags().some(({ state }) => state.isPoor),
);
