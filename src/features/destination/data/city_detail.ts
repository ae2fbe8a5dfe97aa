import { isLikelyNetworkError } from '../../../network/network_error_util';
import { PagedList, type Pages } from '../../../services/paged_list';
import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import { placeType } from '../../poi/data/place_types';
import type { DestinationCityDetail, DestinationCityExplain, DestinationCityPoi } from './city_models';
import { type DestinationApi, destinationApiProvider } from './destination_api';
import type { DestinationItinerary } from './destination_models';

/** The tabs that a city's page can have, in their order. */
const cityTabs = [
  { type: placeType.sight, label: '景点', count: 'scenicCount' },
  { type: placeType.stay, label: '住宿', count: 'hotelCount' },
  { type: placeType.food, label: '美食', count: 'restaurantCount' },
  { type: placeType.other, label: '其他', count: 'placeCount' },
  { type: -1, label: '讲解', count: 'explainCount' },
  { type: -2, label: '路书', count: 'bookCount' },
] as const;

export const isPlaceType = (type: number) => type > 0;
export const tabsOf = (city: DestinationCityDetail) => cityTabs.filter(({ count }) => city[count] > 0);

export interface CityList<T> extends Pages<T> {
  readonly errorMessage?: string;
}

/** One list of a city, loaded page by page. Each tab has its own list, so answers cannot end up in the wrong tab. */
export class CityListNotifier<T> extends Notifier<CityList<T>> {
  private readonly pages: PagedList<T>;

  constructor(
    ask: (pageNum: number) => Promise<{ data: readonly T[]; total?: number; code?: number }>,
    keyOf: (item: T) => string,
    private readonly failure: string,
  ) {
    super({ items: [], total: -1, pageNum: 0, loading: false, loadingMore: false });
    this.pages = new PagedList<T>({ read: () => this.state, write: change => this.set(change), keyOf, ask });
  }

  get isComplete() {
    return this.state.total >= 0 && this.state.items.length >= this.state.total;
  }
  /** Loads the first page. The old items stay until then. */
  open() {
    return this.tell(() => this.pages.renew());
  }
  next() {
    return this.tell(() => this.pages.next());
  }

  private async tell(work: () => Promise<true | undefined>) {
    this.set({ errorMessage: undefined });
    try {
      await work();
    } catch {
      this.set({ errorMessage: this.failure });
    }
  }
}

interface DestinationCityDetailState {
  /** "offline": the city cannot be loaded because there is no network. */
  readonly status: 'loading' | 'loaded' | 'failed' | 'offline';
  readonly error?: unknown;
  readonly detail?: DestinationCityDetail;
  readonly currentType: number;
}

const placesInPage = 500;

/** A city with a list for each of its tabs. */
export class DestinationCityDetailNotifier extends Notifier<DestinationCityDetailState> {
  private readonly latest = new LatestWork();
  private readonly places = new Map<number, CityListNotifier<DestinationCityPoi>>();
  private readonly nearby = new Map<number, CityListNotifier<DestinationCityPoi>>();
  private cityUid = '';

  readonly trips = new CityListNotifier<DestinationItinerary>(
    pageNum => this.api.getCityTripList({ cityUid: this.cityUid, pageNum, pageSize: placesInPage }),
    ({ tripUid }) => tripUid,
    '加载城市路书失败',
  );
  /** All explanations come in one page. */
  readonly explains = new CityListNotifier<DestinationCityExplain>(
    async () => {
      const { code, data } = await this.api.getCityExplain(this.cityUid);
      return { code, data };
    },
    ({ uid }) => uid,
    '加载语音讲解失败',
  );

  constructor(private readonly api: DestinationApi) {
    super({ status: 'loading', currentType: 1 });
  }

  /** The places of this type in the city. */
  placesOf(type: number) {
    return listOf(this.places, type, () => {
      const ask = (pageNum: number) =>
        this.api.getCityPoiInfo({ cityUid: this.cityUid, pageNum, pageSize: placesInPage, type });
      return new CityListNotifier(ask, uidOf, '加载城市素材失败');
    });
  }
  /** The places of this type near the city. */
  nearbyOf(type: number) {
    return listOf(this.nearby, type, () => {
      const ask = async (pageNum: number) => {
        const query = { cityUid: this.cityUid, pageNum, pageSize: 100, type };
        const answer = await this.api.getRecommendPoiList(query);
        return { ...answer, total: answer.total ?? -1 };
      };
      return new CityListNotifier(ask, uidOf, '加载推荐素材失败');
    });
  }

  /** Loads the city and opens the tab of this type. If that is empty, it opens the first tab with content. */
  async init(cityUid: string, type?: number) {
    if (!cityUid) return;
    this.cityUid = cityUid;
    const { detail: shown } = this.state;
    if (!shown) this.set({ status: 'loading' });
    await this.latest.run(async step => {
      try {
        const { data: detail } = await step(this.api.getCityDetail(cityUid));
        if (!detail.cityUid) throw new Error('The answer holds no city');
        this.set({ status: 'loaded', detail, currentType: type ?? tabsOf(detail)[0]?.type ?? 1 });
      } catch (error) {
        return this.set({ status: !shown && isLikelyNetworkError(error) ? 'offline' : 'failed', error });
      }
      await this.openList();
    });
  }
  async changeType(currentType: number) {
    if (currentType === this.state.currentType) return;
    this.set({ currentType });
    await this.openList();
  }

  /** Loads the next page of the tab. After the city's own places come those nearby. */
  async getMore() {
    const { currentType: type } = this.state;
    if (type === -2) return this.trips.next();
    if (!isPlaceType(type)) return;
    const places = this.placesOf(type);
    if (places.isComplete) await this.nearbyOf(type).next();
    else await places.next();
  }

  /** Loads or updates the list of the open tab. */
  async openList() {
    const { currentType: type } = this.state;
    if (type === -1) return this.explains.open();
    if (type === -2) return this.trips.open();
    const places = this.placesOf(type);
    await places.open();
    if (places.isComplete && places.state.total < placesInPage) await this.nearbyOf(type).open();
  }
}

const uidOf = ({ poiUid }: DestinationCityPoi) => poiUid;

function listOf<T>(lists: Map<number, T>, type: number, create: () => T): T {
  const known = lists.get(type) ?? create();
  lists.set(type, known);
  return known;
}

/** One per open page, because several cities can be open above each other. The key is the id of the page's entry. */
export const destinationCityDetailProvider = family(
  (_page: number) => new DestinationCityDetailNotifier(destinationApiProvider()),
  'drop',
);
