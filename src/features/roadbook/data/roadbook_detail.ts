import { isLoginRefused, refusalIn } from '../../../network/api_exception';
import { type ApiResponse, offlineCode } from '../../../network/api_response';
import type { CopiedState } from '../../../services/copied_data';
import { dayText, parseDay, presentDayIndex, weekdayText } from '../../../utils/calendar_day';
import { LatestWork, type Step } from '../../../utils/latest_work';
import { isOnEarth } from '../../../utils/map_point';
import { type Loadable, Notifier, provider } from '../../../utils/notifier';
import { attempt } from '../../../utils/promises';
import { StorageUtil } from '../../../utils/storage_util';
import { onUserGone } from '../../auth/data/user_session';
import { type BookkeepingApi, bookkeepingApiProvider } from '../../itinerary/expense_book/data/bookkeeping_api';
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
  /** Of the roadbook itself; its weather, map and expenses follow. "refused": the server wants a login. */
  readonly status: Loadable<never>['status'] | 'refused';
  readonly errorMessage?: string;
  /** Which roadbook the state is about. */
  readonly bookUid: string;
  /** With an empty uid until it is loaded. */
  readonly detail: RoadbookDetail;
  readonly mapData?: ItineraryMapData;
  readonly isMapLoading: boolean;
  /** Cities whose page was opened from the roadbook, in that order. */
  readonly cityBrowsingHistory: readonly string[];
  /** The user is on the way: the roadbook opens at the present day. */
  readonly travelModeEnabled: boolean;
}
const noRoadbook: RoadbookDetailState = {
  status: 'loading',
  isNetworkPoor: false,
  errorMessage: undefined,
  bookUid: '',
  detail: emptyRoadbook,
  mapData: undefined,
  isMapLoading: false,
  cityBrowsingHistory: [],
  travelModeEnabled: false,
};

const travelModeKey = (bookUid: string) => `roadbook_auto_jump_to_today_${bookUid}`;
const citiesKey = (bookUid: string) => `roadbook_city_browsing_history_${bookUid}`;

/** Holds the roadbook that the user reads; pages that lie above each other take turns with it. */
export class RoadbookDetailNotifier extends Notifier<RoadbookDetailState> {
  private readonly load = new LatestWork();

  constructor(
    private readonly api: Pick<
      RoadbookDetailApi,
      'getBookDetail' | 'readCachedBookDetail' | 'getMapOverview' | 'getWeather'
    >,
    private readonly books: Pick<BookkeepingApi, 'getBookkeepingPreview'>,
  ) {
    super(noRoadbook);
    onUserGone(() => this.forget());
  }
  /** Another user may not read it: a page that shows again asks for it anew. */
  private forget() {
    this.load.end();
    this.set(noRoadbook);
  }

  /** Loads the roadbook, which stays on the screen meanwhile, and then what belongs to it. Never fails. */
  async init(bookUid: string) {
    if (!bookUid) return this.set({ errorMessage: '路书信息缺失' });
    if (this.state.status === 'loading' && this.state.bookUid === bookUid) return;
    await this.load.run(async step => {
      const isShown = this.state.bookUid === bookUid && this.state.detail.bookUid !== '';
      this.set({
        ...(!isShown && noRoadbook),
        bookUid,
        status: 'loading',
        isNetworkPoor: false,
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
          const shown = isShown ? {} : { ...noRoadbook, bookUid };
          return this.set({ ...shown, status: 'refused', errorMessage: '登录已过期，请重新登录' });
        }
        console.debug(`The roadbook was not loaded: ${error}`);
        const copy = (await step(this.api.readCachedBookDetail(bookUid))) ?? this.state.detail;
        if (!copy.bookUid) return this.set({ status: 'failed', errorMessage: refusalIn(error) });
        this.show(copy, { status: 'loaded', isNetworkPoor: true });
      }
      this.loadMap(step);
      if (this.state.isNetworkPoor) return;
      this.loadOverviewWeather(step);
      this.refreshBookkeepingPreview();
    });
  }
  /** Puts back what a page showed before another roadbook took its place. The page loads it again then. */
  resume(state: RoadbookDetailState) {
    this.load.end();
    const status = state.status === 'loading' ? 'failed' : state.status; // its answer was given up
    this.set({ ...state, status, isMapLoading: false });
  }

  private show(book: RoadbookDetail, shown: Pick<RoadbookDetailState, 'status' | 'isNetworkPoor'>) {
    const { bookUid, detail: before } = this.state;
    const { bookkeepingPreview = before.bookkeepingPreview } = book; // stands until it comes anew
    const detail = { ...withDates(book), bookkeepingPreview };
    this.set({
      ...shown,
      detail,
      isMapLoading: true,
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
      const mapData = answer?.data.dayList.length ? buildRoadbookMapData(answer.data) : this.state.mapData;
      this.set({ isMapLoading: false, mapData });
    };
    const onSlow = (copy: { data: RoadbookMapOverview }) => step(copy).then(show);
    show(await step(attempt('The map did not come', () => this.api.getMapOverview(bookUid, { onSlow }))));
  }

  /** Each day shows the weather of its first city. */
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
  /** Brings the weather of a day's cities up to date, one after the other. */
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
  /** What is known of the weather, without what is missing. */
  private async weatherOf({ lat, lng }: Position, date: string): Promise<Partial<RoadbookWeatherResponse> | undefined> {
    const answer = await attempt('The weather did not come', () => this.api.getWeather(lat, lng, date));
    return answer && Object.fromEntries(Object.entries(answer.data).filter(([, value]) => value !== undefined));
  }

  /** Called when the expense book closes, too. */
  async refreshBookkeepingPreview() {
    const { bookUid } = this.state;
    if (!bookUid) return;
    const ask = () => this.books.getBookkeepingPreview('book', bookUid);
    await this.load.join(async step => {
      const answer = await step(attempt('Expense preview did not come', ask));
      if (answer) this.changeDetail(() => ({ bookkeepingPreview: answer.data }));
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

  /** Answers the index of the present day when the page shall go there. */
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
/** The days follow each other from the first one, whatever dates the server gave them. */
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
