import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { storeLogin } from '../../../services/stored_login';
import { answer, later, offline } from '../../../testing/answers';
import { freshDevice } from '../../../testing/device';
import type { JsonObject } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { BookkeepingPreview } from '../../itinerary/expense_book/data/bookkeeping_models';
import { RoadbookDetailNotifier } from './roadbook_detail';
import { RoadbookDetail, RoadbookMapOverview, RoadbookWeatherResponse } from './roadbook_models';

const city = { cnName: '维克', lat: 63.4, lng: -19 };
const book = (bookUid: string, more: JsonObject = {}) =>
  RoadbookDetail.fromJson({
    bookUid,
    startDate: '2027-03-27',
    overviewDayList: [{}, {}, {}],
    dayInfoList: [{ cityWeatherList: [city] }, { cityWeatherList: [{ cnName: '无处' }, city] }, {}],
    ...more,
  });
const api = {
  getBookDetail: vi.fn(async (uid: string) => answer(book(uid))),
  readCachedBookDetail: vi.fn(async (): Promise<RoadbookDetail | undefined> => undefined),
  getMapOverview: vi.fn(async () => answer(RoadbookMapOverview.fromJson({ dayList: [{}] }))),
  getWeather: vi.fn(async () => answer(RoadbookWeatherResponse.fromJson({ iconDay: '100', tempMin: 2 }))),
};
const books = { getBookkeepingPreview: vi.fn(offline) };
let notifier: RoadbookDetailNotifier;
const settled = () => vi.waitFor(() => expect(notifier.state.map.status).not.toBe('loading'));

beforeEach(async () => {
  vi.clearAllMocks();
  vi.useFakeTimers({ now: new Date(2027, 2, 29, 12), toFake: ['Date'] });
  await freshDevice();
  notifier = new RoadbookDetailNotifier(api, books);
});
afterEach(() => {
  vi.useRealTimers();
});

test('a roadbook shows before its weather and its map have come, with a date for each day, also when the clocks change', async () => {
  const map = later<never>();
  const weather = later<never>();
  api.getMapOverview.mockReturnValueOnce(map.promise);
  api.getWeather.mockReturnValueOnce(weather.promise);
  await StorageUtil.setBool('roadbook_auto_jump_to_today_7', true);
  await notifier.init('7');
  expect(notifier.state).toMatchObject({
    status: 'loaded',
    map: { status: 'loading' },
    travelModeEnabled: true,
  });
  const days = notifier.state.detail.dayInfoList.map(({ dayDate, dayWeek }) => `${dayDate} ${dayWeek}`);
  expect(days).toEqual(['2027-03-27 周六', '2027-03-28 周日', '2027-03-29 周一']);
  map.fail(new Error('offline'));
  await settled();
  expect(notifier.state.map).toEqual({ status: 'failed' });
});

test('late weather changes only its own fields', async () => {
  const weather = later<never>();
  api.getWeather.mockReturnValueOnce(weather.promise);
  await notifier.init('7');
  await notifier.refreshDayWeather(1);
  weather.give(answer(RoadbookWeatherResponse.fromJson({ sunset: '18:40' })) as never);
  await vi.waitFor(() => expect(notifier.state.detail.overviewDayList[1]?.iconDay).toBe('100'));
  const { overviewDayList, dayInfoList } = notifier.state.detail;
  expect(overviewDayList[0]).toMatchObject({ sunset: '18:40', iconDay: undefined });
  expect(dayInfoList[1]?.cityWeatherList).toMatchObject([
    { cnName: '无处', iconDay: undefined },
    { cnName: '维克', iconDay: '100', tempMin: '2', lat: 63.4 },
  ]);
});

test('the expenses stand while a roadbook is loaded again', async () => {
  books.getBookkeepingPreview.mockResolvedValueOnce(answer(BookkeepingPreview.fromJson({})) as never);
  await notifier.init('7');
  await vi.waitFor(() => expect(notifier.state.detail.bookkeepingPreview).toBeDefined());
  await notifier.init('7');
  expect(notifier.state.detail.bookkeepingPreview).toBeDefined();
  await notifier.init('8');
  expect(notifier.state.detail.bookkeepingPreview).toBeUndefined();
});

test('what comes late for one roadbook never reaches another', async () => {
  const first = later<never>();
  api.getBookDetail.mockReturnValueOnce(first.promise);
  notifier.init('1');
  await notifier.init('2');
  first.give(answer(book('1')) as never);
  await settled();
  expect(notifier.state).toMatchObject({ bookUid: '2', detail: { bookUid: '2' }, status: 'loaded' });
});

test.each([
  ['a failure', offline],
  ['an answer without a roadbook', async () => answer(RoadbookDetail.fromJson({}))],
])('after %s the stored copy shows; without a copy, loading has failed', async (_, load) => {
  api.getBookDetail.mockImplementationOnce(load).mockImplementationOnce(load);
  await notifier.init('7');
  expect(notifier.state).toMatchObject({ status: 'failed', errorMessage: undefined });
  api.readCachedBookDetail.mockResolvedValueOnce(book('7', { name: '旧' }));
  await notifier.init('7');
  await settled();
  expect(notifier.state).toMatchObject({
    status: 'loaded',
    isNetworkPoor: true,
    detail: { name: '旧' },
    map: { value: { dayPoints: [[]] } },
  });
  expect(api.getWeather).not.toHaveBeenCalled();
});

test.each([
  ['the roadbook', async () => answer(book('7')), 'loaded'],
  ['that the login has ended', () => Promise.reject(new ApiException('请登录', { code: 401 })), 'refused'],
])('the network counts as poor until the server answers %s', async (_, reply, status) => {
  api.getBookDetail.mockImplementationOnce(offline).mockImplementationOnce(reply);
  api.readCachedBookDetail.mockResolvedValueOnce(book('7'));
  await notifier.init('7');
  const loaded = notifier.init('7');
  expect(notifier.state).toMatchObject({ status: 'loading', isNetworkPoor: true });
  await loaded;
  expect(notifier.state).toMatchObject({ status, isNetworkPoor: false });
});

test('the next user finds nothing of the roadbook, and nothing is asked that could leave a copy', async () => {
  await storeLogin({ token: 'T1', userId: '1' });
  await notifier.init('7');
  await settled();
  await storeLogin({ token: 'T2', userId: '2' });
  expect(notifier.state).toMatchObject({ bookUid: '', detail: { bookUid: '' } });
  expect(api.getBookDetail).toHaveBeenCalledTimes(1);
});

test('a roadbook that is gone says so', async () => {
  const error = new ApiException('路书不存在', { code: 500 });
  api.getBookDetail.mockRejectedValueOnce(error);
  await notifier.init('8');
  expect(notifier.state).toMatchObject({ status: 'failed', error });
});

test('a refused login keeps only the roadbook that was already there', async () => {
  const refused = new ApiException('请登录', { code: 401 });
  await notifier.init('7');
  api.getBookDetail.mockRejectedValueOnce(refused).mockRejectedValueOnce(refused);
  await notifier.init('7');
  expect(notifier.state).toMatchObject({ detail: { bookUid: '7' }, errorMessage: '登录已过期，请重新登录' });
  await notifier.init('8');
  expect(notifier.state).toMatchObject({ detail: { bookUid: '' }, errorMessage: '登录已过期，请重新登录' });
});

test('the copy shows while the server takes its time, but not to whom it then refuses the login', async () => {
  const late = later<never>();
  api.getBookDetail.mockImplementationOnce((async (_: string, { onSlow }: { onSlow: (copy: object) => void }) => {
    onSlow(answer(book('7'), { code: -1 }));
    return late.promise;
  }) as never);
  const opened = notifier.init('7');
  await vi.waitFor(() => expect(notifier.state.detail.bookUid).toBe('7'));
  expect(notifier.state).toMatchObject({ status: 'loading', isNetworkPoor: true });
  late.fail(new ApiException('请登录', { code: 401 }));
  await opened;
  expect(notifier.state).toMatchObject({ status: 'refused', detail: { bookUid: '' }, isNetworkPoor: false });
});

test('opened cities and travel mode are remembered for each roadbook', async () => {
  await notifier.init('7');
  for (const id of [' 5 ', '5', '', '3']) await notifier.markCityBrowsed(id);
  expect(notifier.setTravelModeEnabled(true)).toBe(2);
  await notifier.init('8');
  expect(notifier.state).toMatchObject({ cityBrowsingHistory: [], travelModeEnabled: false });
  await notifier.init('7');
  expect(notifier.state).toMatchObject({ cityBrowsingHistory: ['5', '3'], travelModeEnabled: true });
});
