import { isOfAnotherUser, keptOwnerKey } from '../../../services/stored_login';
import { attempt, succeeds, within } from '../../../utils/promises';
import { type AuthApi, authApiProvider } from '../../auth/data/auth_api';
import { userSessionProvider } from '../../auth/data/user_session';

/** Ends the login, with the server or without. False when the device did not forget it. */
export async function logOut(): Promise<boolean> {
  const auth = authApiProvider();
  const owner = keptOwnerKey();
  // On a network that stands still nobody stays logged in for long.
  await attempt('The server has not confirmed the logout', () => within(5000, auth.logout()));
  return forgetUser(auth, owner);
}

/** False when the account still exists. What the device keeps of the user goes with it, whatever page shows by then. */
export async function cancelAccount(): Promise<boolean> {
  const auth = authApiProvider();
  const owner = keptOwnerKey();
  const isCancelled = await succeeds('The account was not cancelled', () => auth.cancelAccount());
  if (isCancelled) await forgetUser(auth, owner);
  return isCancelled;
}

async function forgetUser(auth: AuthApi, owner: string | undefined) {
  if (isOfAnotherUser({ owner })) return true; // who has logged in meanwhile stays
  const isForgotten = await succeeds('The user was not forgotten', () => auth.clearLocalCache());
  userSessionProvider().refresh(); // whatever is left shows as it is
  return isForgotten;
}
