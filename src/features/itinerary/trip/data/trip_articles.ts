import { isLoginRefused } from '../../../../network/api_exception';
import { isLikelyNetworkError } from '../../../../network/network_error_util';
import { type CopiedData, fromAnswer, withoutAnswer } from '../../../../services/copied_data';
import { family, Notifier } from '../../../../utils/notifier';
import { oneAtATime } from '../../../../utils/promises';
import { type ItineraryApi, itineraryApiProvider } from './itinerary_api';
import type { TripArticleItem } from './trip_models';

type TripArticleListState = CopiedData<readonly TripArticleItem[]> & {
  /** It did not come, for the server wants a login. */
  readonly isRefused: boolean;
  /** Why it did not come, where neither the network nor the login is to blame. */
  readonly errorMessage?: string;
};

/** What there is to read for one trip. It stays for the run of the app. */
export class TripArticleListNotifier extends Notifier<TripArticleListState> {
  constructor(
    private readonly api: Pick<ItineraryApi, 'getTripArticleList'>,
    private readonly tripUid: string,
  ) {
    super({ status: 'loading', isNetworkPoor: false, isRefused: false });
  }

  /** Never fails. */
  readonly init = oneAtATime(() => this.load());
  private async load() {
    if (!this.tripUid) return this.set({ status: 'loaded' });
    this.set({ status: 'loading', isNetworkPoor: false, isRefused: false, errorMessage: undefined });
    try {
      this.set(fromAnswer(await this.api.getTripArticleList(this.tripUid)));
    } catch (error) {
      console.debug(`The articles of a trip were not loaded: ${error}`);
      const isRefused = isLoginRefused(error);
      const errorMessage = isRefused || isLikelyNetworkError(error) ? undefined : '加载攻略失败';
      this.set({ ...withoutAnswer(this.state.value), isRefused, errorMessage });
    }
  }
}

export const tripArticleListProvider = family(
  (tripUid: string) => new TripArticleListNotifier(itineraryApiProvider(), tripUid.trim()),
);
