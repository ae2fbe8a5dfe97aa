/*
 * Checks, through the app's API client, what the trip editor offers to pick: destinations, cities,
 * places, recommendations and addresses. The first test follows the order in which a user narrows
 * a search, taking each uid from the answer before it. The tests only look things up, so neither
 * depends on what the other did.
 */
import { beforeAll, expect, test } from 'vitest';
import { ItineraryApi } from '../../src/features/itinerary/trip/data/itinerary_api';
import { RoutebookOfflineCacheStore } from '../../src/services/offline_store/routebook_offline_cache_store';
import { useSandboxApi } from '../api_for_tests';

const service = useSandboxApi();
let api: ItineraryApi;
beforeAll(() => {
  api = new ItineraryApi(service(), new RoutebookOfflineCacheStore());
});
const namesOf = (list: readonly { cnName?: string }[]) => list.map(({ cnName }) => cnName);

test('places are found by destination, city, type and word, page by page, and others recommended around them', async () => {
  const abroad = (await api.getTripEditCountryListV1('overseas')).data;
  // A destination that is not found becomes an empty uid below, and the expectations on its cities
  // then fail.
  const iceland = abroad.find(({ cnName }) => cnName === '冰岛');
  const cities = (await api.getTripEditCityList(iceland?.uid ?? '')).data;
  const [reykjavik] = cities;
  expect(abroad.every(({ china }) => !china)).toBe(true);
  expect(reykjavik).toMatchObject({ cnName: '雷克雅未克', placeCount: 7, coverImage: expect.stringMatching(/./) });

  // Without a city the search covers the whole country and lists its cities. Adding `cityUid`
  // turns the rows into places of that city.
  const everywhere = { keyWord: '', countryUid: iceland?.uid ?? '', inChina: false };
  const inCity = { ...everywhere, cityUid: reykjavik?.uid };
  const rows = (await api.getTripPoiList(everywhere, 1)).data;
  expect(rows.every(({ isCity }) => isCity)).toBe(true);
  expect(rows.map(({ cityName }) => cityName)).toEqual(namesOf(cities));
  // The total agrees with the `placeCount` that the city list gave above.
  expect(await api.getTripPoiList(inCity, 1)).toMatchObject({ total: 7 });
  // An array given to `toMatchObject` must also match in length, so this asks for exactly one
  // place of this type.
  expect((await api.getTripPoiList({ ...inCity, type: 2 }, 1)).data).toMatchObject([{ type: 2, isCity: false }]);
  expect((await api.getTripPoiList({ ...everywhere, keyWord: '瀑布' }, 1)).data.length).toBeGreaterThan(3);
  const recommended = (await api.getTripPoiRecommendList(inCity, 1)).data;
  expect(recommended).toHaveLength(5);
  // Recommendations come from outside the chosen city.
  expect(recommended.some(({ cityUid }) => cityUid === reykjavik?.uid)).toBe(false);

  const all = await api.getTripPoiList({ ...everywhere, keyWord: 'a' }, 1);
  const rest = await api.getTripPoiList({ ...everywhere, keyWord: 'a' }, 2);
  // A full page holds 50, and two pages must make up the total: 63 matches would come as 50 and
  // 13. This holds only while the word finds no more than 100 places.
  expect([all.data.length, all.data.length + rest.data.length]).toEqual([50, all.total]);
});

test('cities are found by their names, and addresses by what stands in them', async () => {
  const [found, ...others] = (await api.searchTripEditCityList('大', 'cn')).data.map(({ cityInfo }) => cityInfo);
  expect(namesOf([found, ...others].flatMap(cities => cities ?? []))).toContain('大理');
  // The same city is not found when the search is limited to destinations abroad.
  expect((await api.searchTripEditCityList('大理', 'overseas')).data).toEqual([]);
  expect((await api.searchTripGeometry(undefined, 'Hallgrímstorg 1')).data).toMatchObject({
    cnName: '哈尔格林姆斯大教堂',
    lat: 64.142,
  });
  // An address that nothing matches is still a successful answer, only without coordinates.
  expect((await api.searchTripGeometry(undefined, '月亮背面')).data.lat).toBeUndefined();
});
