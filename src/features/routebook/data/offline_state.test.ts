import { beforeEach, expect, test, vi } from 'vitest';
import { RoutebookOfflineManifest } from '../../../services/offline_store/offline_records';
import { routebookOfflineCacheStoreProvider } from '../../../services/offline_store/routebook_offline_cache_store';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { userSessionProvider } from '../../auth/data/user_session';
import { routebookOfflineManifestProvider } from './offline_state';

const manifest = (rootUid: string, owner?: string) => RoutebookOfflineManifest.fromJson({ rootUid, owner });

beforeEach(async () => {
  await freshDevice();
});

test('downloads outlast the login, hidden only while another user is logged in', async () => {
  const store = routebookOfflineCacheStoreProvider();
  const stored = new Map([
    ['own', manifest('1', 'userId:1')],
    ['older', manifest('2')],
  ]);
  await store.saveManifestMap(stored);
  const shown = routebookOfflineManifestProvider();
  const showsTo = async (user: object | undefined, keys: string[]) => {
    await StorageUtil.setAll({ auth_token: user && 'T', user_info: user && JSON.stringify(user) });
    userSessionProvider().refresh();
    await vi.waitFor(() => expect([...(shown.state.value?.keys() ?? [])]).toEqual(keys));
  };
  await showsTo({ userId: 1 }, ['own', 'older']);
  await showsTo({ userId: 2 }, ['older']);
  await showsTo(undefined, ['own', 'older']);
  expect(await store.loadManifestMap()).toEqual(stored);
});
