import { Events } from '../utils/events';
import { attempt, within } from '../utils/promises';
import { PushService } from './push_service';
import { hasLogin, removeLogin, storedToken, storedUser } from './stored_login';

let isClearing = false;

/** Ends the login when the server no longer accepts it, and tells those who show it. */
export const SessionManager = {
  /** One event each time an existing login was cleared. */
  onSessionCleared: new Events(),

  /**
   * Clears the login on a 401. `usedToken` must be the stored token: the answer to an older request may come late and
   * says nothing about a new login.
   */
  handleUnauthorized: async (
    status: number | undefined,
    { errorCode, usedToken }: { errorCode?: number; usedToken?: string },
  ) => {
    if ((status !== 401 && errorCode !== 401) || isClearing || usedToken !== storedToken()) return;
    isClearing = true;
    try {
      await SessionManager.clearAuthSession();
    } finally {
      isClearing = false;
    }
  },

  clearAuthSession: async () => {
    const hadLogin = hasLogin() || storedUser() !== undefined;
    const [isRemoved] = await Promise.all([removeLogin(), releasePushAlias()]);
    // If the device could not remove the login, no event is sent: pages would load again, and be refused again.
    if (hadLogin && isRemoved) SessionManager.onSessionCleared.emit();
  },
};

/** The host may never answer; a logout must not hang on it. */
export const releasePushAlias = () =>
  attempt('Push alias release timed out', () => within(3000, PushService.instance.clearAlias()));
