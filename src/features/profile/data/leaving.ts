import { isLoginRefused, isRefused, refusalIn } from '../../../network/api_exception';
import { SessionManager } from '../../../services/session_manager';
import { isOfAnotherUser, keptOwnerKey } from '../../../services/stored_login';
import { provider } from '../../../utils/notifier';
import { attempt, succeeds, within } from '../../../utils/promises';
import { type AuthApi, authApiProvider } from '../../auth/data/auth_api';
import { userSessionProvider } from '../../auth/data/user_session';

/** Logs out, even if the server does not answer. Returns '' if the device has deleted the login, else a message. */
export async function logOut(): Promise<string> {
  const auth = authApiProvider();
  const owner = keptOwnerKey();
  // On a slow network the logout does not wait longer than this.
  await attempt('The server has not confirmed the logout', () => within(5000, auth.logout()));
  return (await forgetUser(auth, owner)) ? '' : '退出登录失败，请稍候重试';
}

/**
 * Cancels the account. Returns '' after a success, otherwise the reason of the failure. After a success the device
 * deletes everything about the user, even if the page was closed meanwhile.
 */
export async function cancelAccount(): Promise<string> {
  const auth = authApiProvider();
  const owner = keptOwnerKey();
  const unanswered = unansweredCancelling();
  const wasUnanswered = owner !== undefined && unanswered.owner === owner;
  try {
    await auth.cancelAccount();
  } catch (error) {
    console.debug(`The account was not cancelled: ${error}`);
    unanswered.owner = isRefused(error) ? undefined : owner;
    if (!wasUnanswered || !isLoginRefused(error)) return refusalIn(error) ?? '账号注销失败，请稍候重试';
  }
  await forgetUser(auth, owner);
  return '';
}

/** A user whose cancellation got no answer. If the server later refuses this user's login, the account is gone. */
const unansweredCancelling = provider(() => {
  const unanswered: { owner?: string } = {};
  SessionManager.onSessionCleared.listen(() => {
    if (unanswered.owner && unanswered.owner === keptOwnerKey()) forgetUser(authApiProvider(), unanswered.owner);
  });
  return unanswered;
});

async function forgetUser(auth: AuthApi, owner: string | undefined) {
  unansweredCancelling().owner = undefined;
  if (isOfAnotherUser({ owner })) return true; // another user has logged in: delete nothing
  const isForgotten = await succeeds('The user was not forgotten', () => auth.clearLocalCache());
  userSessionProvider().refresh(); // shows what could not be deleted
  return isForgotten;
}
