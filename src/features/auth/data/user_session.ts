import { currentOwnerKey, hasLogin, keptOwnerKey, loginChanges } from '../../../services/stored_login';
import { derived, Notifier, provider } from '../../../utils/notifier';
import { type AuthApi, authApiProvider } from './auth_api';
import type { LoginPayload } from './login_payload';

export interface UserSessionState {
  loggedIn: boolean;
  userInfo?: LoginPayload;
}

/** The login as pages show it. */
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

/** Whose login the app shows: its listeners hear of every login and logout, and of nothing else. */
export const loginOwner = derived(() => [userSessionProvider()], currentOwnerKey);

/**
 * Tells when what a user entered must go: after a logout, and when somebody else logs in. Who logs in again after the
 * server ended the login finds it as it was.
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
