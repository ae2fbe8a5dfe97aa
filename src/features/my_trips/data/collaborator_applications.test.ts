/*
 * Checks how decisions on applications survive lost answers, failed reloads and requests that
 * overlap. The notifier is real and the two calls it needs are stubbed: `ask` returns the list and
 * `handle` stores a decision. Each test opens its own list as user 1.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import { CollaboratorApplicationsNotifier, isBusy } from './collaborator_applications';
import { ItineraryCollaboratorApplyMsg } from './collaborator_models';
import type { RoutebookApi } from './routebook_api';

/**
 * Status 0 is an application that still waits.
 */
const application = (applyId: string, status = 0) => ItineraryCollaboratorApplyMsg.fromJson({ applyId, status });
const ask = vi.fn(async (_pageNum: number) => answer([application('1'), application('2')]));
const handle = vi.fn(async (_applyId: string, _status: number) => {});

/** The list after its first load. */
async function open() {
  const api = { getItineraryCollaboratorApplyMsgs: ask, handleItineraryCollaboratorApply: handle };
  const list = new CollaboratorApplicationsNotifier(api as unknown as RoutebookApi);
  await list.refresh();
  return list;
}
const statusesOf = ({ state }: CollaboratorApplicationsNotifier) => state.items.map(({ status }) => status);

beforeEach(async () => {
  // This forgets earlier calls but keeps the default answers of `ask` and `handle`, so the call
  // counts below start at 0.
  vi.clearAllMocks();
  await freshDevice();
  await logInAs(1);
});

test('a decision that the server has stored stays, also if the list cannot be loaded after it', async () => {
  const list = await open();
  ask.mockRejectedValueOnce(new Error('no network'));
  expect(await list.decide(application('2'), 1)).toBe(true);
  // `decide` does not wait for the reload that it starts, so the test has to wait for its error.
  await vi.waitFor(() => expect(list.state.errorMessage).toBe('消息加载失败，请稍候重试'));
  expect(statusesOf(list)).toEqual([0, 1]);

  // Now the decision itself fails. The check that follows finds application 1 still at status 0,
  // so it counts as not stored.
  handle.mockRejectedValueOnce(new Error('no network'));
  expect(await list.decide(application('1'), 2)).toBe(false);
  expect(list.state.errorMessage).toBe('操作失败，请稍候重试');
  expect(statusesOf(list)).toEqual([0, 1]);
});

test('a decision that the server took counts, also when its answer was lost', async () => {
  const list = await open();
  handle.mockRejectedValueOnce(new Error('no network'));
  // This answer goes to the check after the failed request. It shows application 1 with the wanted
  // status, so `decide` reports success.
  ask.mockResolvedValueOnce(answer([application('1', 1), application('2')]));
  expect(await list.decide(application('1'), 1)).toBe(true);
  expect(statusesOf(list)).toEqual([1, 0]);
});

test('one decision at a time; a list asked for meanwhile cannot undo it', async () => {
  const list = await open();
  const taken = later<void>();
  handle.mockReturnValueOnce(taken.promise);
  const first = list.decide(application('1'), 1);
  expect(isBusy(list.state)).toBe(true);
  expect(await list.decide(application('2'), 1)).toBe(false);
  await list.refresh();
  // The one call is from `open`. The refresh during the decision asked for nothing.
  expect(ask).toHaveBeenCalledTimes(1);
  taken.give();
  expect(await first).toBe(true);
  expect(handle.mock.calls).toEqual([['1', 1]]);
  // The second call is the reload after the decision was stored.
  expect(ask).toHaveBeenCalledTimes(2);
});

// The list empties on the change of login alone, without a refresh.
test('another user does not see the applications', async () => {
  const list = await open();
  await logInAs(2);
  expect(list.state.items).toEqual([]);
});
