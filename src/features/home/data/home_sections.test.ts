import 'fake-indexeddb/auto';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { AppConfig } from '../../../config/app_config';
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
vi.stubGlobal('fetch', async () => Response.json({ code: 200, data: await server() }));

const offline = () => Promise.reject(new TypeError('Failed to fetch'));
const store = (key: string, data: unknown) => StorageUtil.setString(key, JSON.stringify({ code: 200, data }));

const emptyIndex = { bannerList: [], chinaList: [], countryList: [] };
const trips = (...names: string[]) => names.map(name => ({ name }));
const namesOf = (list?: { name: string }[]) => list?.map(({ name }) => name);

beforeEach(async () => {
  resetProviders();
  AppConfig.init();
  await StorageUtil.init();
  await StorageUtil.clear();
  server.mockReset().mockImplementation(offline);
});

describe('a stored copy', () => {
  const [index, hotTrips, hotGroups, chatGroups] = [
    { provider: homeIndexProvider, key: 'home_index_cache' },
    { provider: homeHotTripProvider, key: 'home_hot_trip_cache' },
    { provider: homeHotGroupProvider, key: 'home_hot_group_cache' },
    { provider: homeChatGroupPreviewProvider, key: 'home_chat_group_preview_cache' },
  ];

  test.each([
    ['an index with one destination', index, { ...emptyIndex, countryList: [{}] }, 'loaded'],
    ['an empty index', index, emptyIndex, 'loading'],
    ['a trip', hotTrips, [{}], 'loaded'],
    ['no trips', hotTrips, [], 'loading'],
    ['a tour', hotGroups, [{}], 'loaded'],
    ['no tours', hotGroups, [], 'loading'],
    ['a chat group', chatGroups, { destChatGroupList: [{}] }, 'loaded'],
    ['only the number of chatting travellers', chatGroups, { totalDestClientCount: 9 }, 'loading'],
  ])('with %s opens the page or not, and serves while there is no network', async (_, section, data, first) => {
    await store(section.key, data);
    const notifier = section.provider();
    expect(notifier.state.status).toBe(first);
    await vi.waitFor(() => {
      expect([notifier.state.status, notifier.networkPoor.state.isPoor]).toEqual(['loaded', true]);
    });
  });

  test('gives way to the answer of the server, which is stored for the next start', async () => {
    await store('home_hot_trip_cache', trips('旧'));
    server.mockImplementation(async () => trips('新'));
    const section = homeHotTripProvider();
    expect(namesOf(section.state.value)).toEqual(['旧']);
    await vi.waitFor(() => expect(namesOf(section.state.value)).toEqual(['新']));
    expect(section.networkPoor.state.isPoor).toBe(false);
    resetProviders();
    expect(namesOf(homeHotTripProvider().state.value)).toEqual(['新']);
    await vi.waitFor(() => expect(server).toHaveBeenCalledTimes(2)); // so that it ends with this test
  });
});

test('without network and copy a section fails, and comes back with the next refresh', async () => {
  const section = homeHotTripProvider();
  await vi.waitFor(() => expect(section.state.status).toBe('failed'));
  expect(section.networkPoor.state.isPoor).toBe(false);
  await section.refresh();
  expect([section.state.status, section.networkPoor.state.isPoor]).toEqual(['failed', true]);
  server.mockImplementation(async () => trips('新'));
  await section.refresh();
  expect([section.state.status, section.networkPoor.state.isPoor]).toEqual(['loaded', false]);
});

test('of two refreshes the last to finish counts; one that fails takes nothing away', async () => {
  const answers: { resolve: (data: unknown) => void; reject: (error: Error) => void }[] = [];
  server.mockImplementation(() => new Promise((resolve, reject) => answers.push({ resolve, reject })));
  const section = homeHotTripProvider();
  const refreshes = [section.refresh(), section.refresh()];
  await vi.waitFor(() => expect(answers).toHaveLength(3));
  answers[2]?.resolve(trips('第三'));
  await refreshes[1];
  answers[0]?.resolve(trips('第一'));
  await vi.waitFor(() => expect(namesOf(section.state.value)).toEqual(['第一']));

  vi.spyOn(StorageUtil, 'getString').mockReturnValue(undefined); // as if the answers could not be stored
  answers[1]?.reject(new TypeError('Failed to fetch'));
  await refreshes[0];
  vi.restoreAllMocks();
  expect(namesOf(section.state.value)).toEqual(['第一']);
  expect(section.networkPoor.state.isPoor).toBe(true);
});

test('the page tells of a poor network until every section is up to date again', async () => {
  server.mockImplementation(async () => trips('新'));
  await refreshHome();
  expect(homeNetworkPoor.state).toBe(false);
  server.mockImplementationOnce(offline);
  await refreshHome();
  expect(homeNetworkPoor.state).toBe(true);
  await refreshHome();
  expect(homeNetworkPoor.state).toBe(false);
});
