import { attempt, succeeds } from '../../../utils/promises';
import { type AuthApi, authApiProvider } from '../../auth/data/auth_api';
import { userSessionProvider } from '../../auth/data/user_session';

/** Ends the login, with the server or without. False when the device did not forget it. */
export async function logOut(): Promise<boolean> {
  const auth = authApiProvider();
  await attempt('The server was not told of the logout', () => auth.logout());
  return forgetUser(auth);
}

/** False when the account still exists. What the device keeps of the user goes with it, whatever page shows by then. */
export async function cancelAccount(): Promise<boolean> {
  const auth = authApiProvider();
  const isCancelled = await succeeds('The account was not cancelled', () => auth.cancelAccount());
  if (isCancelled) await forgetUser(auth);
  return isCancelled;
}

async function forgetUser(auth: AuthApi) {
  const isForgotten = await succeeds('The user was not forgotten', () => auth.clearLocalCache());
  userSessionProvider().refresh(); // whatever is left shows as it is
  return isForgotten;
}
