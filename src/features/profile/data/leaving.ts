import { isLoginRefused, refusalIn } from '../../../network/api_exception';
import { isRefused } from '../../../services/send_once';
import { SessionManager } from '../../../services/session_manager';
import { isOfAnotherUser, keptOwnerKey } from '../../../services/stored_login';
import { provider } from '../../../utils/notifier';
import { attempt, succeeds, within } from '../../../utils/promises';
import { type AuthApi, authApiProvider } from '../../auth/data/auth_api';
import { userSessionProvider } from '../../auth/data/user_session';

/** Ends the login, with the server or without. Answers what went wrong, '' when the device forgot it. */
export async function logOut(): Promise<string> {
  const auth = authApiProvider();
  const owner = keptOwnerKey();
  // On a network that stands still nobody stays logged in for long.
  await attempt('The server has not confirmed the logout', () => within(5000, auth.logout()));
  return (await forgetUser(auth, owner)) ? '' : '退出登录失败，请稍候重试';
}

/**
 * Answers why the account still exists, as far as anybody knows, and '' once it is gone. What the device keeps of the user
 * goes with it, whatever page shows by then.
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
    if (!wasUnanswered || !isLoginRefused(error)) return refusalIn(error)?.trim() || '账号注销失败，请稍候重试';
  }
  await forgetUser(auth, owner);
  return '';
}

/** Whose account may be gone although no answer told so: it is, once the server refuses the login. */
const unansweredCancelling = provider(() => {
  const unanswered: { owner?: string } = {};
  SessionManager.onSessionCleared.listen(() => {
    if (unanswered.owner && unanswered.owner === keptOwnerKey()) forgetUser(authApiProvider(), unanswered.owner);
  });
  return unanswered;
});

async function forgetUser(auth: AuthApi, owner: string | undefined) {
  unansweredCancelling().owner = undefined;
  if (isOfAnotherUser({ owner })) return true; // who has logged in meanwhile stays
  const isForgotten = await succeeds('The user was not forgotten', () => auth.clearLocalCache());
  userSessionProvider().refresh(); // whatever is left shows as it is
  return isForgotten;
}
