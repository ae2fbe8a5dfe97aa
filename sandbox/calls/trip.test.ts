/*
 * Runs the app's own API clients against the sandbox to check reading, saving, liking and copying
 * trips, and saves whose answer gets lost. Both clients are built once in `beforeAll` and shared
 * by the tests. A test usually reads a trip whole through `complete`, changes something and reads
 * again, so that the comparison covers what the server kept and not just what the call answered.
 */
import { beforeAll, expect, test } from 'vitest';
import { ItineraryApi } from '../../src/features/itinerary/trip/data/itinerary_api';
import { RoutebookApi } from '../../src/features/my_trips/data/routebook_api';
import { RoutebookOfflineCacheStore } from '../../src/services/offline_store/routebook_offline_cache_store';
import { useSandboxApi } from '../api_for_tests';
import { uid } from '../world/ids';

const service = useSandboxApi();
let api: ItineraryApi;
let list: RoutebookApi;
beforeAll(() => {
  api = new ItineraryApi(service(), new RoutebookOfflineCacheStore());
  list = new RoutebookApi(service());
});

/**
 * The tests reach seeded trips by title, which works only as long as `uid` gives the same id for
 * the same kind and text.
 */
const own = uid('trip', '青甘大环线，带爸妈慢慢走');
const template = uid('trip', '冰岛环岛自驾10日');
const complete = async (tripUid: string) => (await api.getTripDetail(tripUid, { failOnSupplementError: true })).data;

test('a trip comes with its ways, articles, explanations and weather', async () => {
  const trip = await complete(own);
  expect(trip).toMatchObject({
    tripUid: own,
    type: 3,
    diy: true,
    randomExplain: { url: expect.stringMatching('mp3') },
  });
  const stops = trip.dayList.flatMap(day => day.dayPoiList);
  // One stop in the whole trip is enough for each kind of supplement; single stops may have none.
  expect(stops.some(stop => stop.articleList.length)).toBe(true);
  expect(stops.some(stop => stop.cityArticleList.length)).toBe(true);
  expect(stops.some(stop => stop.explainList.length)).toBe(true);
  // The defaults keep a trip without stops from breaking the destructuring: `path` is then empty,
  // and the next expectation fails on its length instead.
  const [{ lat = 0, lng = 0, path } = { path: [] }] = stops;
  expect(path.length).toBeGreaterThan(10);
  expect((await api.getWeather('2027-07-01', lat, lng)).data).toMatchObject({ tempMax: expect.stringMatching(/\d/) });
});

test('a saved trip is read back as it was sent, and is listed', async () => {
  const trip = await complete(own);
  const [first, ...others] = trip.dayList;
  const note = { content: '记得带身份证', imageList: [] };
  // Only the stops of the first day get the note. The other days go back unchanged, so the
  // comparison below shows that the change is kept and that nothing else is lost.
  const changed = first && { ...first, dayPoiList: first.dayPoiList.map(stop => ({ ...stop, tripRemarkVo: note })) };
  expect(await api.saveTrip({ ...trip, name: '改了名字', dayList: changed ? [changed, ...others] : [] })).toBe(own);
  expect(await complete(own)).toEqual({ ...trip, name: '改了名字', dayList: [changed, ...others] });
  expect((await list.getMyItinerary()).data.map(each => each.name)).toContain('改了名字');

  // An empty `tripUid` makes the server store a new trip instead of replacing the one that was
  // read.
  const newUid = await api.saveTrip({ ...trip, tripUid: '', name: '新的一趟' });
  expect(newUid).not.toBe(own);
  expect(await complete(newUid)).toMatchObject({ name: '新的一趟', diy: true, likeCount: 0 });
});

test("another's trip can be liked and copied, but not saved over", async () => {
  const trip = await complete(template);
  await expect(api.saveTrip(trip)).rejects.toThrow('没有编辑权限');
  await api.likeTrip(template);
  expect((await api.getTripBasicInfo(template)).data.likeCount).toBe(trip.likeCount + 1);
  await api.unlikeTrip(template);
  // Comparing the whole trip shows that a like and its withdrawal leave no trace, the like count
  // included.
  expect(await complete(template)).toEqual(trip);
  const copy = await complete(await api.copyToMyTrip(template));
  // The start date is compared with the copy's own first day, not with the dates of the trip it
  // was copied from.
  expect(copy).toMatchObject({ type: 3, diy: true, dayNumber: trip.dayNumber, startDate: copy.dayList[0]?.dayDate });
  await expect(api.getTripMainDetail('404')).rejects.toThrow('路书不存在或已删除');
});

// The last column is how much longer the list must be afterwards: 0 when a trip is changed, 1 when
// one is added.
test.each([
  ['a changed trip', '/app/trip/save', async () => api.saveTrip({ ...(await complete(own)), name: '换个名字' }), 0],
  ['a new trip', '/app/trip/save', async () => api.saveTrip({ ...(await complete(own)), tripUid: '' }), 1],
  ['a copy', '/app/trip/copyToMyTrip', () => api.copyToMyTrip(template), 1],
])('%s whose answer was lost is found among the trips', async (_, path, save, more) => {
  const tripsNow = async () => (await list.getMyItinerary()).data.map(({ tripUid }) => tripUid);
  const before = await tripsNow();
  // The server does the work but the connection breaks before the answer. With `times: 1` this
  // happens once, so the calls that follow get through.
  const fault = { path, losesAnswer: true, times: 1 };
  await fetch('http://sandbox/sandbox/faults', { method: 'POST', body: JSON.stringify(fault) });
  const saved = await save();
  const after = await tripsNow();
  // The length catches work done twice: a new trip stored again would add 2 instead of 1. The
  // second part checks that the uid the client came up with belongs to a listed trip.
  expect([after.length, after]).toEqual([before.length + more, expect.arrayContaining([saved])]);
});
