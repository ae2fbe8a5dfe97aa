import { openPreferences, type Preferences, type PreferenceValue } from '../platform/preferences';
import { attempt, within } from './promises';

let store: Preferences | undefined;

const read = <T extends PreferenceValue>(key: string, isKind: (value: unknown) => value is T): T | undefined => {
  const value = store?.get(key);
  return isKind(value) ? value : undefined;
};
const write = async (work: (opened: Preferences) => Promise<void>): Promise<boolean> => {
  if (!store) return false;
  try {
    await within(10_000, work(store)); // a change may never end; then the app goes on without it
    return true;
  } catch (error) {
    console.debug(`Preference store refused a write: ${error}`);
    return false;
  }
};

/** The app's settings, flags and small caches under one flat set of keys. Before `init`, reads find nothing. */
export const StorageUtil = {
  init: async () => {
    store = await within(5000, openPreferences()); // some devices never answer, and the app must still start
  },

  getString: (key: string) => read(key, value => typeof value === 'string'),
  getBool: (key: string) => read(key, value => typeof value === 'boolean'),
  getInt: (key: string) => read(key, value => typeof value === 'number'),
  getStringList: (key: string) => read(key, value => Array.isArray(value))?.slice(),
  containsKey: (key: string) => store?.has(key) ?? false,
  keysFrom: (beginning: string) => store?.keys().filter(key => key.startsWith(beginning)) ?? [],

  /** Reads these values again, because another browser tab may have changed them. */
  renew: async (keys: string[]) => {
    await attempt('Preferences were not read anew', async () => store?.renew(keys));
  },

  /** Writes, `remove` and `clear` answer whether the device has stored the change. */
  setString: (key: string, value: string) => write(s => s.set({ [key]: value })),
  setBool: (key: string, value: boolean) => write(s => s.set({ [key]: value })),
  setInt: (key: string, value: number) => write(s => s.set({ [key]: value })),
  setStringList: (key: string, value: readonly string[]) => write(s => s.set({ [key]: [...value] })),
  remove: (key: string) => write(s => s.set({ [key]: undefined })),
  /** Changes several values together: all of them or, after a failure, none. Undefined removes one. */
  setAll: (values: Record<string, PreferenceValue | undefined>) => write(s => s.set(values)),
  /** Forgets everything, the app's files too. */
  clear: () => write(s => s.clear()),
};
