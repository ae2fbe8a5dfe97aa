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
  /** The city to search in. Without a city the whole destination is searched. */
  destSecondary?: ItineraryDestCity;
  /** As typed. */
  keyword: string;
  /** 1 sight, 2 stay, 3 food, 5 other. Without a type all places are shown. */
  filterType?: number;
  /** The lists belong to the present choice and keyword. */
  searched: boolean;
  /** It is unknown where to search, so the user must choose. */
  mustChooseDest: boolean;

  /** What was found: places, or the cities of the destination. */
  poiList: Rows;
  total: number;
  pageNum: number;
  loading: boolean;
  gettingMore: boolean;
  hasFailed: boolean;
  /** Why the search has failed. */
  error?: unknown;
  /** Recommended places nearby. The total is -1 until the server was asked. */
  recommendPoiList: Rows;
  recommendTotal: number;
  recommendPageNum: number;
  gettingMoreRecommend: boolean;
  /** Counts the searches whose first results are complete. */
  arrivals: number;

  /** In the order in which they were picked. */
  selectedList: Rows;
  /** The day that places are added to. If a stop is replaced: the day whose route the map shows. */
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
/** With a keyword nothing is recommended. */
export const recommendedRows = (state: Pick<ItineraryPoiSelectState, 'keyword' | 'recommendPoiList'>) =>
  isTyped(state) ? [] : state.recommendPoiList;
/** Why the list is empty. `undefined` if it is not. */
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

/** The place picker for the trip in the editor: the search, its results and the picked places. */
export class ItineraryPoiSelectNotifier extends Notifier<ItineraryPoiSelectState> {
  /** The stop that the picked place will replace. */
  readonly replaced?: StopPlace;
  private readonly api = itineraryApiProvider();
  private readonly catalogue = destinationCatalogueProvider();
  private readonly editor = itineraryEditProvider();
  private readonly memory = pickerMemoryProvider();
  private readonly search = new LatestWork();
  /** The search that the lists belong to. Missing if the user has typed another keyword since. */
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

  /** Finds out where to search, and starts there. */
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
        const { keyword } = this.state; // typed while the destinations were loading
        this.selectDest(
          dest,
          cities?.find(({ uid }) => uid === cityUid),
        );
        if (keyword !== this.state.keyword) this.updateKeyword(keyword);
      } else this.set({ mustChooseDest: !opening });
    });
  }
  /** Restores an earlier search. The cities of a destination are listed again. */
  private takeUp(search: SearchCopy) {
    const { destPrimary, destSecondary, filterType } = search;
    if (destPrimary && !destSecondary) {
      this.set({ filterType });
      return this.selectDest(destPrimary);
    }
    this.clear({ ...search, searched: true, arrivals: this.state.arrivals + 1 });
  }
  private keep() {
    if (!this.editor.state.editMode) return; // the search must not be kept for the next new trip
    const { destPrimary, destSecondary, keyword, filterType, poiList, total, pageNum } = this.state;
    const { recommendPoiList, recommendTotal, recommendPageNum } = this.state;
    this.memory.searches.set(this.args.tripUid, {
      ...{ destPrimary, destSecondary, keyword, filterType, poiList, total, pageNum },
      ...{ recommendPoiList, recommendTotal, recommendPageNum },
    });
  }

  /** Searches in a city. Without a city it lists the cities of the destination. */
  async selectDest(destPrimary: ItineraryDestItem, destSecondary?: ItineraryDestCity) {
    this.set({ destPrimary, destSecondary, mustChooseDest: false });
    if (destSecondary) return this.getList();
    this.clear({ keyword: '', searched: true, loading: true });
    await this.search.run(async step => {
      const cities = await step(this.catalogue.loadCities(destPrimary));
      const poiList = (cities ?? []).map(city => cityRow(destPrimary, city));
      const { error } = this.catalogue.state.cities.get(destPrimary.uid) ?? {};
      this.arrive({ poiList, total: poiList.length, loading: false, hasFailed: !cities, error });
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
  /** Takes the typed keyword. The search starts only when the user submits it. */
  updateKeyword(keyword: string) {
    // Ends the loading of further pages, because their results would be dropped. They are loaded again when needed.
    if (!this.state.loading) for (const list of [this.places, this.recommended]) list.reset();
    this.set({ keyword, searched: false });
    const { asked, state } = this;
    if (isTyped(state) || !state.destPrimary || (asked && isSameSearch(asked, state))) return;
    // An empty keyword is never submitted. So its search starts here if the one before is outdated or was given up.
    if (state.loading || (!asked && !state.poiList.length)) this.retry();
  }

  async getList() {
    if (!this.state.destPrimary) return this.set({ errorMessage: '目的地不能为空' });
    this.clear({ searched: true });
    await this.search.run(async step => {
      try {
        await step(this.places.load());
      } catch (error) {
        return this.set({ hasFailed: true, error, errorMessage: loadFailed });
      }
      this.keep();
      if (this.state.total < 50) await step(this.getMoreRecommend());
      this.arrive();
    });
  }
  /** Repeats what has failed. */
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
  /** Empties the lists for a new search or a restored one. */
  private clear(change: Partial<ItineraryPoiSelectState>) {
    this.search.end();
    for (const list of [this.places, this.recommended]) list.reset(queryOf({ ...this.state, ...change }));
    this.set({ ...noRows, ...change });
    this.asked = this.state;
  }
  /** Ends the search if the user has typed another keyword meanwhile. */
  private async whileWanted<T>(answer: Promise<T>): Promise<T> {
    const { asked, state } = this;
    await Promise.allSettled([answer]);
    if (asked === this.asked && !isSameSearch(state, this.state)) {
      this.search.end();
      for (const list of [this.places, this.recommended]) list.reset();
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
  /** Adds the picked places to the trip. Returns the position of the first, or nothing (and a message) on failure. */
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

/** A city as a row in the list of places. */
const cityRow = (dest: ItineraryDestItem, city: ItineraryDestCity): ItineraryPoiSearchItem => ({
  ...city,
  isCity: true,
  cityUid: city.uid,
  cityName: city.cnName,
  cityEnName: city.enName,
  countryName: dest.cnName,
  countryUid: dest.uid,
});
