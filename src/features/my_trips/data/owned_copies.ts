import { currentOwnerKey, hasLogin } from '../../../services/stored_login';
import { isObject, type Json, textOf, tryParseJson, writeJson } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';

/** Copies of answers that only the same user may see again. */
export const ownedCopies = {
  readJson(key: string): Json | undefined {
    const copy = tryParseJson(StorageUtil.getString(key));
    if (isObject(copy) && '_ownerKey' in copy && 'raw' in copy)
      return textOf(copy['_ownerKey']) === currentOwnerKey() ? copy['raw'] : undefined;
    // Older copies have no owner. They were deleted with the login.
    return hasLogin() ? copy : undefined;
  },
  tryWriteJson: (key: string, raw: unknown): Promise<boolean> =>
    StorageUtil.setString(key, writeJson({ _ownerKey: currentOwnerKey(), raw })),
};
