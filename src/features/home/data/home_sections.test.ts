/*
 * Checks the notifiers behind the home page together with their requests and stored copies. Only
 * fetch is replaced: a mock supplies the data of each answer, or rejects as a lost network would.
 * The first use of a provider creates its notifier, which reads the copy and sends a request at
 * once, so copies and answers must be prepared before that.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { later } from '../../../testing/answers';
import { freshDevice } from '../../../testing/device';
import { resetProviders } from '../../../utils/notifier';
import { StorageUtil } from '../../../utils/storage_util';
import {
  homeChatGroupPreviewProvider,
  homeHotGroupProvider,
  homeHotTripProvider,
  homeIndexProvider,
  homeNetworkPoor,
  refreshHome,
} from './home_sections';

const server = vi.fn<() => Promise<unknown>>();
// A rejection of the mock passes through the await, so fetch itself rejects.
vi.stubGlobal('fetch', async () => Response.json({ code: 200, data: await server() }));

const offline = () => Promise.reject(new TypeError('Failed to fetch'));
/**
 * Stores the whole answer with its code, not the data alone, because a copy is read back in that
 * form.
 */
const store = (key: string, data: unknown) => StorageUtil.setString(key, JSON.stringify({ code: 200, data }));

const emptyIndex = { bannerList: [], chinaList: [], countryList: [] };
const trips = (...names: string[]) => names.map(name => ({ name }));
const namesOf = (list?: { name: string }[]) => list?.map(({ name }) => name);

beforeEach(async () => {
  await freshDevice({ privacy_agreement_accepted: true });
  // The reset also removes one-time answers left by an earlier test. Each test then starts offline
  // unless it sets an answer.
  server.mockReset().mockImplementation(offline);
});

describe('a stored copy', () => {
  const [index, hotTrips, hotGroups, chatGroups] = [
    { provider: homeIndexProvider, key: 'home_index_cache' },
    { provider: homeHotTripProvider, key: 'home_hot_trip_cache' },
    { provider: homeHotGroupProvider, key: 'home_hot_group_cache' },
    { provider: homeChatGroupPreviewProvider, key: 'home_chat_group_preview_cache' },
  ];

  // The last column is the status before the request has ended. An empty copy counts as loading at
  // first, since the server may have more. Once the request fails, the same copy is accepted as
  // loaded.
  test.each([
    ['an index with one destination', index, { ...emptyIndex, countryList: [{}] }, 'loaded'],
    ['an empty index', index, emptyIndex, 'loading'],
    ['a trip', hotTrips, [{}], 'loaded'],
    ['no trips', hotTrips, [], 'loading'],
    ['a tour', hotGroups, [{}], 'loaded'],
    ['no tours', hotGroups, [], 'loading'],
    ['a chat group', chatGroups, { destChatGroupList: [{}] }, 'loaded'],
    ['only the number of chatting travellers', chatGroups, { totalDestClientCount: 9 }, 'loading'],
  ])('with %s shows without a network, and at once if not empty', async (_, section, data, first) => {
    await store(section.key, data);
    const notifier = section.provider();
    expect(notifier.state.status).toBe(first);
    await notifier.refresh();
    expect(notifier.state).toMatchObject({ status: 'loaded', isNetworkPoor: true });
  });

  test('gives way to the answer of the server, which is stored for the next start', async () => {
    await store('home_hot_trip_cache', trips('旧'));
    server.mockImplementation(async () => trips('新'));
    const section = homeHotTripProvider();
    expect(namesOf(section.state.value)).toEqual(['旧']);
    await section.refresh();
    expect([namesOf(section.state.value), section.state.isNetworkPoor]).toEqual([['新'], false]);
    // Drops the notifiers, so the next call builds a new one as a new start would. Its state is
    // read before any answer can arrive, so the name must come from storage.
    resetProviders();
    expect(namesOf(homeHotTripProvider().state.value)).toEqual(['新']);
  });
});

test('without network and copy a section fails, and comes back with the next refresh', async () => {
  const section = homeHotTripProvider();
  await section.refresh();
  expect(section.state).toMatchObject({ status: 'failed', isNetworkPoor: true });
  server.mockImplementation(async () => trips('新'));
  // Not awaited yet, because retry changes the state before its request ends and the next line
  // looks at that moment.
  const retried = section.retry();
  expect(section.state).toMatchObject({ status: 'loading', isNetworkPoor: false });
  await retried;
  expect(section.state).toMatchObject({ status: 'loaded', isNetworkPoor: false });
});

test('a refresh of a section that is still loading sends no second request', async () => {
  const opening = later();
  server.mockReturnValue(opening.promise);
  const section = homeHotTripProvider();
  // Both calls get the promise of the load that the constructor began, hence one request in total.
  const refreshes = [section.refresh(), section.refresh()];
  opening.give(trips('新'));
  await Promise.all(refreshes);
  expect(namesOf(section.state.value)).toEqual(['新']);
  expect(server).toHaveBeenCalledTimes(1);
});

test('of several refreshes the last answer counts, and a failed one keeps the content', async () => {
  const section = homeHotTripProvider();
  // Ends the first load. Otherwise the three refreshes below would join it instead of sending
  // their own requests.
  await section.refresh();
  const answers = [later(), later(), later()] as const;
  for (const { promise } of answers) server.mockReturnValueOnce(promise);
  const refreshes = answers.map(() => section.refresh());
  // One request of the first load and three refreshes make 4. Waiting for them ensures that each
  // has taken its own promise, in order.
  await vi.waitFor(() => expect(server).toHaveBeenCalledTimes(4));
  answers[2].give(trips('第三'));
  await refreshes[2];
  // The oldest request answers after the newest and still wins: the order of the answers decides,
  // not that of the calls.
  answers[0].give(trips('第一'));
  await refreshes[0];
  expect(namesOf(section.state.value)).toEqual(['第一']);

  vi.spyOn(StorageUtil, 'getString').mockReturnValue(undefined); // as if nothing could be stored
  answers[1].fail(new TypeError('Failed to fetch'));
  await refreshes[1];
  vi.restoreAllMocks();
  expect(namesOf(section.state.value)).toEqual(['第一']);
  expect(section.state.isNetworkPoor).toBe(true);
});

test('no request is sent before the user’s consent', async () => {
  // Without consent refreshHome must stop before it creates the notifiers, as their constructors
  // already send requests.
  await freshDevice();
  await refreshHome();
  expect(server).not.toHaveBeenCalled();
});

test('the page tells of a poor network until every section is up to date again', async () => {
  server.mockImplementation(async () => trips('新'));
  await refreshHome();
  expect(homeNetworkPoor.state).toBe(false);
  // One failure among the four requests is enough for the hint.
  server.mockImplementationOnce(offline);
  await refreshHome();
  expect(homeNetworkPoor.state).toBe(true);
  await refreshHome();
  expect(homeNetworkPoor.state).toBe(false);
});
