import { change, read, refillWith, result } from './database';
import { forgetUrls } from './files';

export type PreferenceValue = string | boolean | number | string[];

/** Tells the browser's other tabs of the app which values were changed; undefined means all. */
type Changed = string[] | undefined;
const otherTabs = globalThis.document && new BroadcastChannel('preferences');

/** The device's preferences. They are read once and then answered from memory, also after changes by other tabs. */
export class Preferences {
  /** What is stored on the device. While a change is being stored, `current` already has the new value. */
  private readonly stored: Map<string, PreferenceValue>;
  private readonly current: Map<string, PreferenceValue>;
  /** What is being changed here. */
  private readonly underWay: string[] = [];

  constructor(stored: Iterable<readonly [string, PreferenceValue]>) {
    this.stored = new Map(stored);
    this.current = new Map(this.stored);
  }

  get(key: string) {
    return this.current.get(key);
  }
  has(key: string) {
    return this.current.has(key);
  }
  keys() {
    return [...this.current.keys()];
  }
  /** Changes all of these values or, when the device refuses, none; undefined removes one. */
  async set(values: Record<string, PreferenceValue | undefined>) {
    const changes = Object.entries(values);
    const keys = Object.keys(values);
    for (const [key, value] of changes) put(this.current, key, value);
    this.underWay.push(...keys);
    try {
      await change('preferences', s => {
        for (const [key, value] of changes) value === undefined ? s.delete(key) : s.put(value, key);
      });
      for (const [key, value] of changes) put(this.stored, key, value);
      otherTabs?.postMessage(keys satisfies Changed);
    } catch (error) {
      for (const [key, value] of changes)
        if (this.current.get(key) === value) put(this.current, key, this.stored.get(key));
      throw error;
    } finally {
      for (const key of keys) this.underWay.splice(this.underWay.indexOf(key), 1);
    }
  }
  /** Reads values again that other tabs may have changed. */
  async renew(changed?: Changed) {
    const now = new Map(await (changed ? readSome(changed) : readAll()));
    for (const key of changed ?? new Set([...this.stored.keys(), ...now.keys()])) {
      if (this.underWay.includes(key)) continue; // this tab's change ends later and wins
      put(this.stored, key, now.get(key));
      put(this.current, key, now.get(key));
    }
  }
  /** Deletes all data of the app. Preferences and files go in one step: without preferences nobody finds the files. */
  async clear() {
    this.current.clear();
    try {
      await change(['preferences', 'files'], (...stores) => {
        for (const s of stores) s.clear();
      });
      this.stored.clear();
      forgetUrls();
      otherTabs?.postMessage(undefined satisfies Changed);
    } catch (error) {
      for (const [key, value] of this.stored) if (!this.current.has(key)) this.current.set(key, value);
      throw error;
    }
  }
}

function put(values: Map<string, PreferenceValue>, key: string, value: PreferenceValue | undefined) {
  if (value === undefined) values.delete(key);
  else values.set(key, value);
}

let opened: Promise<Preferences> | undefined;

/** Every call gets the same object, so that its copy in memory is always complete. */
export function openPreferences(): Promise<Preferences> {
  opened ??= load().catch(error => {
    opened = undefined;
    throw error;
  });
  return opened;
}

const listeners: ((changed: Changed) => void)[] = [];
/** Calls back once the store holds what another tab has changed. */
export function onChangeInOtherTab(listener: (changed: Changed) => void) {
  listeners.push(listener);
}

async function load() {
  const preferences = new Preferences(await readAll());
  otherTabs?.addEventListener('message', async ({ data }: MessageEvent<Changed>) => {
    await preferences.renew(data);
    for (const listener of listeners) listener(data);
  });
  refillWith(s => {
    for (const key of preferences.keys()) s.put(preferences.get(key), key);
  });
  return preferences;
}

type Entries = (readonly [key: string, value: PreferenceValue | undefined])[];

async function readAll() {
  const [keys, values] = await read('preferences', s => Promise.all([result(s.getAllKeys()), result(s.getAll())]));
  return keys.map((key, i) => [String(key), values[i] as PreferenceValue] as const);
}
const readSome = (keys: string[]): Promise<Entries> =>
  read('preferences', s => Promise.all(keys.map(async key => [key, await result(s.get(key))] as const)));
