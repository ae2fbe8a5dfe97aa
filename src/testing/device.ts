import 'fake-indexeddb/auto';
import { AppConfig } from '../config/app_config';
import type { PreferenceValue } from '../platform/preferences';
import { storeLogin } from '../services/stored_login';
import { resetProviders } from '../utils/notifier';
import { StorageUtil } from '../utils/storage_util';

/** The app as it starts on a device that keeps nothing but these preferences. */
export async function freshDevice(preferences: Record<string, PreferenceValue> = {}) {
  resetProviders();
  AppConfig.init();
  await StorageUtil.init();
  await StorageUtil.clear();
  await StorageUtil.setAll(preferences);
}

export const logInAs = (userId: number) => storeLogin({ userId, token: `token of ${userId}` });
