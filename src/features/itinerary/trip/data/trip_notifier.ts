import type { Step } from '../../../../utils/latest_work';
import { isOnEarth } from '../../../../utils/map_point';
import { type Loadable, Notifier } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import type { ItineraryApi } from './itinerary_api';
import { type LegAnswer, type Position, withTripLegs } from './trip_legs';
import { emptyTrip, type TripDayWeather, type TripDetail } from './trip_models';

/** One open trip, to be read or edited. */
export interface TripState {
  /** Whether the trip that was asked for has come. It counts as loaded once a copy of it shows. */
  status: Loadable<never>['status'];
  /** As the page has asked for it; '' for a new trip. */
  tripUid: string;
  /** Without a uid while none is loaded. */
  detail: TripDetail;
  /** One for each day; missing where nothing is known. */
  weatherList: readonly (TripDayWeather | undefined)[];
  /** Of stops in another city, by the indexes of day and stop: "1:2". */
  cityWeatherMap: ReadonlyMap<string, TripDayWeather>;
  /** Something could not be brought up to date. */
  isNetworkPoor: boolean;
  /** An event for the page: gone with the next change. */
  errorMessage?: string;
}

export const noTrip: TripState = {
  status: 'loading',
  tripUid: '',
  detail: emptyTrip,
  weatherList: [],
  cityWeatherMap: new Map(),
  isNetworkPoor: false,
  errorMessage: undefined,
};

/** What reading and editing a trip have in common: it is filled up after it shows, and never waits for that. */
export abstract class TripNotifier<S extends TripState> extends Notifier<S> {
  constructor(
    initial: S,
    protected readonly api: ItineraryApi,
  ) {
    super(initial);
  }

  protected override set(change: Partial<S>) {
    // Its readers notice only what changes, and the same thing may fail again.
    if (change.errorMessage && change.errorMessage === this.state.errorMessage) this.set({});
    super.set({ errorMessage: undefined, ...change });
  }
  /** For what happens beside the user's doings: a message that was just given is still to be read. */
  protected setQuietly(change: Partial<S> | Partial<TripState>) {
    super.set(change as Partial<S>);
  }
  protected changeTrip(change: (trip: TripDetail) => TripDetail) {
    this.setQuietly({ detail: change(this.state.detail) });
  }

  /** Finds the ways of all days, one after the other. They land wherever their stops are by then. */
  protected async loadAllDayRoutes(step: Step) {
    for (const { dayPoiList } of this.state.detail.dayList) {
      const legs = await step(this.api.getLegs(dayPoiList));
      if (legs.length) this.landLegs(legs);
    }
  }
  protected landLegs(legs: readonly LegAnswer[]) {
    this.changeTrip(trip => withTripLegs(trip, legs));
  }

  /** The weather of each day, at its first stop that has a place on the map. */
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
  /** A day can do without its weather: one answer of many that is missing tells nothing of the network. */
  private async weatherAt(place: Position | undefined, date: string | undefined): Promise<TripDayWeather | undefined> {
    if (!place || !isOnEarth(place)) return undefined;
    return attempt('No weather', async () => (await this.api.getWeather(date, place.lat, place.lng)).data);
  }
}

const isComplete = ({ iconDay, tempMin, tempMax }: TripDayWeather) =>
  [iconDay, tempMin, tempMax].every(value => value?.trim());
