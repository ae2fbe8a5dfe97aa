/*
 * Checks what `LatestCollaboratorApplyNotifier` shows after successes, failures and empty answers,
 * with a stub in place of the API. The tests look at the value together with `isNetworkPoor`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { answer } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import type { LatestCollaboratorApply } from './collaborator_models';
import { LatestCollaboratorApplyNotifier } from './latest_collaborator_apply';
import type { RoutebookApi } from './routebook_api';

const wish: LatestCollaboratorApply = { nickName: '林间鹿', tripName: '川西' };
/**
 * By default the server answers that there is no application.
 */
const ask = vi.fn(async () => answer<LatestCollaboratorApply | undefined>(undefined));
const open = () => new LatestCollaboratorApplyNotifier({ getLatestCollaboratorApply: ask } as unknown as RoutebookApi);

beforeEach(async () => {
  vi.resetAllMocks();
  await freshDevice();
});

test('without a login no request is sent', async () => {
  const latest = open();
  await latest.refresh();
  // `toEqual` ignores properties that are undefined, so this holds whether `value` is missing or
  // undefined.
  expect(latest.state).toEqual({ status: 'loaded', isNetworkPoor: false });
  expect(ask).not.toHaveBeenCalled();
});

// One notifier goes through four refreshes, each building on the state before: a failure with
// nothing to show, a value, a failure that keeps it, and an empty answer.
test('a failure keeps the request that shows; without one it is an error', async () => {
  await logInAs(1);
  const latest = open();
  ask.mockRejectedValue(new Error('500'));
  await latest.refresh();
  expect(latest.state).toMatchObject({ status: 'failed', isNetworkPoor: true });
  // An answer with code -1 still brings its value but marks the network as poor.
  ask.mockResolvedValue(answer(wish, { code: -1 }));
  await latest.refresh();
  expect(latest.state).toEqual({ status: 'loaded', value: wish, isNetworkPoor: true });
  ask.mockRejectedValue(new Error('500'));
  await latest.refresh();
  expect(latest.state).toMatchObject({ status: 'loaded', value: wish, isNetworkPoor: true });
  ask.mockResolvedValue(answer(undefined));
  await latest.refresh();
  // An empty answer is a success, so it removes the old application, unlike the failure before it.
  expect(latest.state).toEqual({ status: 'loaded', isNetworkPoor: false });
});
