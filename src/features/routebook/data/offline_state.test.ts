/*
 * Checks who sees which downloads as the login changes. Two manifests are stored, one with an
 * owner and one without, and the same notifier is then watched for user 1, user 2 and nobody.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { RoutebookOfflineManifest } from '../../../services/offline_store/offline_records';
import { routebookOfflineCacheStoreProvider } from '../../../services/offline_store/routebook_offline_cache_store';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { userSessionProvider } from '../../auth/data/user_session';
import { routebookOfflineManifestProvider } from './offline_state';

/**
 * Without a rootType the record counts as an itinerary, as the expected keys show.
 */
const manifest = (rootUid: string, owner?: string) => RoutebookOfflineManifest.fromJson({ rootUid, owner });

beforeEach(async () => {
  await freshDevice();
});

test('downloads outlast the login, hidden only while another user is logged in', async () => {
  const store = routebookOfflineCacheStoreProvider();
  for (const each of [manifest('1', 'userId:1'), manifest('2')]) await store.saveManifest(each);
  const shown = routebookOfflineManifestProvider();
  const showsTo = async (user: object | undefined, keys: string[]) => {
    // For no user, both entries are set to undefined, which stands for being logged out.
    await StorageUtil.setAll({ auth_token: user && 'T', user_info: user && JSON.stringify(user) });
    userSessionProvider().refresh();
    // The notifier reads the device asynchronously after a login change, so its keys are polled.
    await vi.waitFor(() => expect([...(shown.state.value?.keys() ?? [])]).toEqual(keys));
  };
  await showsTo({ userId: 1 }, ['itinerary:1', 'itinerary:2']);
  await showsTo({ userId: 2 }, ['itinerary:2']);
  await showsTo(undefined, ['itinerary:1', 'itinerary:2']);
});
