import { isLoginRefused } from '../../../../network/api_exception';
import { offlineCode } from '../../../../network/api_response';
import { isLikelyNetworkError } from '../../../../network/network_error_util';
import { family, Notifier } from '../../../../utils/notifier';
import { type ItineraryApi, itineraryApiProvider } from './itinerary_api';
import type { TripArticleItem } from './trip_models';

export interface TripArticleListState {
  loading: boolean;
  articleList: readonly TripArticleItem[];
  /** The list comes from the device. */
  useOfflineCache: boolean;
  errorMessage?: string;
  /** It did not come, for the server wants a login. */
  isRefused: boolean;
}

/** What there is to read for one trip. It stays for the run of the app. */
export class TripArticleListNotifier extends Notifier<TripArticleListState> {
  constructor(
    private readonly api: Pick<ItineraryApi, 'getTripArticleList'>,
    private readonly tripUid: string,
  ) {
    super({ loading: false, articleList: [], useOfflineCache: false, isRefused: false });
  }

  async init() {
    if (this.state.loading || !this.tripUid) return;
    this.set({ loading: true, errorMessage: undefined, isRefused: false });
    try {
      const { code, data } = await this.api.getTripArticleList(this.tripUid);
      const useOfflineCache = code === offlineCode;
      this.set({ articleList: data, useOfflineCache, errorMessage: useOfflineCache ? poorNetwork : undefined });
    } catch (error) {
      const errorMessage = isLikelyNetworkError(error) ? poorNetwork : '加载攻略失败';
      this.set({ errorMessage, isRefused: isLoginRefused(error) });
    }
    this.set({ loading: false });
  }
}
const poorNetwork = '当前网络环境不佳';

export const tripArticleListProvider = family(
  (tripUid: string) => new TripArticleListNotifier(itineraryApiProvider(), tripUid.trim()),
);
