/*
 * Drives the app's own DestinationApi against the sandbox, so that client and sandbox are checked
 * together. The first test walks from the country list to cities, places and paths, feeding the
 * uids of each answer into later calls. The second writes a comment, replies to it and deletes it,
 * comparing the lists before and after. Both share one api, created in beforeAll.
 */
import { beforeAll, expect, test } from 'vitest';
import { DestinationApi } from '../../src/features/destination/data/destination_api';
import { files } from '../../src/platform/files';
import { RoutebookOfflineCacheStore } from '../../src/services/offline_store/routebook_offline_cache_store';
import { useSandboxApi } from '../api_for_tests';
import { createWorld } from '../world/world';

const service = useSandboxApi();
let api: DestinationApi;
beforeAll(() => {
  api = new DestinationApi(service(), new RoutebookOfflineCacheStore());
});

/** The answer's data. Fails if there is nothing in it. */
async function found<T>(answer: Promise<{ data: T }>): Promise<T> {
  const { data } = await answer;
  // An empty array is truthy, so arrays are judged by their length; other data fails when it is
  // undefined, null, 0 or an empty string.
  expect(Array.isArray(data) ? data.length : data).toBeTruthy();
  return data;
}
const first = <T>(list: readonly T[]) => list[0] as T;

test('the app finds its way from the chooser to a place and what travellers write about it', async () => {
  const { countryUid } = first(await found(api.getCountryListByClass(0)));
  const index = (await api.getDestInfo(countryUid)).data;
  expect(index).toMatchObject({ countryUid, cnName: expect.stringMatching(/./) });
  expect(await found(api.getDestTopArticles(countryUid))).toEqual(index.articleList);
  // The guide list has one entry more than the country has cities: 5 cities would mean 6 entries.
  expect((await api.getCountryArticleList(countryUid)).data.strategyInfo.length).toBe(index.cityCount + 1);
  await found(api.getCountryExplain(countryUid));

  const trips = { countryUid, pageNum: 1, pageSize: 10, labelList: [] };
  const { total, data } = await api.searchItinerary(trips);
  // Page 1 is full with 10 trips, while the total still counts all 14.
  expect([data.length, total]).toEqual([10, 14]);
  const tags = (await api.getItineraryLabelList(countryUid)).data;
  const play = first(tags.labelPlay);
  // The loop would pass on an empty list without checking anything; found rules that out.
  for (const trip of await found(api.searchItinerary({ ...trips, labelList: [play] })))
    expect(trip.labelText).toContain(play);

  await found(api.getDestGroupChatNumbers(countryUid));
  await found(api.getDestGroupChatRecords(countryUid));
  const history = await found(api.getDestGroupChatDetail(countryUid, 20));
  // The msgId of the last record received is the cursor from which the next 10 are fetched.
  const older = await found(api.getDestGroupChatDetail(countryUid, 10, history.at(-1)?.msgId));
  // A result of 0 or less means the next batch starts no later than the previous one ended; equal
  // times are allowed.
  expect(older[0]?.createTime?.localeCompare(history.at(-1)?.createTime ?? '')).toBeLessThanOrEqual(0);
  expect((await found(api.getDestGroupList(countryUid))).length).toBe(3);
  await found(api.getDestChatGroupPinList(countryUid));

  const { cityUid, cnName } = first(await found(api.searchDestCityList(countryUid, '', 1)));
  const city = (await api.getCityDetail(cityUid)).data;
  expect(city).toMatchObject({ cnName, countryUid });
  // The page has to be large enough for the full lists, because their lengths are compared with
  // the counts in the city's detail.
  const ofCity = { cityUid, pageNum: 1, pageSize: 500 };
  const sights = await found(api.getCityPoiInfo({ ...ofCity, type: 1 }));
  expect([sights.length, (await api.getCityTripList(ofCity)).data.length]).toEqual([city.scenicCount, city.bookCount]);
  const cities = await found(api.searchDestCityList(countryUid, '', 1));
  const ask = ({ cityUid }: (typeof cities)[number]) => api.getRecommendPoiList({ ...ofCity, cityUid, type: 1 });
  const recommended = await Promise.all(cities.map(ask));
  // A single city may have nothing to recommend, so one with results is enough.
  expect(recommended.some(({ data }) => data.length)).toBe(true);
  await found(api.getCityExplain(cityUid));

  const { lat = 0, lng = 0, poiUid } = first(sights);
  expect((await api.getPoiDetail(poiUid)).data).toMatchObject({ poiUid, cityUid, countryUid, lat, lng });
  const [hotel] = await found(api.getPoiAroundList(2, lat, lng));
  const { lat: tLat = 0, lng: tLng = 0 } = hotel ?? {};
  await found(api.getPoiAroundList(100, lat, lng, { tLat, tLng, travelMode: '1' }));
  const path = await found(api.getPoiAroundPath('1', lat, lng, tLat, tLng));
  // Path points put longitude first, whereas the api calls take latitude first.
  expect([path[0], path.at(-1)]).toEqual([
    [lng, lat],
    [tLng, tLat],
  ]);
  await found(api.getPoiCommentUv(poiUid));
});

test('a comment with a picture is written, answered and deleted', async () => {
  // The city uid comes from a world created here, so it has to exist in the sandbox's world too.
  const [place] = (
    await api.getCityPoiInfo({ cityUid: first([...createWorld().cities.keys()]), pageNum: 1, pageSize: 9, type: 3 })
  ).data;
  const poiUid = place?.poiUid ?? '';
  await files.write('/temporary/picked/1.png', new Blob(['PNG'], { type: 'image/png' }));
  const image = (await api.uploadPoiCommentImage('/temporary/picked/1.png')).data;
  const { commentId } = (await api.submitPoiComment('面很筋道', poiUid, { rating: 5, imageList: [image] })).data;
  // The replyId makes this an answer to the first comment, which is why totalReply is 1 below.
  await api.submitPoiComment('谢谢', poiUid, { replyId: commentId });

  const { data, total } = await api.getPoiCommentList(1, poiUid);
  expect(data[0]).toMatchObject({ commentId, rating: 5, imageList: [image], owner: true, totalReply: 1 });
  expect((await api.getPoiCommentRecent(poiUid)).data[0]?.content).toBe('面很筋道');
  expect((await api.getPoiCommentReplyList(1, poiUid, commentId)).data).toMatchObject([{ content: '谢谢' }]);
  expect((await api.checkHavePoiCommented(poiUid)).data).toBe(true);

  await api.deletePoiComment(commentId);
  // The total falls by one although the comment had a reply, and the replies can no longer be
  // listed.
  expect(await api.getPoiCommentList(1, poiUid)).toMatchObject({ total: (total ?? 0) - 1 });
  expect((await api.getPoiCommentReplyList(1, poiUid, commentId)).data).toEqual([]);
});
