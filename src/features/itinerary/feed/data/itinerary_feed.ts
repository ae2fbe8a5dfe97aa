import { hasWords } from '../../../../utils/json';
import { family, Notifier } from '../../../../utils/notifier';
import { type TripFeedApi, tripFeedApiProvider } from './trip_feed_api';
import type { TripFeedItem } from './trip_feed_models';

export interface ItineraryFeedState {
  tripUid: string;
  feedList: readonly TripFeedItem[];
  /** How many there are; -1 while nobody knows. */
  total: number;
  loading: boolean;
  errorMessage?: string;
}

/** The latest messages of one trip. They stay for the run of the app. */
export class ItineraryFeedNotifier extends Notifier<ItineraryFeedState> {
  constructor(
    private readonly api: Pick<TripFeedApi, 'getTripFeedScrollList'>,
    tripUid: string,
  ) {
    super({ tripUid, feedList: [], total: -1, loading: false });
  }

  async init(tripUid: string) {
    if (this.state.loading || !tripUid) return;
    this.set({ tripUid, loading: true, errorMessage: undefined });
    try {
      const { data, total } = await this.api.getTripFeedScrollList(tripUid);
      const feedList = data.filter(({ content }) => hasWords(content));
      this.set({ feedList, total: total ?? feedList.length, loading: false });
    } catch {
      this.set({ loading: false, errorMessage: '加载动态失败' });
    }
  }
  refresh() {
    return this.init(this.state.tripUid);
  }
}

export const itineraryFeedProvider = family(
  (tripUid: string) => new ItineraryFeedNotifier(tripFeedApiProvider(), tripUid),
);
