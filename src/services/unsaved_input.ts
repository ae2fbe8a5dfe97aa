import { objectOf, textOf, tryParseJson, writeJson } from '../utils/json';
import type { Shape } from '../utils/record';
import { StorageUtil } from '../utils/storage_util';
import { unsavedKey } from './stored_login';

export interface UnsavedInput<R> {
  of: (place: string) => R | undefined;
  keep: (place: string, input: R) => Promise<boolean>;
  forget: () => Promise<boolean>;
}

/**
 * Keeps what the user is entering, so that it comes back after the app was ended. Only the last input of each kind is
 * kept, and another user's login deletes it.
 */
export const unsavedInput = <R>(
  kind: 'place' | 'bill' | 'paper' | 'comment' | 'reply' | 'message' | 'question' | 'feedback' | 'demand',
  { fromJson, toJson }: Shape<R>,
): UnsavedInput<R> => {
  const key = unsavedKey + kind;
  return {
    of: place => {
      const kept = objectOf(tryParseJson(StorageUtil.getString(key)));
      return textOf(kept['place']) === place ? fromJson(kept) : undefined;
    },
    keep: (place, input) => StorageUtil.setString(key, writeJson({ place, ...toJson(input) })),
    forget: () => StorageUtil.remove(key),
  };
};
