import { objectOf, tryParseJson, writeJson } from '../utils/json';
import { provider } from '../utils/notifier';
import type { Shape } from '../utils/record';
import { StorageUtil } from '../utils/storage_util';
import { unsavedKey } from './stored_login';

export interface UnsavedInput<R> {
  of: (place: string) => R | undefined;
  keep: (place: string, input: R) => Promise<boolean>;
  forget: (place: string) => Promise<boolean>;
  /** The places with input whose names begin like this. */
  placesFrom: (beginning: string) => string[];
}

/**
 * Keeps what the user is entering at a place, so that it comes back there after the app was ended. Another user's login
 * deletes it.
 */
export const unsavedInput = <R>(
  kind: 'place' | 'addition' | 'bill' | 'paper' | 'comment' | 'reply' | 'message' | 'question' | 'feedback' | 'demand',
  { fromJson, toJson }: Shape<R>,
): UnsavedInput<R> => {
  const keyOf = (place: string) => `${unsavedKey}${kind}_${place}`;
  return {
    of: place => {
      const stored = StorageUtil.getString(keyOf(place));
      return stored ? fromJson(objectOf(tryParseJson(stored))) : undefined;
    },
    keep: (place, input) => StorageUtil.setString(keyOf(place), writeJson(toJson(input))),
    forget: place => StorageUtil.remove(keyOf(place)),
    placesFrom: beginning => StorageUtil.keysFrom(keyOf(beginning)).map(key => key.slice(keyOf('').length)),
  };
};

/** The ids of the forms that are being sent. */
const beingSent = provider(() => new Set<string>());

/**
 * Keeps what the user enters in a form until the server has it or the user gives it up. The user may close the form while
 * it is being sent. Another form then begins empty, and what could not be sent comes back in the next one.
 */
export class UnsentForm<R> {
  /** If the input comes back in another form, that has the same id. */
  readonly id: string;
  private isClosed = false;

  /** Goes on with the last input that was left at the place and is `wanted`. */
  constructor(
    private readonly unsaved: UnsavedInput<R>,
    place: string,
    wanted: (input: R) => boolean = () => true,
  ) {
    const beginning = `${place}\n`; // the name of a place may begin with that of another
    const left = unsaved.placesFrom(beginning).findLast(id => !beingSent().has(id) && wanted(unsaved.of(id) as R));
    this.id = left ?? `${beginning}${Date.now()}${Math.random()}`;
  }
  get input(): R | undefined {
    return this.unsaved.of(this.id);
  }
  get isBeingSent() {
    return beingSent().has(this.id);
  }
  keep(input: R) {
    const isKept = !this.isClosed || this.input; // a closed form can still get a picture while it is being sent
    if (isKept) this.unsaved.keep(this.id, input);
  }
  /** Call this when the user closes the form. Only what is being sent stays. */
  close() {
    this.isClosed = true;
    if (!this.isBeingSent) this.unsaved.forget(this.id);
  }
  /** Call this with the work that sends the input. It must resolve with something true when it is done. */
  async whileSending<T>(work: Promise<T>): Promise<T> {
    beingSent().add(this.id);
    try {
      const result = await work;
      if (result) this.unsaved.forget(this.id);
      return result;
    } finally {
      beingSent().delete(this.id);
    }
  }
}
