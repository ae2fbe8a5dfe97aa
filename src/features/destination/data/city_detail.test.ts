import { beforeEach, describe, expect, test, vi } from 'vitest';
import { answer, later, offline } from '../../../testing/answers';
import { DestinationCityDetailNotifier } from './city_detail';
import { DestinationCityDetail, DestinationCityPoi } from './city_models';
import type { DestinationApi, DestinationCityPoiQuery } from './destination_api';

const poisOf = (name: string, count = 1) =>
  Array.from({ length: count }, (_, i) => DestinationCityPoi.fromJson({ poiUid: `${name}-${i}` }));
const cityWith = (counts: object) => answer(DestinationCityDetail.fromJson({ cityUid: 'c', ...counts }));
const server = {
  getCityDetail: vi.fn(),
  getCityPoiInfo: vi.fn(),
  getRecommendPoiList: vi.fn(),
  getCityTripList: vi.fn(),
  getCityExplain: vi.fn(),
};

let city: DestinationCityDetailNotifier;
const shown = (type: number) =>
  [city.placesOf(type), city.nearbyOf(type)].map(({ state }) => state.items.map(({ poiUid }) => poiUid).join(' '));

beforeEach(() => {
  for (const mock of Object.values(server)) mock.mockReset();
  server.getCityDetail.mockResolvedValue(cityWith({ hotelCount: 1, restaurantCount: 2 }));
  server.getCityPoiInfo.mockImplementation(async ({ type }: DestinationCityPoiQuery) => answer(poisOf(`own${type}`)));
  server.getRecommendPoiList.mockImplementation(async ({ type, pageNum }: DestinationCityPoiQuery) =>
    answer(poisOf(`near${type}-${pageNum}`), { total: 2 }),
  );
  city = new DestinationCityDetailNotifier(server as unknown as DestinationApi);
});

test.each([
  [{ scenicCount: 3, bookCount: 1 }, undefined, 1],
  [{ placeCount: 1, explainCount: 1 }, undefined, 5],
  [{ bookCount: 1 }, undefined, -2],
  [{}, undefined, 1],
  [{ scenicCount: 3 }, 3, 3],
])('a city with %j, asked for tab %s, opens on tab %s', async (counts, asked, opened) => {
  server.getCityDetail.mockResolvedValue(cityWith(counts));
  server.getCityTripList.mockResolvedValue(answer([]));
  await city.init('c', asked);
  expect(city.state.currentType).toBe(opened);
});

describe('the places', () => {
  test('are followed by those nearby, page by page; a failed page is asked for again', async () => {
    await city.init('c');
    expect(shown(2)).toEqual(['own2-0', 'near2-1-0']);
    server.getRecommendPoiList.mockImplementationOnce(offline);
    await city.getMore();
    expect(city.nearbyOf(2).state.errorMessage).toBe('加载推荐素材失败');
    await city.getMore();
    await city.getMore();
    expect(shown(2)).toEqual(['own2-0', 'near2-1-0 near2-2-0']);
  });

  test('nearby wait until all 500 or more of the city have been seen', async () => {
    server.getCityPoiInfo.mockResolvedValue(answer(poisOf('own', 500)));
    await city.init('c');
    expect(server.getRecommendPoiList).not.toHaveBeenCalled();
    await city.getMore();
    expect(shown(2)[1]).toBe('near2-1-0');
  });

  test('that arrive late for one tab never show in another tab', async () => {
    const late = later<unknown>();
    server.getCityPoiInfo.mockReturnValueOnce(late.promise);
    const opened = city.init('c');
    await vi.waitFor(() => expect(city.state.status).toBe('loaded'));
    await city.changeType(3);
    late.give(answer(poisOf('late')));
    await opened;
    expect([shown(2)[0], shown(3)[0]]).toEqual(['late-0', 'own3-0']);
  });
});

test('if the first page has failed, the next load asks for it again', async () => {
  server.getCityPoiInfo.mockImplementationOnce(offline);
  await city.init('c');
  await city.getMore();
  expect(server.getCityPoiInfo.mock.calls.map(([{ pageNum }]) => pageNum)).toEqual([1, 1]);
  expect(shown(2)[0]).toBe('own2-0');
});
