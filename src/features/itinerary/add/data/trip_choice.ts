import { offlineCode } from '../../../../network/api_response';
import { parseDay } from '../../../../utils/calendar_day';
import { LatestWork } from '../../../../utils/latest_work';
import { Notifier } from '../../../../utils/notifier';
import type { ItineraryItem } from '../../../my_trips/data/my_trip_models';
import { routebookApiProvider } from '../../../my_trips/data/routebook_api';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import type { TripDetail } from '../../trip/data/trip_models';
import { isNewTripBeingSaved, savesEnded } from '../../trip/data/trip_saving';

export interface TripChoiceState {
  /** The user's trips. The one with the latest start comes first. */
  itineraryList: readonly ItineraryItem[];
  status: 'loading' | 'loaded' | 'failed';
  /** Why the trips did not come. */
  error?: unknown;
  itineraryIndex: number;
  /** The chosen trip. Missing until it is loaded. */
  itineraryDetail?: TripDetail;
  dayStatus: 'loading' | 'loaded' | 'failed';
  /** Why the days did not come. */
  dayError?: unknown;
  dayIndex: number;
  /** The user has chosen a day. The list then shows what each day contains. */
  dayExpand: boolean;
}

/** The trip and the day that the user chooses to add something to. */
export class TripChoice extends Notifier<TripChoiceState> {
  private readonly work = new LatestWork();

  constructor() {
    super({
      itineraryList: [],
      status: 'loading',
      itineraryIndex: 0,
      dayStatus: 'loading',
      dayIndex: 0,
      dayExpand: false,
    });
  }

  /** Lists the trips and opens the first one. Returns a reason if the user cannot choose any. */
  async load(): Promise<'noTrips' | 'loggedOut' | undefined> {
    this.set({ status: 'loading', error: undefined });
    const mayLackTrip = isNewTripBeingSaved(); // also if the save ends before the list comes
    try {
      const { code, data } = await routebookApiProvider().getMyItinerary();
      if (data.length) {
        const startOf = ({ startDate }: ItineraryItem) => parseDay(startDate) ?? 0;
        this.set({ itineraryList: data.toSorted((a, b) => startOf(b) - startOf(a)), status: 'loaded' });
        this.chooseTrip(0);
        return undefined;
      }
      if (mayLackTrip) {
        await savesEnded('');
        return this.load(); // otherwise the user would be offered to make the first trip
      }
      if (code !== offlineCode) return code === 0 ? 'loggedOut' : 'noTrips';
    } catch (error) {
      console.debug(`The trips to choose from did not come: ${error}`);
      this.set({ error });
    }
    this.set({ status: 'failed' });
    return undefined;
  }

  async chooseTrip(itineraryIndex: number) {
    const tripUid = this.state.itineraryList[itineraryIndex]?.tripUid ?? '';
    const unknown = { itineraryDetail: undefined, dayIndex: 0, dayExpand: false };
    this.set({ itineraryIndex, dayStatus: 'loading', dayError: undefined, ...unknown });
    await this.work.run(async step => {
      try {
        await step(savesEnded(tripUid));
        const { code, data } = await step(itineraryApiProvider().getTripMainDetail(tripUid));
        const isFresh = data.tripUid && code !== offlineCode; // a stored copy must not be saved
        this.set(isFresh ? { itineraryDetail: data, dayStatus: 'loaded' } : { dayStatus: 'failed' });
      } catch (dayError) {
        this.set({ dayStatus: 'failed', dayError });
      }
    });
  }
  chooseDay(dayIndex: number) {
    this.set({ dayIndex, dayExpand: true });
  }
}
