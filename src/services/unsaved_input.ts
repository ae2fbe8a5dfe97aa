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
 * What is being entered at one place: it comes back there when the app ends before it is saved. The last input of each
 * kind is kept, until another user logs in.
 */
export const unsavedInput = <R>(
  kind: 'remark' | 'place' | 'bill' | 'paper' | 'comment' | 'reply' | 'message' | 'question' | 'feedback' | 'demand',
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
