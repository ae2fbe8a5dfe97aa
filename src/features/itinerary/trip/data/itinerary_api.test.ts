import { beforeEach, expect, test, vi } from 'vitest';
import type { ApiService } from '../../../../services/api_service';
import { RoutebookOfflineManifest } from '../../../../services/offline_store/offline_records';
import { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import { freshDevice, logInAs } from '../../../../testing/device';
import { ItineraryApi } from './itinerary_api';

const offline = { get: vi.fn(() => Promise.reject(new Error('offline'))) } as unknown as ApiService;
let store: RoutebookOfflineCacheStore;
let api: ItineraryApi;

beforeEach(async () => {
  await freshDevice();
  store = new RoutebookOfflineCacheStore();
  api = new ItineraryApi(offline, store);
});

test('what was just saved is written into a downloaded trip, whose files and bills stay', async () => {
  const stop = { cnName: '客栈', coverImage: 'file:///a/cover', hasParking: true };
  const bookkeepingPreview = { total: 5 };
  await store.writeJson('itinerary_detail_7', {
    data: { tripUid: '7', dayList: [{ dayPoiList: [stop] }], bookkeepingPreview },
  });
  for (const uid of ['7', '8'])
    await api.changeCopy(uid, trip => ({
      ...trip,
      dayList: trip.dayList.map(day => ({ ...day, dayTips: '带羽绒服' })),
    }));
  expect(await store.readJson('itinerary_detail_7')).toMatchObject({
    data: { dayList: [{ dayTips: '带羽绒服', dayPoiList: [stop] }], bookkeepingPreview },
  });
  expect(await store.readJson('itinerary_detail_8')).toBeUndefined();
});

test('a trip that is renewed over a poor network keeps the ways and articles of its copy', async () => {
  const stops = [
    { poiUid: 'A', cnName: '大理', lat: 25.6, lng: 100.2 },
    { poiUid: 'B', cnName: '丽江', lat: 26.9, lng: 100.2 },
  ];
  const way = { travelMode: 1, duration: 90, distance: 180, path: [[100.2, 25.6]] };
  const articleList = [{ uid: 'X', name: '洱海怎么走' }];
  const known = { ...stops[0], ...way, articleList };
  await store.writeJson('itinerary_detail_7', { data: { tripUid: '7', dayList: [{ dayPoiList: [known, stops[1]] }] } });
  const trip = { tripUid: '7', name: '改过的名字', dayList: [{ dayPoiList: stops }] };
  const get = vi.fn(async (path: string, { parse }: { parse: (payload: unknown) => unknown }) => {
    if (path !== '/app/trip/v1/getTrip') throw new Error('lost');
    return { code: 200, msg: '', data: parse(trip), raw: { code: 200, data: trip } };
  });
  const post = vi.fn(() => Promise.reject(new Error('lost')));
  await new ItineraryApi({ get, post } as unknown as ApiService, store).getTripDetail('7');
  expect(await store.readJson('itinerary_detail_7')).toMatchObject({
    data: { name: '改过的名字', dayList: [{ dayPoiList: [{ duration: 90, distance: 180, articleList }, {}] }] },
  });
});

test('without an answer the stored copy is given, unless the caller needs the server’s version', async () => {
  await store.writeJson('itinerary_detail_7', { data: { tripUid: '7' } });
  expect((await api.getTripMainDetail('7')).data.tripUid).toBe('7');
  await expect(api.getTripMainDetail('7', { noCopy: true })).rejects.toThrow('offline');
});

test('what one user has downloaded is not read by the next, unless that one has it, too', async () => {
  await store.writeJson('itinerary_detail_7', { data: { tripUid: '7', bookkeepingPreview: { total: 5 } } });
  const download = (userId: number) =>
    store.saveManifest(
      RoutebookOfflineManifest.fromJson({ rootType: 'itinerary', rootUid: '7', owner: `userId:${userId}` }),
    );
  await logInAs(1);
  await download(1);
  expect(await api.readCachedTripDetail('7')).toBeDefined();
  await logInAs(2);
  expect(await api.readCachedTripDetail('7')).toBeUndefined();
  await expect(api.getTripMainDetail('7')).rejects.toThrow('offline');
  await download(2);
  expect(await api.readCachedTripDetail('7')).toBeDefined();
});
