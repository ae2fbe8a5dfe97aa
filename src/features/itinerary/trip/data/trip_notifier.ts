import type { Step } from '../../../../utils/latest_work';
import { isOnEarth } from '../../../../utils/map_point';
import { type Loadable, Notifier } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import type { ItineraryApi } from './itinerary_api';
import { type LegAnswer, type Position, withTripLegs } from './trip_legs';
import { emptyTrip, type TripDayWeather, type TripDetail } from './trip_models';

/** The state of an open trip, for reading and for editing. */
export interface TripState {
  /** Whether the trip that was asked for has come. It counts as loaded once a copy of it shows. */
  status: Loadable<never>['status'];
  /** Why it did not come. */
  error?: unknown;
  /** The uid that the page has asked for; '' for a new trip. */
  tripUid: string;
  /** Its uid is empty until a trip is loaded. */
  detail: TripDetail;
  /** One item per day. `undefined` if the weather is unknown. */
  weatherList: readonly (TripDayWeather | undefined)[];
  /** The weather at stops in another city. The keys are the indexes of day and stop: "1:2". */
  cityWeatherMap: ReadonlyMap<string, TripDayWeather>;
  /** Something could not be updated. */
  isNetworkPoor: boolean;
  /** A message for the page to show once. The next change removes it. */
  errorMessage?: string;
}

export const noTrip: TripState = {
  status: 'loading',
  error: undefined,
  tripUid: '',
  detail: emptyTrip,
  weatherList: [],
  cityWeatherMap: new Map(),
  isNetworkPoor: false,
  errorMessage: undefined,
};

/** The common part of reading and editing a trip. The trip shows first, and its supplements load afterwards. */
export abstract class TripNotifier<S extends TripState> extends Notifier<S> {
  constructor(
    initial: S,
    protected readonly api: ItineraryApi,
  ) {
    super(initial);
  }

  protected override set(change: Partial<S>) {
    // Readers only notice changes, so the same message is removed first before it is set again.
    if (change.errorMessage && change.errorMessage === this.state.errorMessage) this.set({});
    super.set({ errorMessage: undefined, ...change });
  }
  /** For changes that the user did not make. They keep the present message, so that the user can read it. */
  protected setQuietly(change: Partial<S> | Partial<TripState>) {
    super.set(change as Partial<S>);
  }
  protected changeTrip(change: (trip: TripDetail) => TripDetail) {
    this.setQuietly({ detail: change(this.state.detail) });
  }

  /** Looks up the ways of all days, one after the other. Each is written where its stops are at that time. */
  protected async loadAllDayRoutes(step: Step) {
    for (const { dayPoiList } of this.state.detail.dayList) {
      const legs = await step(this.api.getLegs(dayPoiList));
      if (legs.length) this.landLegs(legs);
    }
  }
  protected landLegs(legs: readonly LegAnswer[]) {
    this.changeTrip(trip => withTripLegs(trip, legs));
  }

  /** The weather of each day at its first stop with a position. */
  protected async loadWeatherList(step: Step) {
    const weatherList: (TripDayWeather | undefined)[] = [];
    for (const { dayDate, dayPoiList } of this.state.detail.dayList)
      weatherList.push(await step(this.weatherAt(dayPoiList.find(isOnEarth), dayDate)));
    this.setQuietly({ weatherList });
  }
  protected async loadCityWeatherMap(step: Step) {
    const cityWeatherMap = new Map<string, TripDayWeather>();
    for (const [day, { dayDate, dayPoiList }] of this.state.detail.dayList.entries())
      for (const [stop, place] of dayPoiList.entries()) {
        const weather = place.differentCity ? await step(this.weatherAt(place, dayDate)) : undefined;
        if (weather && isComplete(weather)) cityWeatherMap.set(`${day}:${stop}`, weather);
      }
    this.setQuietly({ cityWeatherMap });
  }
  /** Missing weather is no problem, and it does not mean that the network is bad. */
  private async weatherAt(place: Position | undefined, date: string | undefined): Promise<TripDayWeather | undefined> {
    if (!place || !isOnEarth(place)) return undefined;
    return attempt('No weather', async () => (await this.api.getWeather(date, place.lat, place.lng)).data);
  }
}

const isComplete = ({ iconDay, tempMin, tempMax }: TripDayWeather) =>
  [iconDay, tempMin, tempMax].every(value => value?.trim());
