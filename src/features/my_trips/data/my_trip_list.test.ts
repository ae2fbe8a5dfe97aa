/*
 * Checks the list of the user's trips and roadbooks against a mocked server, while downloads go
 * through the real offline store of a fresh device. Creating a list already starts its first load,
 * and a refresh called right after it counts as the same load. Tests hold answers back to look at
 * the state in between, and wait with vi.waitFor where the list changes without a promise to
 * await.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { RoutebookOfflineManifest } from '../../../services/offline_store/offline_records';
import { routebookOfflineCacheStoreProvider } from '../../../services/offline_store/routebook_offline_cache_store';
import { answer, later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import { MyTripListNotifier } from './my_trip_list';
import { fromItinerary, ItineraryItem, RoadbookItem } from './my_trip_models';
import { routebookOfflineManifestProvider } from './offline_state';
import type { RoutebookApi } from './routebook_api';

const trip = (tripUid: string) => ItineraryItem.fromJson({ tripUid, name: `trip ${tripUid}`, type: 3 });
const book = (bookUid: string) => RoadbookItem.fromJson({ bookUid, name: `book ${bookUid}`, type: 3 });

/**
 * By default the server lists nothing and accepts each request. The tests replace single answers,
 * and the reset before each test brings these defaults back.
 */
const api = {
  getMyBook: vi.fn(async () => answer<RoadbookItem[]>([])),
  getMyItinerary: vi.fn(async () => answer<ItineraryItem[]>([])),
  loadMyTripListCache: vi.fn(() => ({ books: [] as RoadbookItem[], itineraries: [] as ItineraryItem[] })),
  deleteItinerary: vi.fn(async () => {}),
  deleteBook: vi.fn(async () => {}),
  copyItinerary: vi.fn(async () => {}),
};
const open = () => new MyTripListNotifier(api as unknown as RoutebookApi);
const namesOf = (list: MyTripListNotifier) => list.state.value?.map(({ name }) => name);

/**
 * Puts a download into the store as a detail and a manifest that names the detail's key. The title
 * in the manifest differs from the names in the details, so a test can tell which of the two is
 * shown.
 */
async function download(rootType: 'itinerary' | 'roadbook', rootUid: string, detail: object, updatedAtMs = 1) {
  const store = routebookOfflineCacheStoreProvider();
  const detailCacheKey = `${rootType}_detail_${rootUid}`;
  await store.writeJson(detailCacheKey, { data: detail });
  const manifest = RoutebookOfflineManifest.fromJson({
    rootType,
    rootUid,
    displayTitle: `saved ${rootUid}`,
    detailCacheKey,
    updatedAtMs,
  });
  await store.saveManifest(manifest);
}

beforeEach(async () => {
  vi.resetAllMocks();
  await freshDevice();
  await logInAs(1);
});

test('the stored list shows until the server has answered', async () => {
  const books = later<ReturnType<typeof answer<RoadbookItem[]>>>();
  api.loadMyTripListCache.mockReturnValue({ books: [], itineraries: [trip('1')] });
  // Trips are asked for only after the roadbooks have answered, so holding this answer back stops
  // the whole load and leaves the stored list in view.
  api.getMyBook.mockReturnValue(books.promise);
  api.getMyItinerary.mockResolvedValue(answer([trip('2')]));
  const list = open();
  expect(list.state.status).toBe('loading');
  await vi.waitFor(() => expect(namesOf(list)).toEqual(['trip 1']));
  books.give(answer([book('1')]));
  // Neither entry has a start date, so sorting leaves them in the order in which they were joined:
  // roadbooks first.
  await vi.waitFor(() => expect(namesOf(list)).toEqual(['book 1', 'trip 2']));
  expect(api.getMyBook).toHaveBeenCalledTimes(1);
});

test('a failure keeps what shows, and is an error only when there is nothing', async () => {
  api.getMyBook.mockRejectedValue(new Error('500'));
  const list = open();
  await vi.waitFor(() => expect(list.state).toMatchObject({ status: 'failed', isNetworkPoor: true }));

  api.getMyBook.mockResolvedValue(answer([book('1')]));
  await list.refresh();
  expect(list.state).toMatchObject({ status: 'loaded', isNetworkPoor: false });

  api.getMyItinerary.mockRejectedValue(new Error('500'));
  await list.refresh();
  expect(list.state).toMatchObject({ status: 'loaded', isNetworkPoor: true, value: [{ name: 'book 1' }] });

  // Here the request succeeds but its code says offline. That must count as a poor network just
  // like a rejected request.
  api.getMyItinerary.mockResolvedValue(answer([], { code: -1 }));
  await list.refresh();
  expect(list.state.isNetworkPoor).toBe(true);
});

test('a trip that was just saved shows at once, and also when the list cannot be loaded after it', async () => {
  api.getMyItinerary.mockResolvedValue(answer([trip('1')]));
  const list = open();
  await list.refresh();
  list.showSaved({ ...trip('2'), name: 'new' });
  expect(namesOf(list)).toEqual(['trip 1', 'new']);

  // An offline answer may be older than the save, so it must not remove the new trip. The normal
  // answer further down is newer and decides: what it does not list is gone.
  api.getMyItinerary.mockResolvedValue(answer([trip('1')], { code: -1 })); // the stored copy
  await list.refresh();
  expect(namesOf(list)).toEqual(['trip 1', 'new']);

  api.getMyItinerary.mockResolvedValue(answer([trip('1')])); // deleted on another device
  await list.refresh();
  expect(namesOf(list)).toEqual(['trip 1']);
});

test('a trip counts as deleted once the server no longer lists it, whatever became of its answer', async () => {
  api.getMyItinerary.mockResolvedValue(answer([trip('1')]));
  const list = open();
  await list.refresh();
  // The request fails three times, and only the list loaded after it decides. First it still has
  // the trip, then it is empty but offline, which proves nothing, and at last it is empty and
  // current, which counts as success.
  api.deleteItinerary.mockRejectedValue(new Error('no answer'));
  expect(await list.deleteItinerary('1')).toBe(false);
  api.getMyItinerary.mockResolvedValue(answer([], { code: -1 }));
  expect(await list.deleteItinerary('1')).toBe(false);
  api.getMyItinerary.mockResolvedValue(answer([]));
  expect(await list.deleteItinerary('1')).toBe(true);
});

test('a deleted trip stays away when the list cannot be loaded after it', async () => {
  api.getMyItinerary.mockResolvedValue(answer([trip('1'), trip('2')]));
  const list = open();
  await list.refresh();
  api.getMyItinerary.mockResolvedValue(answer([trip('1'), trip('2')], { code: -1 })); // the stored copy
  expect(await list.deleteItinerary('1')).toBe(true);
  expect(namesOf(list)).toEqual(['trip 2']);

  // Now the refresh brings no list at all, so the trip must have left the shown list before the
  // refresh began.
  api.getMyItinerary.mockRejectedValue(new Error('500'));
  expect(await list.deleteItinerary('2')).toBe(true);
  expect(namesOf(list)).toEqual([]);
});

test('a late answer does not bring back an older list', async () => {
  const old = later<ReturnType<typeof answer<ItineraryItem[]>>>();
  const list = open();
  await list.refresh();
  api.getMyItinerary.mockReturnValueOnce(old.promise).mockResolvedValue(answer([trip('new')]));
  const first = list.refresh();
  // Makes sure that the first refresh has taken the held answer. Otherwise the second refresh
  // could take it, and the test would wait for itself.
  await vi.waitFor(() => expect(api.getMyItinerary).toHaveBeenCalledTimes(2));
  await list.refresh();
  old.give(answer([trip('old')]));
  await first;
  expect(namesOf(list)).toEqual(['trip new']);
});

test('the next user never sees the list of the one before, nor a late answer to them', async () => {
  api.getMyItinerary.mockResolvedValue(answer([trip('1')]));
  const list = open();
  await list.refresh();
  const late = later<ReturnType<typeof answer<ItineraryItem[]>>>();
  const own = later<ReturnType<typeof answer<ItineraryItem[]>>>();
  // The held answer of user 1 goes to the refresh below, and later requests get that of user 2.
  // With both held back, the empty state between the two users can be seen.
  api.getMyItinerary.mockReturnValueOnce(late.promise).mockReturnValue(own.promise);
  const refresh = list.refresh();
  await vi.waitFor(() => expect(api.getMyItinerary).toHaveBeenCalledTimes(2));

  await logInAs(2);
  expect(list.state).toMatchObject({ status: 'loading', value: undefined });
  late.give(answer([trip('1')]));
  await refresh;
  expect(list.state.value).toBeUndefined();
  own.give(answer([trip('2')]));
  await vi.waitFor(() => expect(namesOf(list)).toEqual(['trip 2']));
});

test('downloads stay within reach when the server does not list them', async () => {
  await download('itinerary', '1', { type: 1, name: '冰岛', topImage: 'top.jpg', dayNumber: '10' }, 100);
  await download('itinerary', 'listed', { type: 1 });
  // Left out below, unlike the download of type 1: a trip of type 3 that a known server list lacks
  // counts as deleted.
  await download('itinerary', 'deleted elsewhere', { type: 3 });
  await download('roadbook', '2', { topImageList: ['cover.jpg'], type: 3, dayNumber: 8 }, 200);
  await download('roadbook', 'other', {});
  // The manifest stays but its detail is gone, so there is nothing to show and the entry is left
  // out.
  await routebookOfflineCacheStoreProvider().deleteJson('roadbook_detail_other');
  api.getMyItinerary.mockResolvedValue(answer([trip('listed')]));
  const list = open();
  await list.refresh();
  // Downloads come first, the newer one (200) before the older (100). Roadbook 2 has no name in
  // its detail and takes the manifest's title, and the day number "10" is read as 10. The listed
  // trip appears once, as an entry of the server.
  expect(list.state.value).toMatchObject([
    { bookUid: '2', name: 'saved 2', coverImage: 'cover.jpg', dayNumber: 8, source: 'offlineCache' },
    { tripUid: '1', name: '冰岛', coverImage: 'top.jpg', dayNumber: 10, source: 'offlineCache' },
    { tripUid: 'listed', source: 'remote' },
  ]);

  expect(await list.deleteOfflineCachedRoadbook('2')).toBe(true);
  // Removing a download does not reload the list. The change of the manifests updates it a little
  // later, hence the wait.
  await vi.waitFor(() => expect(namesOf(list)).toEqual(['冰岛', 'trip listed']));
  expect(await routebookOfflineCacheStoreProvider().readJson('roadbook_detail_2')).toBeUndefined();
});

// Both answers are empty without saying that the user has no trips. The download of type 3 must
// stay until a normal empty answer arrives at the end of the test.
test.each([
  ['the server has ended the login', 0],
  ['neither a network nor a copy is there', -1],
])('where %s, no download is taken for a deleted trip', async (_, code) => {
  await download('itinerary', '1', { type: 3, name: '冰岛' });
  api.getMyItinerary.mockResolvedValue(answer([], { code }));
  const list = open();
  await list.refresh();
  expect(namesOf(list)).toEqual(['冰岛']);
  api.getMyItinerary.mockResolvedValue(answer([]));
  await list.refresh();
  expect(namesOf(list)).toEqual([]);
});

test('what is deleted goes with its download, what is copied appears; a refusal changes nothing', async () => {
  // Type 1 matters here: such a download shows even when the server does not list it, so the trip
  // would come back after its deletion if the download were left behind.
  await download('itinerary', '1', { type: 1 });
  api.getMyItinerary.mockResolvedValue(answer([trip('1')]));
  const list = open();
  await list.refresh();

  api.deleteItinerary.mockRejectedValueOnce(new Error('no network'));
  expect(await list.deleteItinerary('1')).toBe(false);
  expect(namesOf(list)).toEqual(['trip 1']);
  expect(routebookOfflineManifestProvider().state.value?.size).toBe(1);

  api.getMyItinerary.mockResolvedValue(answer([]));
  expect(await list.deleteItinerary('1')).toBe(true);
  expect(list.state.value).toEqual([]);
  expect(routebookOfflineManifestProvider().state.value?.size).toBe(0);

  api.getMyItinerary.mockResolvedValue(answer([trip('copy')]));
  expect(await list.copyItinerary(fromItinerary(trip('1')))).toBe(true);
  expect(namesOf(list)).toEqual(['trip copy']);
});
