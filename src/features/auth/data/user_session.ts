import { currentOwnerKey, hasLogin, keptOwnerKey, loginChanges } from '../../../services/stored_login';
import { derived, Notifier, provider } from '../../../utils/notifier';
import { type AuthApi, authApiProvider } from './auth_api';
import type { LoginPayload } from './login_payload';

export interface UserSessionState {
  loggedIn: boolean;
  userInfo?: LoginPayload;
}

/** The login, for components. */
export class UserSessionNotifier extends Notifier<UserSessionState> {
  constructor(private readonly api: AuthApi) {
    super(storedSession(api));
    loginChanges().listen(() => this.refresh());
  }
  refresh() {
    this.set(storedSession(this.api));
  }
}

export const userSessionProvider = provider(() => new UserSessionNotifier(authApiProvider()));

/** The logged-in user. Listeners hear only of logins and logouts. */
export const loginOwner = derived(() => [userSessionProvider()], currentOwnerKey);

/**
 * Calls `forget` when the entered data of a user must be deleted: after a logout, or when another user logs in. If the
 * server ends the login and the same user logs in again, the data stays.
 */
export function onUserGone(forget: () => void): () => void {
  let owner = keptOwnerKey();
  return loginChanges().listen(() => {
    const before = owner;
    owner = keptOwnerKey();
    if (before && owner !== before) forget();
  });
}

function storedSession(api: AuthApi): UserSessionState {
  return { loggedIn: hasLogin(), userInfo: api.getCachedUserInfo() };
}
