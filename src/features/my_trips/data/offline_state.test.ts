/*
 * Checks which downloads the shared lists show when the login changes and when a download starts,
 * ends or cannot begin. Finished downloads are written straight to the store, while the service's
 * download methods are mocked and its events emitted by hand. The lists load asynchronously, so
 * the tests wait for a state before they go on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  RoutebookOfflineDownloadTask,
  RoutebookOfflineManifest,
} from '../../../services/offline_store/offline_records';
import { routebookOfflineCacheStoreProvider } from '../../../services/offline_store/routebook_offline_cache_store';
import { removeLogin } from '../../../services/stored_login';
import { freshDevice, logInAs } from '../../../testing/device';
import { routebookOfflineDownloadServiceProvider } from './offline/offline_download_service';
import { copyOf, routebookOfflineDownloadTaskProvider, routebookOfflineManifestProvider } from './offline_state';
import { startDownload } from './start_download';

/**
 * A manifest without an owner shows for every user, as download 2 does in the first test.
 */
async function saveDownload(rootUid: string, owner?: string) {
  const detailCacheKey = `itinerary_detail_${rootUid}`;
  const manifest = RoutebookOfflineManifest.fromJson({ rootUid, owner, detailCacheKey });
  const store = routebookOfflineCacheStoreProvider();
  await store.writeJson(detailCacheKey, {});
  await store.saveManifest(manifest);
  return manifest;
}

beforeEach(async () => {
  await freshDevice();
});

test('after a logout the downloads of the last user still show, but nobody else’s', async () => {
  await saveDownload('1', 'userId:1');
  await saveDownload('2');
  const shown = routebookOfflineManifestProvider();
  // Tries again until the reload that a change of login starts has ended. The order of the keys
  // counts too.
  const expectShown = (...keys: string[]) =>
    vi.waitFor(() => expect([...(shown.state.value?.keys() ?? [])]).toEqual(keys));
  await logInAs(1);
  await expectShown('itinerary:1', 'itinerary:2');
  await removeLogin();
  await expectShown('itinerary:1', 'itinerary:2');
  await logInAs(2);
  await expectShown('itinerary:2');
  // User 2 is now the last user, so download 1 stays hidden although nobody is logged in.
  await removeLogin();
  await expectShown('itinerary:2');
});

test('a download shows from its start to its end, without a gap before it counts as done', async () => {
  const copy = copyOf('itinerary', '1');
  // A first load that ended later would replace the map and drop the task shown in the meantime.
  await vi.waitFor(() => expect(routebookOfflineDownloadTaskProvider().state.status).toBe('loaded'));
  const seen = new Set<string>();
  // Notes the names of the fields that are set in each state, such as "task,isDownloading" and
  // later "manifest,isDone". An empty string would be a moment in which the download shows
  // nowhere.
  copy.subscribe(() =>
    seen.add(
      Object.keys(copy.state)
        .filter(key => copy.state[key as 'task'])
        .join(),
    ),
  );
  const service = routebookOfflineDownloadServiceProvider();
  vi.spyOn(service, 'downloadItinerary').mockImplementation(async () => {
    expect(copy.state.isDownloading).toBe(true);
    const manifest = await saveDownload('1');
    // The manifest is stored by now, so the reload that this event starts finds it before the task
    // is removed.
    service.onTaskRemoved.emit('itinerary:1');
    return manifest;
  });
  await startDownload({ rootType: 'itinerary', rootUid: '1' }, false);
  await vi.waitFor(() => expect(copy.state.isDone).toBe(true));
  expect([...seen]).not.toContain('');
});

test('a download that could not begin does not show', async () => {
  vi.spyOn(routebookOfflineDownloadServiceProvider(), 'downloadPoi').mockRejectedValue(new Error('full'));
  // The error must reach the caller, and no task may stay behind as if it were still downloading.
  await expect(startDownload({ rootType: 'poi', rootUid: '1' }, true)).rejects.toThrow('full');
  expect(copyOf('poi', '1').state).toMatchObject({ isDownloading: false, isDone: false });
});

test('the last steps of another user’s download do not show', async () => {
  await logInAs(2);
  const tasks = routebookOfflineDownloadTaskProvider();
  // Before the first load there is no map, and the size below would be undefined instead of 0.
  await vi.waitFor(() => expect(tasks.state.status).toBe('loaded'));
  const task = RoutebookOfflineDownloadTask.fromJson({ rootUid: '1', owner: 'userId:1' });
  routebookOfflineDownloadServiceProvider().onTaskChanged.emit(task);
  expect(tasks.state.value?.size).toBe(0);
});
