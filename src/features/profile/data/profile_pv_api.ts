import { objectsOf, tryParseJson } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { StorageUtil } from '../../../utils/storage_util';

/** The trips that were looked at on this device. */
export class ProfilePvApi {
  getPvCount(): number {
    return objectsOf(tryParseJson(StorageUtil.getString('pv'))).length;
  }
}

export const profilePvApiProvider = provider(() => new ProfilePvApi());
