import { useCallback, useRef, useSyncExternalStore } from 'react';
import { Events } from './events';

/** Something with a current value that tells its listeners when it changed. */
export interface Source<S> {
  readonly state: S;
  subscribe(listener: () => void): () => void;
}

/** The state of a request. The last value stays readable during a new request, and after it fails. */
export interface Loadable<T> {
  readonly status: 'loading' | 'loaded' | 'failed';
  readonly value?: T;
  /** Why the last request that failed did so. */
  readonly error?: unknown;
}

/** The state after its request was cancelled: what was loading counts as failed. */
export const cancelled = <L extends { readonly status: string }>(state: L): L =>
  state.status === 'loading' ? { ...state, status: 'failed' } : state;

/** Holds one immutable record; its operations replace it with a changed copy. */
export class Notifier<S> implements Source<S> {
  private current: S;
  readonly #changes = new Events();
  /** Called when nobody listens any more, for example by a family that drops the notifier then. */
  onUnused?: () => void;

  constructor(initial: S) {
    this.current = initial;
  }
  get state() {
    return this.current;
  }

  protected set(change: Partial<S>) {
    this.current = { ...this.current, ...change };
    this.#changes.emit();
  }
  subscribe = (listener: () => void) => {
    const end = this.#changes.listen(listener);
    return () => {
      end();
      if (this.onUnused)
        setTimeout(() => {
          if (!this.#changes.hasListeners) this.onUnused?.();
        });
    };
  };
  /** Called when a family drops the notifier: cancel timers and requests here. */
  dispose() {}
}

const resets = new Set<() => void>();

/** Tests: forget every provided instance. */
export function resetProviders() {
  for (const reset of resets) reset();
}

/** One app-wide instance, made on first use. */
export function provider<T>(create: () => T): () => T {
  let made: { value: T } | undefined;
  resets.add(() => {
    made = undefined;
  });
  return () => {
    made ??= { value: create() };
    return made.value;
  };
}

/** One instance per key, kept for the run of the app, or dropped when nobody listens any more. */
export function family<K, T>(create: (key: K) => T, life: 'keep' | 'drop' = 'keep'): (key: K) => T {
  const members = new Map<K, T>();
  resets.add(() => members.clear());
  return key => {
    const known = members.get(key);
    if (known) return known;
    const made = create(key);
    members.set(key, made);
    if (life === 'drop' && made instanceof Notifier)
      made.onUnused = () => {
        if (members.get(key) === made) members.delete(key);
        made.dispose();
      };
    return made;
  };
}

/** A read-only value computed from others. */
export function derived<T>(sources: () => Source<unknown>[], compute: () => T): Source<T> {
  return {
    get state() {
      return compute();
    },
    subscribe(listener) {
      let last = compute();
      const ends = sources().map(source =>
        source.subscribe(() => {
          const next = compute();
          if (isSame(next, last)) return;
          last = next;
          listener();
        }),
      );
      return () => {
        for (const end of ends) end();
      };
    },
  };
}

/** Reads a value in a component, which renders again only when the selected part changed. */
export function useValue<S, T = S>(source: Source<S>, select: (state: S) => T = s => s as unknown as T): T {
  const last = useRef<{ value: T }>(undefined);
  return useSyncExternalStore(
    useCallback((listener: () => void) => source.subscribe(listener), [source]),
    () => {
      const value = select(source.state);
      if (!last.current || !isSame(last.current.value, value)) last.current = { value };
      return last.current.value;
    },
  );
}

/** Equal, or plain objects or lists whose members are equal. */
function isSame(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  const kind = Object.getPrototypeOf(a);
  if (kind !== Object.getPrototypeOf(b) || (kind !== Object.prototype && kind !== Array.prototype)) return false;
  const [x, y] = [a as Record<string, unknown>, b as Record<string, unknown>];
  const keys = Object.keys(x);
  return keys.length === Object.keys(y).length && keys.every(key => Object.is(x[key], y[key]));
}
