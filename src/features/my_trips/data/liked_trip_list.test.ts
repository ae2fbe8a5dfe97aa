/*
 * Checks how the liked trips load, page, get stored and recover, with three mocked calls in place
 * of the server and the stored copy. A test queues answers on ask or load, opens the list, calls
 * its methods and compares the state. The mocks are shared, so they must be reset between tests.
 * Order counts within a test too: a queued answer goes to the next request, whichever method sends
 * it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later } from '../../../testing/answers';
import { freshDevice } from '../../../testing/device';
import { LikedTripListNotifier } from './liked_trip_list';
import { LikedTripItem, type LikedTripPageCache } from './liked_trip_models';
import type { RoutebookApi } from './routebook_api';

/** Trips "a1" to "a20" for a page of 20. */
const trips = (from: number, to: number, letter = 'a'): LikedTripItem[] =>
  Array.from({ length: to - from + 1 }, (_, i) => LikedTripItem.fromJson({ tripUid: `${letter}${from + i}` }));

const page = (rows: LikedTripItem[], total?: number, code?: number) => answer(rows, { total, code });
const ask = vi.fn(async (_pageNum: number, _pageSize: number) => page([], 0));
const save = vi.fn(async (_pages: LikedTripPageCache) => true);
const load = vi.fn((): LikedTripPageCache | undefined => undefined);
const api = { getMyLikedItinerary: ask, saveMyLikedItineraryCache: save, loadMyLikedItineraryCache: load };
const failed = { loadingMore: false, hasMore: false, errorMessage: '加载失败，请稍候重试' };

/** The list after its first load. */
async function open() {
  const list = new LikedTripListNotifier(api as unknown as RoutebookApi);
  await list.refresh();
  return list;
}
const uidsOf = ({ state }: LikedTripListNotifier) => state.value?.items.map(({ tripUid }) => tripUid);

beforeEach(async () => {
  // Drops the calls and queued answers of the previous test and puts back the functions given to
  // vi.fn, so a request that a test does not prepare gets an empty page.
  vi.resetAllMocks();
  await freshDevice();
});

test('pages follow each other until all trips are there, and are stored', async () => {
  ask.mockResolvedValueOnce(page(trips(1, 20), 25)).mockResolvedValueOnce(page(trips(21, 25), 25));
  const list = await open();
  expect(list.state.value).toMatchObject({ pageNum: 1, hasMore: true, resetScrollToken: 0 });
  const loading = list.loadMore();
  expect(list.state.value?.loadingMore).toBe(true);
  // The second call comes while page 2 is still loading and must not send a request of its own.
  // The list of calls below would otherwise be longer.
  await Promise.all([loading, list.loadMore()]);
  expect(list.state.value).toMatchObject({ pageNum: 2, hasMore: false, loadingMore: false });
  expect(uidsOf(list)).toEqual(trips(1, 25).map(trip => trip.tripUid));
  await list.loadMore();
  expect(ask.mock.calls).toEqual([
    [1, 20],
    [2, 20],
  ]);
  expect(save).toHaveBeenLastCalledWith({ rows: trips(1, 25), total: 25, pageNum: 2, pageSize: 20 });
});

// The answer puts b1 to b20 in place of a1 to a20. With a total of 60, as stored, a21 to a45 still
// fit behind them, so 45 trips and page 3 remain. With 61, only the 20 new trips stay and the
// token rises to 1.
test.each([
  ['renews the first page only', 60, [...trips(1, 20, 'b'), ...trips(21, 45)], { pageNum: 3, resetScrollToken: 0 }],
  ['starts anew when trips came or went', 61, trips(1, 20, 'b'), { pageNum: 1, resetScrollToken: 1 }],
])('a start with stored pages %s', async (_, total, items, rest) => {
  load.mockReturnValue({ rows: trips(1, 45), total: 60, pageNum: 3, pageSize: 20 });
  ask.mockResolvedValue(page(trips(1, 20, 'b'), total));
  const list = await open();
  expect(list.state.value).toMatchObject({ items, total, hasMore: true, ...rest });
});

test('a trip that is no longer liked leaves the others where they are', async () => {
  load.mockReturnValue({ rows: trips(1, 45), total: 60, pageNum: 3, pageSize: 20 });
  ask.mockResolvedValue(page(trips(1, 20), 60));
  const list = await open();
  list.remove('a2');
  const left = [...trips(1, 1), ...trips(3, 45)];
  // Without a2 the first 20 are a1 and a3 to a21, so a trip of the old second page moves into the
  // first. It must not show twice: 44 trips remain.
  ask.mockResolvedValue(page(left.slice(0, 20), 59));
  await list.renew();
  expect(list.state.value).toMatchObject({ items: left, total: 59, pageNum: 3, resetScrollToken: 0 });
});

test('without a network the stored pages stay', async () => {
  load.mockReturnValue({ rows: trips(1, 45), total: 60, pageNum: 3, pageSize: 20 });
  ask.mockResolvedValue(page([], 0, -1));
  const list = await open();
  expect(list.state.isNetworkPoor).toBe(true);
  await list.refresh();
  expect(list.state.value).toMatchObject({ items: trips(1, 45), total: 60, hasMore: true });
  // The offline answer has no rows. Storing it would cost the next start its 45 trips.
  expect(save).not.toHaveBeenCalled();
});

test.each([
  ['no network', () => ask.mockResolvedValueOnce(page([], 0, -1))],
  ['a failure of the server', () => ask.mockRejectedValueOnce(new Error('500'))],
])('%s ends the paging with a message until the next refresh', async (_, fail) => {
  ask.mockResolvedValue(page(trips(1, 20), 25));
  const list = await open();
  // Prepared only after the first load, so that the failure hits page 2 and not page 1.
  fail();
  await list.loadMore();
  expect(list.state.value).toMatchObject({ items: trips(1, 20), ...failed });
  await list.refresh();
  expect(list.state.value).toMatchObject({ hasMore: true, errorMessage: undefined, resetScrollToken: 1 });
});

test('a page that tells another number of trips starts the list anew, and loading can go on after a failure', async () => {
  ask.mockResolvedValueOnce(page(trips(1, 20), 60));
  const list = await open();
  // Page 2 tells 59 instead of 60, which makes loadMore refresh, and that refresh fails. The old
  // 20 trips and hasMore stay, so the next loadMore meets the same difference and refreshes again.
  ask.mockResolvedValueOnce(page(trips(21, 40), 59)).mockRejectedValueOnce(new Error('500'));
  await list.loadMore();
  expect(list.state.value).toMatchObject({ items: trips(1, 20), hasMore: true, loadingMore: false });
  ask.mockResolvedValueOnce(page(trips(21, 40), 59)).mockResolvedValueOnce(page(trips(1, 20, 'b'), 59));
  await list.loadMore();
  expect(list.state.value).toMatchObject({ items: trips(1, 20, 'b'), total: 59, pageNum: 1, resetScrollToken: 1 });
});

test('a page that comes after a refresh is dropped; an empty one ends the list', async () => {
  ask.mockImplementation(async () => page(trips(1, 20), 60));
  const list = await open();
  const second = later<ReturnType<typeof page>>();
  ask.mockReturnValueOnce(second.promise);
  const late = list.loadMore();
  // Takes the default answer, because the held one already belongs to the request for page 2.
  await list.refresh();
  second.give(page(trips(21, 40), 60));
  await late;
  expect(list.state.value).toMatchObject({ items: trips(1, 20), pageNum: 1, loadingMore: false });

  // Only 20 of 60 trips are there, but an empty page must end the paging, or the list would ask
  // forever.
  ask.mockResolvedValueOnce(page([], 60));
  await list.loadMore();
  expect(list.state.value).toMatchObject({ items: trips(1, 20), pageNum: 2, hasMore: false });
});
