import { isLoginRefused } from '../../../../network/api_exception';
import { isLikelyNetworkError } from '../../../../network/network_error_util';
import { type CopiedData, fromAnswer, withoutAnswer } from '../../../../services/copied_data';
import { family, Notifier } from '../../../../utils/notifier';
import { oneAtATime } from '../../../../utils/promises';
import { type ItineraryApi, itineraryApiProvider } from './itinerary_api';
import type { TripArticleItem } from './trip_models';

type TripArticleListState = CopiedData<readonly TripArticleItem[]> & {
  /** The articles could not be loaded because the server asks for a login. */
  readonly isRefused: boolean;
  /** The reason of a failure, unless it is the network or the login. */
  readonly errorMessage?: string;
};

/** The articles for a trip. Kept until the app ends. */
export class TripArticleListNotifier extends Notifier<TripArticleListState> {
  constructor(
    private readonly api: Pick<ItineraryApi, 'getTripArticleList'>,
    private readonly tripUid: string,
  ) {
    super({ status: 'loading', isNetworkPoor: false, isRefused: false });
  }

  /** Never rejects. */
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
      this.set({ ...withoutAnswer(this.state.value, error), isRefused, errorMessage });
    }
  }
}

export const tripArticleListProvider = family(
  (tripUid: string) => new TripArticleListNotifier(itineraryApiProvider(), tripUid.trim()),
);
