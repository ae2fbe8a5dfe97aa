import { Events } from '../utils/events';
import { attempt, within } from '../utils/promises';
import { StorageUtil } from '../utils/storage_util';
import { PushService } from './push_service';

/** Copies of the user's roadbooks and trips, which go with the login. */
export const tripCacheKeys = ['routebook_my_book_cache', 'routebook_my_itinerary_cache'];
const loginKeys = ['auth_token', 'user_info', 'profile_stats', ...tripCacheKeys];

let isClearing = false;

const hasLoginData = () => ['auth_token', 'user_info'].some(key => StorageUtil.getString(key)?.trim());

/** Ends the login when the server no longer accepts it, and tells those who show it. */
export const SessionManager = {
  /** One event each time an existing login was cleared. */
  onSessionCleared: new Events(),

  /**
   * Clears the login on a 401. A late answer to a request sent with an older token says nothing
   * about the login made since, so `usedToken` must be the one that is stored now.
   */
  handleUnauthorized: async (
    status: number | undefined,
    { errorCode, usedToken }: { errorCode?: number; usedToken: string },
  ) => {
    if ((status !== 401 && errorCode !== 401) || isClearing) return;
    if (usedToken !== (StorageUtil.getString('auth_token') ?? '')) return;
    isClearing = true;
    try {
      await SessionManager.clearAuthSession();
    } finally {
      isClearing = false;
    }
  },

  clearAuthSession: async () => {
    const hadLoginData = hasLoginData();
    await Promise.all([releasePushAlias(), ...loginKeys.map(StorageUtil.remove)]);
    // A login that the device did not remove is told to nobody: they would ask again, and be refused again.
    if (hadLoginData && !hasLoginData()) SessionManager.onSessionCleared.emit();
  },
};

/** The host may never answer; a logout must not hang on it. */
export const releasePushAlias = () =>
  attempt('Push alias release timed out', () => within(3000, PushService.instance.clearAlias()));
