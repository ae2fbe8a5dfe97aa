/*
 * Loads the latest messages of one trip and publishes them as a `Loadable`. `refresh` is the way
 * in: calls that overlap share one load, and a failure ends up in the state instead of a
 * rejection.
 */
import { hasWords } from '../../../../utils/json';
import { family, type Loadable, Notifier } from '../../../../utils/notifier';
import { oneAtATime } from '../../../../utils/promises';
import { type TripFeedApi, tripFeedApiProvider } from './trip_feed_api';
import type { TripFeedItem } from './trip_feed_models';

export interface LatestMessages {
  readonly feedList: readonly TripFeedItem[];
  /** The number of all messages. */
  readonly total: number;
}

/** The latest messages of a trip. Kept until the app ends. */
export class ItineraryFeedNotifier extends Notifier<Loadable<LatestMessages>> {
  constructor(
    private readonly api: Pick<TripFeedApi, 'getTripFeedScrollList'>,
    private readonly tripUid: string,
  ) {
    super({ status: 'loading' });
  }

  /** Never rejects. */
  readonly refresh = oneAtATime(() => this.load());
  private async load() {
    // Without a trip there is nothing to ask for, and the state stays "loading".
    if (!this.tripUid) return;
    this.set({ status: 'loading' });
    try {
      const { data, total } = await this.api.getTripFeedScrollList(this.tripUid);
      const feedList = data.filter(({ content }) => hasWords(content));
      // The total of the server may be larger than the list: 2 messages with a total of 12. If it
      // sends none, the messages with a text are counted.
      this.set({ status: 'loaded', value: { feedList, total: total ?? feedList.length } });
    } catch (error) {
      console.debug(`The latest messages were not loaded: ${error}`);
      // No value is given here, and the tests expect the messages loaded before to remain in the
      // state.
      this.set({ status: 'failed' });
    }
  }
}

export const itineraryFeedProvider = family(
  (tripUid: string) => new ItineraryFeedNotifier(tripFeedApiProvider(), tripUid),
);
