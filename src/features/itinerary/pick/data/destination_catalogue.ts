import { type Loadable, Notifier, provider } from '../../../../utils/notifier';
import { oneAtATime } from '../../../../utils/promises';
import type { ItineraryDestCity, ItineraryDestItem } from '../../trip/data/editor_lists';
import { type ItineraryApi, itineraryApiProvider } from '../../trip/data/itinerary_api';

type Cities = readonly ItineraryDestCity[];

interface CatalogueState {
  /** Destinations in China come first. Empty until they are loaded. */
  destList: readonly ItineraryDestItem[];
  status: 'loading' | 'loaded' | 'failed';
  error?: unknown;
  /** The keys are the uids of the destinations. */
  cities: ReadonlyMap<string, Loadable<Cities>>;
  errorMessage?: string;
}

export const destinationsFailed = '目的地加载失败，请稍候重试';

/** The destinations and cities in which places can be picked. Each is loaded only once while the app runs. */
export class DestinationCatalogue extends Notifier<CatalogueState> {
  private readonly cityLoads = new Map<string, Promise<Cities | undefined>>();

  constructor(private readonly api: Pick<ItineraryApi, 'getTripEditCountryListV1' | 'getTripEditCityList'>) {
    super({ destList: [], status: 'loading', cities: new Map() });
  }
  protected override set(change: Partial<CatalogueState>) {
    super.set({ errorMessage: undefined, ...change });
  }

  readonly load = oneAtATime(() => this.loadDestinations());
  private async loadDestinations() {
    if (this.state.destList.length) return;
    this.set({ status: 'loading' });
    try {
      const regions = (['cn', 'overseas'] as const).map(region => this.api.getTripEditCountryListV1(region));
      this.set({ destList: (await Promise.all(regions)).flatMap(({ data }) => data), status: 'loaded' });
    } catch (error) {
      this.set({ status: 'failed', error, errorMessage: destinationsFailed });
    }
  }

  /** The city and its destination, if they are loaded. */
  findCity(cityUid: string) {
    const { destList } = this.state;
    const dest = destList.find(dest => citiesOf(this.state, dest).some(({ uid }) => uid && uid === cityUid));
    const city = dest && citiesOf(this.state, dest).find(({ uid }) => uid === cityUid);
    return dest && city && { dest, city };
  }

  /** Returns the cities of a destination, or nothing if they cannot be loaded. */
  async loadCities({ uid, cityInfo }: ItineraryDestItem): Promise<Cities | undefined> {
    if (cityInfo.length || !uid) return cityInfo;
    const known = this.cityLoads.get(uid);
    if (known) return known;
    const load = this.askForCities(uid);
    this.cityLoads.set(uid, load);
    return load;
  }
  private async askForCities(uid: string) {
    const file = (cities: Loadable<Cities>, errorMessage?: string) =>
      this.set({ cities: new Map(this.state.cities).set(uid, cities), errorMessage });
    file({ status: 'loading' });
    try {
      const { data: value } = await this.api.getTripEditCityList(uid);
      file({ status: 'loaded', value });
      return value;
    } catch (error) {
      this.cityLoads.delete(uid);
      file({ status: 'failed', error }, '城市加载失败，请稍候重试');
      return undefined;
    }
  }
}

/** The known cities of a destination. Some destinations contain their cities, others are asked for them. */
export const citiesOf = ({ cities }: Pick<CatalogueState, 'cities'>, { uid, cityInfo }: ItineraryDestItem) =>
  cityInfo.length ? cityInfo : (cities.get(uid)?.value ?? []);

export const destinationCatalogueProvider = provider(() => new DestinationCatalogue(itineraryApiProvider()));
