import { objectOf, tryParseJson, writeJson } from '../utils/json';
import type { Shape } from '../utils/record';
import { StorageUtil } from '../utils/storage_util';
import { unsavedKey } from './stored_login';

export interface UnsavedInput<R> {
  of: (place: string) => R | undefined;
  keep: (place: string, input: R) => Promise<boolean>;
  forget: (place: string) => Promise<boolean>;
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
  };
};
