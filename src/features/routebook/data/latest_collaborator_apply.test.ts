/*
 * Checks how the notifier for the newest edit request settles with and without a login, and
 * through a row of good and bad answers. The API is a single mocked function, while login state
 * lives in real storage on top of a fake IndexedDB. The second test is one sequence: each step
 * relies on the value that the step before left behind.
 */
import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { AppConfig } from '../../../config/app_config';
import { resetProviders } from '../../../utils/notifier';
import { StorageUtil } from '../../../utils/storage_util';
import type { LatestCollaboratorApply } from './collaborator_models';
import { LatestCollaboratorApplyNotifier } from './latest_collaborator_apply';
import type { RoutebookApi } from './routebook_api';

const wish: LatestCollaboratorApply = { nickName: '林间鹿', tripName: '川西' };
const ask = vi.fn(async () => ({ code: 200, data: undefined as LatestCollaboratorApply | undefined, raw: undefined }));
/**
 * The stub has just the one method that the notifier calls, hence the cast.
 */
const open = () => new LatestCollaboratorApplyNotifier({ getLatestCollaboratorApply: ask } as unknown as RoutebookApi);

beforeEach(async () => {
  vi.resetAllMocks();
  resetProviders();
  AppConfig.init();
  await StorageUtil.init();
  // Removes the token that another test stored; otherwise the test without a login would depend on
  // the order of the tests.
  await StorageUtil.clear();
});

test('nobody is asked while nobody is logged in', async () => {
  const latest = open();
  // No refresh is called, so the first load has to start by itself. toEqual ignores a value that
  // is present but undefined.
  await vi.waitFor(() => expect(latest.state).toEqual({ status: 'loaded', isNetworkPoor: false }));
  expect(ask).not.toHaveBeenCalled();
});

test('a failure keeps the request that shows; without one it is an error', async () => {
  // The token must be stored before the notifier is created, as its first load already looks for a
  // login.
  await StorageUtil.setString('auth_token', 'T');
  const latest = open();
  ask.mockRejectedValue(new Error('500'));
  await latest.refresh();
  expect(latest.state).toMatchObject({ status: 'failed', isNetworkPoor: true });
  // The code -1 marks an offline answer: its data is shown, but the network counts as poor.
  ask.mockResolvedValue({ code: -1, data: wish, raw: undefined });
  await latest.refresh();
  expect(latest.state).toEqual({ status: 'loaded', value: wish, isNetworkPoor: true });
  // The same error that led to 'failed' above now leaves the state loaded, because there is a
  // value to keep.
  ask.mockRejectedValue(new Error('500'));
  await latest.refresh();
  expect(latest.state).toEqual({ status: 'loaded', value: wish, isNetworkPoor: true });
  // A good answer without data clears the old request, unlike a failure.
  ask.mockResolvedValue({ code: 200, data: undefined, raw: undefined });
  await latest.refresh();
  expect(latest.state).toEqual({ status: 'loaded', value: undefined, isNetworkPoor: false });
});
