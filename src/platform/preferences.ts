import { change, read, result } from './database';

export type PreferenceValue = string | boolean | number | string[];

/** The device's preference store: read once, then answered at once from memory. */
export class Preferences {
  private readonly copy: Map<string, PreferenceValue>;

  constructor(stored: Iterable<readonly [string, PreferenceValue]>) {
    this.copy = new Map(stored);
  }

  get(key: string) {
    return this.copy.get(key);
  }
  has(key: string) {
    return this.copy.has(key);
  }
  set(key: string, value: PreferenceValue) {
    return this.store(key, value, () => change('preferences', s => s.put(value, key)));
  }
  remove(key: string) {
    return this.store(key, undefined, () => change('preferences', s => s.delete(key)));
  }
  async clear() {
    const before = [...this.copy];
    this.copy.clear();
    try {
      await change('preferences', s => s.clear());
    } catch (error) {
      for (const [key, value] of before) if (!this.copy.has(key)) this.copy.set(key, value);
      throw error;
    }
  }

  /** Reads give the new value at once; when the device refuses it, the old one is back. */
  private async store(key: string, value: PreferenceValue | undefined, write: () => Promise<void>) {
    const before = this.copy.get(key);
    this.put(key, value);
    try {
      await write();
    } catch (error) {
      if (this.copy.get(key) === value) this.put(key, before);
      throw error;
    }
  }
  private put(key: string, value: PreferenceValue | undefined) {
    if (value === undefined) this.copy.delete(key);
    else this.copy.set(key, value);
  }
}

let opened: Promise<Preferences> | undefined;

/** Every call answers the same store, so that no copy in memory misses a write. */
export function openPreferences(): Promise<Preferences> {
  opened ??= load().catch(error => {
    opened = undefined;
    throw error;
  });
  return opened;
}

async function load() {
  const [keys, values] = await read('preferences', s => Promise.all([result(s.getAllKeys()), result(s.getAll())]));
  return new Preferences(keys.map((key, i) => [String(key), values[i]] as const));
}
