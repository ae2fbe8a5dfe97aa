import { StorageUtil } from '../utils/storage_util';
import { settings } from './settings';

/** Regions whose users are served by the overseas host. */
export const overseasRegions = ['us', 'eur', 'others'];

/** The API's base address for the region that the user has chosen, or the given one of the main host. */
export function regionalBaseUrl(mainBaseUrl: string): string {
  const region = StorageUtil.getString('server_host') ?? '';
  return overseasRegions.includes(region) ? `${settings.overseasApiHost}/api` : mainBaseUrl;
}
