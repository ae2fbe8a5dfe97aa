import type { ItineraryPoiSelectArgs, PoiPlaceResult } from '../../../../navigation/route_types';
import { PagedList, pagesIn } from '../../../../services/paged_list';
import { LatestWork } from '../../../../utils/latest_work';
import { Notifier } from '../../../../utils/notifier';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { type StopPlace, stopAt, stopsOf, unplannedDay } from '../../edit/data/stop_changes';
import {
  type ItineraryDestCity,
  type ItineraryDestItem,
  type ItineraryPoiSearchItem,
  type ItineraryPoiSearchQuery,
  toTripPoiItem,
} from '../../trip/data/editor_lists';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import { citiesOf, destinationCatalogueProvider } from './destination_catalogue';
import { openingFor } from './opening';
import { pickerMemoryProvider, type SearchCopy } from './picker_memory';

type Rows = readonly ItineraryPoiSearchItem[];

export interface ItineraryPoiSelectState {
  destPrimary?: ItineraryDestItem;
  /** The city that is searched there; without one it is all of the destination. */
  destSecondary?: ItineraryDestCity;
  /** As typed. */
  keyword: string;
  /** 1 sight, 2 stay, 3 food, 5 other; all without one. */
  filterType?: number;
  /** It was searched for what is chosen and typed now. */
  searched: boolean;
  /** Nobody knows where to search: the user has to choose. */
  mustChooseDest: boolean;

  /** What was found: places, or the cities of the destination. */
  poiList: Rows;
  total: number;
  pageNum: number;
  loading: boolean;
  gettingMore: boolean;
  hasFailed: boolean;
  /** What else is worth a visit around there. The total is -1 until the server was asked. */
  recommendPoiList: Rows;
  recommendTotal: number;
  recommendPageNum: number;
  gettingMoreRecommend: boolean;
  /** How many searches have brought all that they bring at once. */
  arrivals: number;

  /** In the order in which they were picked. */
  selectedList: Rows;
  /** Where places are added; when one is replaced, the day whose route the map shows. */
  dayIndex: number;
  mapView: boolean;
  mapRouteVisible: boolean;
  errorMessage?: string;
}

const noRows = {
  poiList: [],
  total: 0,
  pageNum: 0,
  loading: false,
  gettingMore: false,
  hasFailed: false,
  recommendPoiList: [],
  recommendTotal: -1,
  recommendPageNum: 0,
  gettingMoreRecommend: false,
  selectedList: [],
};
const loadFailed = '加载失败，请稍候重试';

export const isTyped = ({ keyword }: Pick<ItineraryPoiSelectState, 'keyword'>) => keyword.trim() !== '';
/** Nothing is recommended beside what a keyword finds. */
export const recommendedRows = (state: Pick<ItineraryPoiSelectState, 'keyword' | 'recommendPoiList'>) =>
  isTyped(state) ? [] : state.recommendPoiList;
/** Why there is nothing to pick; nothing when there is. */
export function emptinessOf(state: ItineraryPoiSelectState): 'loading' | 'failed' | 'notFound' | undefined {
  if (state.poiList.length || recommendedRows(state).length) return undefined;
  if (state.loading || (state.gettingMoreRecommend && !isTyped(state))) return 'loading';
  return state.hasFailed ? 'failed' : 'notFound';
}
export const showsCities = ({ poiList }: Pick<ItineraryPoiSelectState, 'poiList'>) => poiList.some(row => row.isCity);

const queryOf = (state: ItineraryPoiSelectState): ItineraryPoiSearchQuery => ({
  keyWord: state.keyword.trim(),
  type: state.filterType,
  countryUid: state.destPrimary?.uid ?? '',
  cityUid: state.destSecondary?.uid,
  inChina: state.destPrimary?.china ?? false,
});

const isSameSearch = (a: ItineraryPoiSelectState, b: ItineraryPoiSelectState) =>
  JSON.stringify(queryOf(a)) === JSON.stringify(queryOf(b));

/** A visit of the place picker: what is searched, found and picked for the trip in the editor. */
export class ItineraryPoiSelectNotifier extends Notifier<ItineraryPoiSelectState> {
  /** The stop that gives way to the picked place. */
  readonly replaced?: StopPlace;
  private readonly api = itineraryApiProvider();
  private readonly catalogue = destinationCatalogueProvider();
  private readonly editor = itineraryEditProvider();
  private readonly memory = pickerMemoryProvider();
  private readonly search = new LatestWork();
  /** What the lists were last emptied for; nothing once the user has typed something else. */
  private asked?: ItineraryPoiSelectState;
  private readonly record = {
    read: () => this.state,
    write: (change: Partial<ItineraryPoiSelectState>) => this.set(change),
  };
  private readonly places = new PagedList<ItineraryPoiSearchItem, ItineraryPoiSearchQuery>({
    ...pagesIn(this.record, {
      items: 'poiList',
      total: 'total',
      pageNum: 'pageNum',
      loading: 'loading',
      loadingMore: 'gettingMore',
    }),
    ask: (pageNum, query) => this.whileWanted(this.api.getTripPoiList(query, pageNum)),
  });
  private readonly recommended = new PagedList<ItineraryPoiSearchItem, ItineraryPoiSearchQuery>({
    ...pagesIn(this.record, {
      items: 'recommendPoiList',
      total: 'recommendTotal',
      pageNum: 'recommendPageNum',
      loadingMore: 'gettingMoreRecommend',
    }),
    ask: (pageNum, query) => this.whileWanted(this.api.getTripPoiRecommendList({ ...query, keyWord: '' }, pageNum)),
  });

  constructor(private readonly args: ItineraryPoiSelectArgs) {
    const { mapView, mapRouteVisible } = pickerMemoryProvider();
    const { mode, dayIndex, replacePoiIndex = -1 } = args;
    const nothing = { ...noRows, keyword: '', searched: false, mustChooseDest: false, arrivals: 0 };
    super({ ...nothing, dayIndex, mapView, mapRouteVisible });
    this.memory.dayIndex = dayIndex;
    if (mode === 'replace') this.replaced = { dayIndex, poiIndex: replacePoiIndex };
  }
  override onUnused = () => {
    this.memory.dayIndex = undefined;
  };
  protected override set(change: Partial<ItineraryPoiSelectState>) {
    super.set({ errorMessage: undefined, ...change });
  }

  /** Finds out where to search, and searches there. */
  async open() {
    await this.search.run(async step => {
      await step(this.catalogue.load());
      const { state } = this.catalogue;
      if (!state.destList.length) return;
      const earlier = this.memory.searches.get(this.args.tripUid);
      const opening = openingFor(this.args, earlier, state.destList, dest => citiesOf(state, dest));
      const { search, dest, cityUid } = opening ?? {};
      if (search) this.takeUp(search);
      else if (dest) {
        this.set({ destPrimary: dest, loading: true });
        const cities = cityUid ? await step(this.catalogue.loadCities(dest)) : [];
        this.selectDest(
          dest,
          cities?.find(({ uid }) => uid === cityUid),
        );
      } else this.set({ mustChooseDest: !opening });
    });
  }
  /** Shows an earlier search as it was left; the cities of a destination are listed anew. */
  private takeUp(search: SearchCopy) {
    const { destPrimary, destSecondary, filterType } = search;
    if (destPrimary && !destSecondary) {
      this.set({ filterType });
      return this.selectDest(destPrimary);
    }
    this.clear({ ...search, searched: true, arrivals: this.state.arrivals + 1 });
  }
  private keep() {
    if (!this.editor.state.editMode) return; // the next new trip begins with nothing
    const { destPrimary, destSecondary, keyword, filterType, poiList, total, pageNum } = this.state;
    const { recommendPoiList, recommendTotal, recommendPageNum } = this.state;
    this.memory.searches.set(this.args.tripUid, {
      ...{ destPrimary, destSecondary, keyword, filterType, poiList, total, pageNum },
      ...{ recommendPoiList, recommendTotal, recommendPageNum },
    });
  }

  /** Searches a city; without one it lists the cities of the destination. */
  async selectDest(destPrimary: ItineraryDestItem, destSecondary?: ItineraryDestCity) {
    this.set({ destPrimary, destSecondary, mustChooseDest: false });
    if (destSecondary) return this.getList();
    this.clear({ keyword: '', searched: true, loading: true });
    await this.search.run(async step => {
      const cities = await step(this.catalogue.loadCities(destPrimary));
      const poiList = (cities ?? []).map(city => cityRow(destPrimary, city));
      this.arrive({ poiList, total: poiList.length, loading: false, hasFailed: !cities });
    });
  }
  clearDestSelection() {
    const nothing = { destPrimary: undefined, destSecondary: undefined, keyword: '', searched: false };
    this.clear({ ...nothing, mustChooseDest: false });
  }
  selectType(filterType: number | undefined) {
    this.set({ filterType });
    return this.getList();
  }
  /** Searches nothing while the user types. */
  updateKeyword(keyword: string) {
    // A further page that is under way would be dropped: it is asked for again when the user goes on with the list.
    if (!this.state.loading) for (const list of [this.places, this.recommended]) list.reset();
    this.set({ keyword, searched: false });
    // The answer to what was typed before will not show, and nobody submits an empty field.
    const isAsked = this.asked && isSameSearch(this.asked, this.state);
    if (this.state.loading && !isTyped(this.state) && !isAsked) this.retry();
  }

  async getList() {
    if (!this.state.destPrimary) return this.set({ errorMessage: '目的地不能为空' });
    this.clear({ searched: true });
    await this.search.run(async step => {
      try {
        await step(this.places.load());
      } catch {
        return this.set({ hasFailed: true, errorMessage: loadFailed });
      }
      this.keep();
      if (this.state.total < 50) await step(this.getMoreRecommend());
      this.arrive();
    });
  }
  /** Tries again what has failed. */
  retry() {
    const { destPrimary, destSecondary } = this.state;
    return destPrimary && !destSecondary && !isTyped(this.state) ? this.selectDest(destPrimary) : this.getList();
  }
  private arrive(change: Partial<ItineraryPoiSelectState> = {}) {
    this.set({ ...change, arrivals: this.state.arrivals + 1 });
    this.keep();
  }
  async getMore() {
    const { loading, gettingMore, poiList, total } = this.state;
    if (loading || gettingMore || showsCities(this.state)) return;
    if (poiList.length < total) await this.loadNext(this.places);
    else await this.getMoreRecommend();
  }
  private async getMoreRecommend() {
    const { destPrimary, loading, gettingMore } = this.state;
    if (destPrimary && !loading && !gettingMore && !isTyped(this.state)) await this.loadNext(this.recommended);
  }
  private async loadNext(list: Pick<typeof this.places, 'next'>) {
    try {
      if (await list.next()) this.keep();
    } catch {
      this.set({ errorMessage: loadFailed });
    }
  }
  /** Empties the lists for another search, or for one that is known already. */
  private clear(change: Partial<ItineraryPoiSelectState>) {
    this.search.end();
    for (const list of [this.places, this.recommended]) list.reset(queryOf({ ...this.state, ...change }));
    this.set({ ...noRows, ...change });
    this.asked = this.state;
  }
  /** Gives up the search when the user has typed something else meanwhile: they wait for the next one. */
  private async whileWanted<T>(answer: Promise<T>): Promise<T> {
    const { asked, state } = this;
    await Promise.allSettled([answer]);
    if (asked === this.asked && !isSameSearch(state, this.state)) {
      const { loading } = this.state;
      this.search.end();
      for (const list of [this.places, this.recommended]) list.reset();
      this.set({ loading });
      this.asked = undefined;
    }
    return answer;
  }

  toggleViewMode() {
    this.memory.mapView = !this.state.mapView;
    this.set({ mapView: this.memory.mapView });
  }
  toggleMapRouteVisible() {
    if (this.state.dayIndex !== unplannedDay) this.showRoute(!this.state.mapRouteVisible);
  }
  setDayIndex(dayIndex: number) {
    this.memory.dayIndex = dayIndex;
    this.set({ dayIndex });
    if (dayIndex === unplannedDay) this.showRoute(false);
  }
  private showRoute(mapRouteVisible: boolean) {
    this.memory.mapRouteVisible = mapRouteVisible;
    this.set({ mapRouteVisible });
  }

  toggleSelection(row: ItineraryPoiSearchItem) {
    const { selectedList } = this.state;
    const others = selectedList.filter(other => other !== row);
    const isPicked = others.length < selectedList.length;
    if (this.replaced) this.set({ selectedList: isPicked ? [] : [row] });
    else this.set({ selectedList: isPicked ? others : [...selectedList, row] });
  }
  /** Puts the places into the trip. Answers where the first one stands; nothing when there is no way, as the message says. */
  applySelection(rows: Rows = this.state.selectedList): PoiPlaceResult | undefined {
    const stops = rows.filter(row => !row.isCity).map(toTripPoiItem);
    const [first] = stops;
    if (!first) return this.refuse(this.replaced ? '未选择素材' : '请先选择地点');
    const place = this.replaced ?? this.endOfDay();
    if (!place) return this.refuse('添加位置无效');
    if (!this.replaced) this.editor.addPois(place.dayIndex, stops);
    else if (stopAt(this.editor.state.detail, place)) this.editor.replacePoi(place, first);
    else return this.refuse('替换位置无效');
    return place;
  }
  private refuse(errorMessage: string) {
    this.set({ errorMessage });
    return undefined;
  }
  private endOfDay(): StopPlace | undefined {
    const { dayIndex } = this.state;
    const stops = stopsOf(this.editor.state.detail, dayIndex);
    return stops && { dayIndex, poiIndex: stops.length };
  }
}

/** How a city is listed among the places. */
const cityRow = (dest: ItineraryDestItem, city: ItineraryDestCity): ItineraryPoiSearchItem => ({
  ...city,
  isCity: true,
  cityUid: city.uid,
  cityName: city.cnName,
  cityEnName: city.enName,
  countryName: dest.cnName,
  countryUid: dest.uid,
});
