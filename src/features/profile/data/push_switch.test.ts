import { expect, test, vi } from 'vitest';
import type { PushService } from '../../../services/push_service';
import { PushSwitchNotifier } from './push_switch';

/** A phone whose user allows notifications when asked. */
function phone({ app, system }: { app: boolean; system: boolean }) {
  const state = { app, system };
  const openSystemNotificationSettings = vi.fn(async () => {
    state.system = true;
    return true;
  });
  const push = {
    getAppPushEnabled: async () => state.app,
    getSystemNotificationEnabled: async () => state.system,
    setAppPushEnabled: async (enabled: boolean) => {
      state.app = enabled;
      return enabled;
    },
    openSystemNotificationSettings,
  };
  return { state, openSystemNotificationSettings, push: push as unknown as PushService };
}

test.each([
  [{ app: true, system: false }, true, { app: true, system: true }, 1],
  [{ app: false, system: true }, true, { app: true, system: true }, 1],
  [{ app: true, system: true }, false, { app: false, system: true }, 0],
])('with the switches %j, a tap turns notifications on: %s', async (before, isOn, after, timesOpened) => {
  const { state, openSystemNotificationSettings, push } = phone(before);
  const notifications = new PushSwitchNotifier(push);
  await notifications.toggle(); // ignored until the state is known
  await notifications.read();
  expect(notifications.isOn).toBe(!isOn);
  await Promise.all([notifications.toggle(), notifications.toggle()]);
  expect([notifications.isOn, state]).toEqual([isOn, after]);
  expect(openSystemNotificationSettings).toHaveBeenCalledTimes(timesOpened);
});
