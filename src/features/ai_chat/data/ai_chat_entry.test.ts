import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { AiChatEntryNotifier } from './ai_chat_entry';

let entry: AiChatEntryNotifier;
const invites = (destUid: string, isGroupPromptShown = false) => {
  entry.checkDialog(destUid, isGroupPromptShown);
  const { showDialog } = entry.state;
  entry.dismiss();
  return showDialog;
};

beforeEach(async () => {
  await freshDevice();
  vi.useFakeTimers({ toFake: ['Date'], now: 1_800_000_000_000 });
  entry = new AiChatEntryNotifier();
});
afterEach(() => void vi.useRealTimers());

test('each destination invites to its assistant once a day, but not beside another question', async () => {
  expect([invites(''), invites('A', true), invites('A'), invites('A'), invites('B')]).toEqual([
    false,
    false,
    true,
    false,
    true,
  ]);
  vi.setSystemTime(Date.now() + 86_399_999);
  expect(invites('A')).toBe(false);
  vi.setSystemTime(Date.now() + 1);
  expect([invites('A'), invites('A')]).toEqual([true, false]);
});

test('nobody who has used the assistant is invited again', async () => {
  await StorageUtil.setBool('ai_chat_used', true);
  expect(invites('A')).toBe(false);
});
