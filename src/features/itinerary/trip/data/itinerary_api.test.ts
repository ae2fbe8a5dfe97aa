import { expect, test, vi } from 'vitest';
import type { ApiService } from '../../../../services/api_service';
import { RoutebookOfflineCacheStore } from '../../../../services/offline_store/routebook_offline_cache_store';
import { freshDevice } from '../../../../testing/device';
import { ItineraryApi } from './itinerary_api';

test('what was just saved is written into a downloaded trip, whose files and bills stay', async () => {
  await freshDevice();
  const store = new RoutebookOfflineCacheStore();
  const api = new ItineraryApi(
    { get: vi.fn(() => Promise.reject(new Error('offline'))) } as unknown as ApiService,
    store,
  );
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
