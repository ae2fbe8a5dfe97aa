import { isLoginRefused } from '../../../network/api_exception';
import { type ApiResponse, offlineCode } from '../../../network/api_response';
import type { CopiedState } from '../../../services/copied_data';
import { dayText, parseDay, presentDayIndex, weekdayText } from '../../../utils/calendar_day';
import { LatestWork, type Step } from '../../../utils/latest_work';
import { isOnEarth } from '../../../utils/map_point';
import { cancelled, type Loadable, Notifier, provider } from '../../../utils/notifier';
import { attempt } from '../../../utils/promises';
import { StorageUtil } from '../../../utils/storage_util';
import { onUserGone } from '../../auth/data/user_session';
import {
  type BookkeepingApi,
  bookkeepingApiProvider,
  changedLate,
} from '../../itinerary/expense_book/data/bookkeeping_api';
import type { ItineraryMapData } from '../../itinerary/trip/data/trip_map';
import { type RoadbookDetailApi, roadbookDetailApiProvider } from './roadbook_detail_api';
import { buildRoadbookMapData } from './roadbook_map';
import {
  emptyRoadbook,
  type RoadbookDetail,
  type RoadbookMapOverview,
  type RoadbookWeatherItem,
  type RoadbookWeatherResponse,
} from './roadbook_models';

export interface RoadbookDetailState extends CopiedState {
  /** The status of the roadbook; its weather, map and expenses load later. "refused": the server asks for a login. */
  readonly status: Loadable<never>['status'] | 'refused';
  readonly errorMessage?: string;
  /** Why the roadbook did not come. */
  readonly error?: unknown;
  /** The uid of the roadbook that this state belongs to. */
  readonly bookUid: string;
  /** Its uid is empty until the roadbook is loaded. */
  readonly detail: RoadbookDetail;
  readonly map: Loadable<ItineraryMapData>;
  /** The cities whose pages were opened from the roadbook, in that order. */
  readonly cityBrowsingHistory: readonly string[];
  /** The user is travelling now. The roadbook opens at today's day. */
  readonly travelModeEnabled: boolean;
}
const noRoadbook: RoadbookDetailState = {
  status: 'loading',
  isNetworkPoor: false,
  errorMessage: undefined,
  error: undefined,
  bookUid: '',
  detail: emptyRoadbook,
  map: { status: 'loading' },
  cityBrowsingHistory: [],
  travelModeEnabled: false,
};

const travelModeKey = (bookUid: string) => `roadbook_auto_jump_to_today_${bookUid}`;
const citiesKey = (bookUid: string) => `roadbook_city_browsing_history_${bookUid}`;

/** The roadbook that the user reads. If several roadbook pages are open, they take turns with this notifier. */
export class RoadbookDetailNotifier extends Notifier<RoadbookDetailState> {
  private readonly load = new LatestWork();
  private readonly previews = new LatestWork();

  constructor(
    private readonly api: Pick<
      RoadbookDetailApi,
      'getBookDetail' | 'readCachedBookDetail' | 'getMapOverview' | 'getWeather'
    >,
    private readonly books: Pick<BookkeepingApi, 'getBookkeepingPreview'>,
  ) {
    super(noRoadbook);
    onUserGone(() => this.forget());
    changedLate().listen(uid => uid === this.state.bookUid && this.refreshBookkeepingPreview());
  }
  /** Another user may not be allowed to read the roadbook. A page that shows it will load it again. */
  private forget() {
    this.load.end();
    this.set(noRoadbook);
  }

  /** Loads the roadbook and then its supplements. The old version stays until then. Never rejects. */
  async init(bookUid: string) {
    if (!bookUid) return this.set({ errorMessage: '路书信息缺失' });
    if (this.state.status === 'loading' && this.state.bookUid === bookUid) return;
    await this.load.run(async step => {
      const isShown = this.state.bookUid === bookUid && this.state.detail.bookUid !== '';
      this.set({
        ...(!isShown && noRoadbook),
        bookUid,
        status: 'loading',
        errorMessage: undefined,
        travelModeEnabled: StorageUtil.getBool(travelModeKey(bookUid)) ?? false,
      });
      try {
        const onSlow = async (copy: ApiResponse<RoadbookDetail>) => {
          const { data } = await step(copy);
          if (isShown || !data.bookUid) return;
          this.show(data, { status: 'loading', isNetworkPoor: true });
          this.loadMap(step);
        };
        const { code, data } = await step(this.api.getBookDetail(bookUid, { onSlow }));
        if (!data.bookUid) throw new Error('The answer holds no roadbook');
        this.show(data, { status: 'loaded', isNetworkPoor: code === offlineCode });
      } catch (error) {
        if (isLoginRefused(error)) {
          const shown = isShown ? { isNetworkPoor: false } : { ...noRoadbook, bookUid };
          return this.set({ ...shown, status: 'refused', errorMessage: '登录已过期，请重新登录' });
        }
        console.debug(`The roadbook was not loaded: ${error}`);
        const copy = (await step(this.api.readCachedBookDetail(bookUid))) ?? this.state.detail;
        if (!copy.bookUid) return this.set({ status: 'failed', error });
        this.show(copy, { status: 'loaded', isNetworkPoor: true });
      }
      this.loadMap(step);
      if (this.state.isNetworkPoor) return;
      this.loadOverviewWeather(step);
      this.refreshBookkeepingPreview();
    });
  }
  /** Restores what a page showed before another roadbook took its place. The page then loads its roadbook again. */
  resume(state: RoadbookDetailState) {
    this.load.end();
    this.set({ ...cancelled(state), map: cancelled(state.map) });
  }

  private show(book: RoadbookDetail, shown: Pick<RoadbookDetailState, 'status' | 'isNetworkPoor'>) {
    const { bookUid, detail: before } = this.state;
    const { bookkeepingPreview = before.bookkeepingPreview } = book; // the old one stays until the new one is loaded
    const detail = { ...withDates(book), bookkeepingPreview };
    this.set({
      ...shown,
      detail,
      map: { ...this.state.map, status: 'loading' },
      cityBrowsingHistory: StorageUtil.getStringList(citiesKey(bookUid)) ?? [],
    });
  }
  private changeDetail(change: (detail: RoadbookDetail) => Partial<RoadbookDetail>) {
    const { detail } = this.state;
    this.set({ detail: { ...detail, ...change(detail) } });
  }

  private async loadMap(step: Step) {
    const { bookUid } = this.state;
    const show = (answer: { data: RoadbookMapOverview } | undefined) => {
      const value = answer?.data.dayList.length ? buildRoadbookMapData(answer.data) : this.state.map.value;
      this.set({ map: { status: answer ? 'loaded' : 'failed', value } });
    };
    const onSlow = (copy: { data: RoadbookMapOverview }) => step(copy).then(show);
    show(await step(attempt('The map did not come', () => this.api.getMapOverview(bookUid, { onSlow }))));
  }

  /** Loads the weather of each day's first city. */
  private async loadOverviewWeather(step: Step) {
    const { overviewDayList, dayInfoList } = this.state.detail;
    for (const [index, { dayDate, cityWeatherList }] of dayInfoList.slice(0, overviewDayList.length).entries()) {
      const city = cityWeatherList.find(isOnEarth);
      const weather = city && (await step(this.weatherOf(city, dayDate)));
      if (weather)
        this.changeDetail(detail => ({
          overviewDayList: detail.overviewDayList.map((day, i) => (i === index ? { ...day, ...weather } : day)),
        }));
    }
  }
  /** Updates the weather of a day's cities, one after the other. */
  async refreshDayWeather(dayIndex: number) {
    const day = this.state.detail.dayInfoList[dayIndex];
    if (!day?.cityWeatherList.length) return;
    await this.load.join(async step => {
      const cityWeatherList: RoadbookWeatherItem[] = [];
      for (const city of day.cityWeatherList) {
        const weather = isOnEarth(city) ? await step(this.weatherOf(city, day.dayDate)) : undefined;
        cityWeatherList.push(weather?.iconDay ? { ...city, ...weather } : city);
      }
      this.changeDetail(({ dayInfoList }) => ({
        dayInfoList: dayInfoList.map((each, i) => (i === dayIndex ? { ...each, cityWeatherList } : each)),
      }));
    });
  }
  /** The known parts of the weather. */
  private async weatherOf({ lat, lng }: Position, date: string): Promise<Partial<RoadbookWeatherResponse> | undefined> {
    const answer = await attempt('The weather did not come', () => this.api.getWeather(lat, lng, date));
    return answer && Object.fromEntries(Object.entries(answer.data).filter(([, value]) => value !== undefined));
  }

  /** Also called after the expense book was closed. */
  async refreshBookkeepingPreview() {
    const { bookUid } = this.state;
    if (!bookUid) return;
    const ask = () => this.books.getBookkeepingPreview('book', bookUid);
    await this.previews.run(async step => {
      const answer = await step(attempt('Expense preview did not come', ask));
      if (answer && this.state.bookUid === bookUid) this.changeDetail(() => ({ bookkeepingPreview: answer.data }));
    });
  }

  async markCityBrowsed(cityId: string) {
    const { bookUid, cityBrowsingHistory } = this.state;
    const id = cityId.trim();
    if (!id || cityBrowsingHistory.includes(id)) return;
    const cities = [...cityBrowsingHistory, id];
    this.set({ cityBrowsingHistory: cities });
    await StorageUtil.setStringList(citiesKey(bookUid), cities);
  }

  /** Returns the index of today's day if the page must open it. */
  setTravelModeEnabled(travelModeEnabled: boolean): number | undefined {
    const { bookUid, detail } = this.state;
    if (!bookUid) return undefined;
    StorageUtil.setBool(travelModeKey(bookUid), travelModeEnabled);
    this.set({ travelModeEnabled });
    return travelModeEnabled ? presentDayIndex(detail.dayInfoList) : undefined;
  }
}

interface Position {
  lat: number;
  lng: number;
}
/** Gives the days consecutive dates from the first one on. The server's dates may be wrong. */
function withDates(book: RoadbookDetail): RoadbookDetail {
  const start = parseDay(book.startDate);
  if (start === undefined) return book;
  const dated = <D>(day: D, i: number) => ({ ...day, dayDate: dayText(start + i), dayWeek: weekdayText(start + i) });
  return {
    ...book,
    overviewDayList: book.overviewDayList.map(dated),
    dayInfoList: book.dayInfoList.map(dated),
  };
}

export const roadbookDetailProvider = provider(
  () => new RoadbookDetailNotifier(roadbookDetailApiProvider(), bookkeepingApiProvider()),
);
