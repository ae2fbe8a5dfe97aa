import type { ApiResponse } from '../../../network/api_response';
import { type CopiedData, fromAnswer, networkPoorOf, withoutAnswer } from '../../../services/copied_data';
import { Notifier, provider } from '../../../utils/notifier';
import { privacyConsent } from '../../../utils/privacy_consent';
import { type HomeApi, homeApiProvider } from './home_api';
import type { ChatGroupPreview, HomeIndexInfo, HotGroup, HotTrip } from './home_models';

interface SectionSource<T> {
  fetch: () => Promise<ApiResponse<T>>;
  loadStored: () => T | undefined;
  /** Whether the stored copy has something to show before the server answers. */
  hasContent: (stored: T) => boolean;
}

/** A section of the home page. It starts with its stored copy and is then updated without a loading state. */
class HomeSectionNotifier<T> extends Notifier<CopiedData<T>> {
  private first?: Promise<void>;

  constructor(private readonly source: SectionSource<T>) {
    const stored = source.loadStored();
    const isShown = stored !== undefined && source.hasContent(stored);
    super({ ...(isShown ? { status: 'loaded', value: stored } : { status: 'loading' }), isNetworkPoor: false });
    this.first = this.load().finally(() => {
      this.first = undefined;
    });
  }

  /** Loads the section again; the old content stays until then. Never rejects. The last call to finish counts. */
  refresh() {
    return this.first ?? this.load();
  }
  /** Tries again after a failure, and hides the failure meanwhile. */
  retry() {
    this.set({ status: this.state.value ? 'loaded' : 'loading', isNetworkPoor: false });
    return this.refresh();
  }

  private async load() {
    try {
      this.set(fromAnswer(await this.source.fetch()));
    } catch (error) {
      this.set(withoutAnswer(this.state.value, error));
    }
  }
}

const isFilled = (list: readonly unknown[]) => list.length > 0;

export class HomeIndexNotifier extends HomeSectionNotifier<HomeIndexInfo> {
  constructor(api: HomeApi) {
    super({
      fetch: api.getIndexInfo,
      loadStored: api.loadCachedIndexInfo,
      hasContent: ({ bannerList, chinaList, countryList }) => [bannerList, chinaList, countryList].some(isFilled),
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
    });
  }
}

export const homeIndexProvider = provider(() => new HomeIndexNotifier(homeApiProvider()));
export const homeHotTripProvider = provider(() => new HomeHotTripNotifier(homeApiProvider()));
export const homeHotGroupProvider = provider(() => new HomeHotGroupNotifier(homeApiProvider()));
export const homeChatGroupPreviewProvider = provider(() => new HomeChatGroupPreviewNotifier(homeApiProvider()));

const sections = () => [
  homeIndexProvider(),
  homeHotTripProvider(),
  homeHotGroupProvider(),
  homeChatGroupPreviewProvider(),
];

/** Refreshes all sections at once and resolves when all are done. Without the user's consent it loads nothing. */
export async function refreshHome() {
  if (privacyConsent.isGiven()) await Promise.all(sections().map(section => section.refresh()));
}

export const homeNetworkPoor = networkPoorOf(sections);
