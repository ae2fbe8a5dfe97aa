import { beforeEach, describe, expect, test, vi } from 'vitest';
import { onNewMessage } from '../../../../navigation/error_toasts';
import { ApiException } from '../../../../network/api_exception';
import { offlineCode } from '../../../../network/api_response';
import { storeLogin } from '../../../../services/stored_login';
import { later } from '../../../../testing/answers';
import { freshDevice } from '../../../../testing/device';
import { dayText, today } from '../../../../utils/calendar_day';
import { StorageUtil } from '../../../../utils/storage_util';
import { ProfilePvApi } from '../../../profile/data/profile_pv_api';
import type { ItineraryApi } from './itinerary_api';
import { ItineraryDetailNotifier } from './itinerary_detail_notifier';
import { legAnswers } from './trip_legs';
import { TripDetail } from './trip_models';
import { notePlace, type Place, type Remark, withNote } from './trip_notes';

const stop = (name: string, lng: number) => ({ cnName: name, poiUid: name, lat: 30, lng, travelMode: 1 });
const trip = (tripUid: string, more: object = {}) =>
  TripDetail.fromJson({
    tripUid,
    type: 3,
    likeCount: 1,
    dayList: [
      { dayDate: '2020-01-01', dayPoiList: [stop('甲', 100), stop('乙', 101)] },
      { dayDate: dayText(today()), dayPoiList: [stop('丙', 102)] },
    ],
    ...more,
  } as never);

const answer = <T>(data: T, code = 200) => ({ code, data, raw: undefined });
const note = { content: '早点去', imageList: ['p.jpg'] };
const offline = () => Promise.reject(new Error('offline'));

/** A server that knows every trip, unless a test changes this. */
const api = {
  getTripMainDetail: vi.fn(async (uid: string) => answer(trip(uid))),
  readCachedTripDetail: vi.fn(
    async (_uid: string): Promise<ReturnType<typeof answer<TripDetail>> | undefined> => undefined,
  ),
  copyTime: vi.fn(() => 0),
  getWeather: vi.fn(async () => answer({ tempMin: '1', tempMax: '2', iconDay: '100' })),
  getLegs: vi.fn(async (): Promise<ReturnType<typeof legAnswers>> => []),
  getTripBasicInfo: vi.fn(async () => answer({ pv: 9 })),
  getPoiBindInfoList: vi.fn(async () => ({ data: new Map() })),
  getCityArticleBindInfoList: vi.fn(async () => ({ data: new Map() })),
  likeTrip: vi.fn(async () => {}),
  unlikeTrip: vi.fn(async () => {}),
  saveTrip: vi.fn(async (_trip: TripDetail) => ''),
  changeCopy: vi.fn(async () => {}),
};
const books = { getBookkeepingPreview: vi.fn(offline) };
let notifier: ItineraryDetailNotifier;

beforeEach(async () => {
  for (const call of Object.values(api)) call.mockReset();
  await freshDevice();
  notifier = new ItineraryDetailNotifier(api as unknown as ItineraryApi, books, new ProfilePvApi());
});

describe('opening', () => {
  test('a closed page does not load the weather and ways of its trip; when it opens again, they are loaded', async () => {
    const weather = later<{ code: number; data: object; raw: undefined }>();
    api.getWeather.mockReturnValueOnce(weather.promise as never);
    const close = notifier.subscribe(() => {});
    await notifier.init('A');
    close();
    await new Promise(resolve => setTimeout(resolve));
    weather.give(answer({}));
    await weather.promise;
    api.getTripMainDetail.mockReturnValueOnce(new Promise(() => {}));
    const closeAgain = notifier.subscribe(() => {});
    notifier.init('A');
    closeAgain();
    await new Promise(resolve => setTimeout(resolve));
    expect(api.getWeather).toHaveBeenCalledTimes(1);
    await notifier.init('A');
    await vi.waitFor(() => expect(notifier.state.weatherList.every(Boolean)).toBe(true));
  });

  test('the copy shows at once, then the server’s trip; without either the page says so', async () => {
    const server = later<ReturnType<typeof answer<TripDetail>>>();
    api.readCachedTripDetail.mockResolvedValueOnce(answer(trip('A', { name: '旧' }), offlineCode));
    api.getTripMainDetail.mockReturnValueOnce(server.promise);
    const opened = notifier.init('A');
    await vi.waitFor(() => expect(notifier.state.detail.name).toBe('旧'));
    expect(notifier.state).toMatchObject({ status: 'loaded', useOfflineCache: true, isNetworkPoor: false });
    server.give(answer(trip('A', { name: '新' })));
    await opened;
    expect(notifier.state).toMatchObject({ detail: { name: '新' }, useOfflineCache: false });

    api.getTripMainDetail.mockImplementationOnce(offline);
    await notifier.init('B');
    expect(notifier.state).toMatchObject({ tripUid: 'B', detail: { tripUid: '' }, status: 'failed' });
    const error = new ApiException('路书已删除', { code: 500 });
    api.getTripMainDetail.mockRejectedValueOnce(error);
    await notifier.init('C');
    expect(notifier.state).toMatchObject({ status: 'failed', error });
  });

  test('another trip is not held up by the one before it, whose answer comes too late', async () => {
    const first = later<ReturnType<typeof answer<TripDetail>>>();
    api.getTripMainDetail.mockReturnValueOnce(first.promise);
    const opened = notifier.init('A');
    await notifier.init('A');
    await vi.waitFor(() => expect(api.getTripMainDetail).toHaveBeenCalledOnce());
    await notifier.init('B');
    first.give(answer(trip('A')));
    await opened;
    expect(notifier.state.detail.tripUid).toBe('B');
  });

  test('a failed reload leaves the trip that shows, unless the device got a newer copy since', async () => {
    await notifier.init('A');
    const copy = answer(trip('A', { name: '副本' }), offlineCode);
    api.getTripMainDetail.mockResolvedValue(copy);
    await notifier.init('A');
    expect(notifier.state).toMatchObject({ detail: { name: '' }, useOfflineCache: true, isNetworkPoor: true });
    api.copyTime.mockReturnValue(performance.now() + 1000);
    await notifier.init('A');
    expect(notifier.state).toMatchObject({ detail: { name: '副本' }, useOfflineCache: true, isNetworkPoor: true });
  });

  test('what belongs to the trip arrives later, and the same thing is not asked for twice', async () => {
    api.getLegs.mockImplementationOnce(async () => {
      const stops = trip('A').dayList[0]?.dayPoiList ?? [];
      return legAnswers(stops, [0, 1], [{ distance: 12, duration: 20, path: [] }]);
    });
    await notifier.init('A');
    await vi.waitFor(() => expect(notifier.state.weatherList).toHaveLength(2));
    await vi.waitFor(() => expect(notifier.state.detail).toMatchObject({ pv: 9, dayList: [{ dayDistance: 12 }, {}] }));
    await notifier.loadBindInfoForDay(0);
    expect(api.getPoiBindInfoList).toHaveBeenCalledExactlyOnceWith(['甲', '乙']);
    api.getPoiBindInfoList.mockImplementationOnce(offline);
    await notifier.loadBindInfoForDay(1);
    await notifier.loadBindInfoForDay(1);
    expect(api.getPoiBindInfoList).toHaveBeenCalledTimes(3);
  });
});

test('explanations and ways stay while a trip is loaded again, also if they fail to load then', async () => {
  const explainList = [{ uid: 'E', name: '讲解', url: 'e.mp3' }];
  api.getPoiBindInfoList.mockResolvedValueOnce({ data: new Map([['甲', { articleList: [], explainList }]]) });
  const stops = trip('A').dayList[0]?.dayPoiList ?? [];
  api.getLegs.mockResolvedValueOnce(legAnswers(stops, [0, 1], [{ distance: 12, duration: 20, path: [] }]));
  const known = { distance: 12, explainList };
  const first = () => notifier.state.detail.dayList[0]?.dayPoiList[0];
  await notifier.init('A');
  await vi.waitFor(() => expect(first()).toMatchObject(known));
  api.getPoiBindInfoList.mockImplementation(offline);
  await notifier.init('A');
  expect(notifier.state.useOfflineCache).toBe(false);
  expect(first()).toMatchObject(known);
});

test('another user finds nothing of the trip, and does not send what the user before has written', async () => {
  await storeLogin({ token: 'T1', userId: '1' });
  await notifier.init('A');
  const server = later<ReturnType<typeof answer<TripDetail>>>();
  api.getTripMainDetail.mockReturnValueOnce(server.promise);
  const saved = notifier.saveRemarkFromView('A', notePlace(trip('A'), { dayIndex: 0 }), note);
  await storeLogin({ token: 'T2', userId: '1' });
  expect(notifier.state.detail.tripUid).toBe('A');
  await storeLogin({ token: 'T3', userId: '2' });
  server.give(answer(trip('A')));
  expect(await saved).toHaveProperty('failure');
  expect(notifier.state.detail.tripUid).toBe('');
  expect(api.saveTrip).not.toHaveBeenCalled();
});

test('travel mode finds today’s day and stays on without a network, but not for a professional trip', async () => {
  await notifier.init('A');
  expect(notifier.setTravelModeEnabled(true)).toBe(1);
  api.getTripMainDetail.mockImplementationOnce(offline);
  await notifier.init('A');
  expect(notifier.state.travelModeEnabled).toBe(true);
  api.getTripMainDetail.mockResolvedValueOnce(answer(trip('A', { type: 1 })));
  await notifier.init('A');
  expect(notifier.state.travelModeEnabled).toBe(false);
});

test('a refused like takes back only the like, and only in its trip', async () => {
  await notifier.init('A');
  await notifier.toggleLike();
  expect(notifier.state.errorMessage).toBe('请先登录');
  await StorageUtil.setString('auth_token', 'T');
  const refusal = later<void>();
  api.likeTrip.mockReturnValue(refusal.promise.then(offline));
  const liked = notifier.toggleLike();
  expect(notifier.state.detail).toMatchObject({ isLike: true, likeCount: 2 });
  notifier.markCityBrowsed('C');
  refusal.give();
  await liked;
  expect(notifier.state).toMatchObject({ detail: { isLike: false, likeCount: 1 }, cityBrowsingHistory: ['C'] });
  expect(notifier.state.errorMessage).toBe('操作失败，请稍候重试');
  const late = notifier.toggleLike();
  await notifier.init('B');
  await late;
  expect(notifier.state).toMatchObject({ detail: { tripUid: 'B', likeCount: 1 }, errorMessage: undefined });
});

test('a like outlives an answer that was on its way, and the next answer has the last word', async () => {
  await storeLogin({ token: 'T', userId: '1' });
  await notifier.init('A');
  const server = later<ReturnType<typeof answer<TripDetail>>>();
  api.getTripMainDetail.mockReturnValueOnce(server.promise);
  const opened = notifier.init('A');
  await notifier.toggleLike();
  server.give(answer(trip('A')));
  await opened;
  expect(notifier.state.detail).toMatchObject({ isLike: true, likeCount: 2 });
  await notifier.init('A');
  expect(notifier.state.detail).toMatchObject({ isLike: false, likeCount: 1 });
});

test('of hasty likes the server hears one after the other, and the last one counts', async () => {
  await storeLogin({ token: 'T', userId: '1' });
  await notifier.init('A');
  const first = later<void>();
  api.likeTrip.mockReturnValueOnce(first.promise);
  const liked = notifier.toggleLike();
  notifier.toggleLike();
  expect(api.unlikeTrip).not.toHaveBeenCalled();
  first.give();
  await liked;
  expect(api.unlikeTrip).toHaveBeenCalledTimes(1);
  expect(notifier.state.detail).toMatchObject({ isLike: false, likeCount: 1 });

  api.likeTrip.mockImplementation(offline);
  await Promise.all([notifier.toggleLike(), notifier.toggleLike()]);
  expect(notifier.state.detail).toMatchObject({ isLike: false, likeCount: 1 });
});

test('the same failure is told again', async () => {
  await notifier.init('A');
  const told = vi.fn();
  onNewMessage(notifier, state => state.errorMessage, told);
  await notifier.toggleLike(); // without a login
  await notifier.markCityBrowsed('C');
  await notifier.toggleLike();
  expect(told).toHaveBeenCalledTimes(2);
});

describe('a note', () => {
  const [day, stop1] = [{ dayIndex: 0 }, { dayIndex: 0, poiIndex: 0 }];
  const save = (at: Place = day, remark = note) => notifier.saveRemarkFromView('A', notePlace(trip('A'), at), remark);

  test('goes into the trip as the server has it now, wherever its stop stands there', async () => {
    await notifier.init('A');
    const moved = { dayList: [{ dayPoiList: [stop('丁', 99), stop('乙', 101)] }, { dayPoiList: [stop('甲', 100)] }] };
    const changed = trip('A', { name: '改过', ...moved });
    const reloaded = later<ReturnType<typeof answer<TripDetail>>>();
    api.getTripMainDetail.mockResolvedValueOnce(answer(changed)).mockReturnValueOnce(reloaded.promise);
    api.saveTrip.mockResolvedValueOnce('A2');
    expect(await save(stop1)).toEqual({ isSaved: true });
    const saved = api.saveTrip.mock.lastCall?.[0];
    expect(saved).toMatchObject({ name: '改过', dayList: [{ startTime: '09:00' }, {}] });
    expect(saved?.dayList[1]?.dayPoiList[0]?.tripRemarkVo).toEqual(note);
    expect(notifier.state).toMatchObject({ tripUid: 'A2', detail: { tripUid: 'A2', name: '' } });
    expect(notifier.state.detail.dayList[0]?.dayPoiList[0]?.tripRemarkVo).toEqual(note);
    reloaded.give(answer({ ...changed, tripUid: 'A2' }));
    await vi.waitFor(() => expect(notifier.state.detail.name).toBe('改过'));
  });

  test.each([
    ['the server does not answer', '保存失败，请稍候重试', () => api.getTripMainDetail.mockImplementationOnce(offline)],
    [
      'its day is gone',
      '路书有变动，找不到这条备注的位置',
      () => api.getTripMainDetail.mockResolvedValueOnce(answer(trip('A', { dayList: [] }))),
    ],
    [
      'the server refuses it',
      '没有编辑权限',
      () => api.saveTrip.mockRejectedValueOnce(new ApiException('没有编辑权限', { status: 200, code: 500 })),
    ],
  ])('fails when %s', async (_, failure, break_) => {
    await notifier.init('A');
    break_();
    expect(await save()).toEqual({ failure });
    expect(notifier.state.detail.dayList[0]?.dayTips).toBeUndefined();
  });

  test('whose day is gone is not saved, and the page then shows the changed trip', async () => {
    await notifier.init('A');
    api.getTripMainDetail.mockResolvedValue(answer(trip('A', { dayList: [] })));
    await save();
    await vi.waitFor(() => expect(notifier.state.detail.dayList).toEqual([]));
  });

  test('does not replace a friend’s note that the user has not seen', async () => {
    await notifier.init('A');
    const place = notePlace(trip('A'), day);
    const noted = (remark: Remark) => answer(withNote(trip('A'), day, remark));
    for (const theirs of [
      { content: '朋友写的', imageList: [] },
      { content: '', imageList: ['f.jpg'] },
    ]) {
      api.getTripMainDetail.mockResolvedValueOnce(noted(theirs));
      expect(await notifier.saveRemarkFromView('A', place, note)).toEqual({ theirs });
      expect(api.saveTrip).not.toHaveBeenCalled();
    }
    const theirs = { content: '朋友写的', imageList: [] };
    api.getTripMainDetail.mockResolvedValueOnce(noted(theirs));
    const known = { ...place, known: [...place.known, theirs] };
    expect(await notifier.saveRemarkFromView('A', known, note)).toEqual({ isSaved: true });
    const untrimmed = { ...place, known: [{ ...theirs, content: `${theirs.content}\n` }] };
    api.getTripMainDetail.mockResolvedValueOnce(noted(theirs));
    expect(await notifier.saveRemarkFromView('A', untrimmed, note)).toEqual({ isSaved: true });
    api.getTripMainDetail.mockResolvedValueOnce(noted(note));
    expect(await notifier.saveRemarkFromView('A', place, note)).toEqual({ isSaved: true });
  });

  test('does not undo another one that is still being saved', async () => {
    let stored = trip('A');
    api.getTripMainDetail.mockImplementation(async () => answer(stored));
    api.saveTrip.mockImplementation(async saved => {
      await new Promise(resolve => setTimeout(resolve));
      stored = saved;
      return 'A';
    });
    await Promise.all([save(day), save(stop1)]);
    expect([stored.dayList[0]?.dayTips, stored.dayList[0]?.dayPoiList[0]?.tripRemarkVo]).toEqual([note.content, note]);
  });

  test('is saved although the shown trip is outdated, and the trip is then loaded again', async () => {
    await notifier.init('A');
    api.getTripMainDetail.mockImplementationOnce(offline);
    await notifier.init('A');
    expect(notifier.state.useOfflineCache).toBe(true);
    expect(await save()).toEqual({ isSaved: true });
    expect(notifier.state.detail.dayList[0]).toMatchObject({ dayTips: note.content, clientImageList: note.imageList });
    await vi.waitFor(() => expect(notifier.state).toMatchObject({ useOfflineCache: false, isNetworkPoor: false }));
  });

  test('does not vanish when the trip was being loaded and an older version arrives', async () => {
    await notifier.init('A');
    const late = later<ReturnType<typeof answer<TripDetail>>>();
    api.getTripMainDetail.mockReturnValueOnce(late.promise);
    const loading = notifier.init('A');
    const noted = trip('A', { dayList: [{ dayTips: note.content, dayPoiList: [stop('甲', 100)] }] });
    api.getTripMainDetail.mockResolvedValueOnce(answer(trip('A'))).mockResolvedValueOnce(answer(noted));
    expect(await save()).toEqual({ isSaved: true });
    late.give(answer(trip('A')));
    await loading;
    await vi.waitFor(() => expect(notifier.state.status).toBe('loaded'));
    expect(notifier.state.detail.dayList[0]?.dayTips).toBe(note.content);
  });
});
