import { withoutToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { stillHere } from '../../../navigation/still_here';
import { isLoginRefused } from '../../../network/api_exception';
import { hasLogin, keptOwnerKey } from '../../../services/stored_login';
import { toast } from '../../../utils/toast';
import { showConfirm } from '../../../widgets/dialog';

export const loginExpired = '登录已过期，请重新登录';

/**
 * Asks a user who is not logged in to do so. Resolves with false when there is still no login afterwards. Use it like
 * this: `if (!(await ensureLoggedIn())) return;`
 */
export async function ensureLoggedIn(): Promise<boolean> {
  if (hasLogin()) return true;
  const question = { title: '需要登录', message: '请先登录后继续使用该功能。', confirm: '去登录' };
  return (await showConfirm(question)) && logIn();
}

/**
 * Runs work that sends something and needs a login. When the login ends during the work, the user can log in again, and
 * the work is repeated. Resolves with the work's result, or with nothing if the user does not log in. So the
 * work must resolve with something true when it is done, or `isDone` must tell.
 */
export async function whileLoggedIn<T>(
  work: () => Promise<T>,
  isDone: (result: T) => boolean = Boolean,
): Promise<T | undefined> {
  const hasEnded = () => !hasLogin();
  if (!(await ensureLoggedIn())) return undefined;
  for (;;) {
    const page = nav.topPage;
    const owner = keptOwnerKey();
    try {
      const result = await withoutToasts(hasEnded, work);
      if (isDone(result) || hasLogin()) return result;
    } catch (error) {
      if (hasLogin()) throw error;
    }
    // After a logout, another user may log in, and must not go on with this.
    if (nav.topPage !== page || keptOwnerKey() !== owner) {
      toast.text(loginExpired);
      return undefined;
    }
    const question = { title: '登录已过期', message: '请重新登录，之后将继续刚才的操作。', confirm: '去登录' };
    if (!(await showConfirm(question)) || !(await logIn())) return undefined;
  }
}

/** Runs work that guests may do. Only if the server asks for a login, the user logs in and the work is repeated. */
export async function logInWhereNeeded(work: () => Promise<void>) {
  const isHere = stillHere();
  try {
    await work();
  } catch (error) {
    if (!isLoginRefused(error)) throw error;
    if (isHere()) await whileLoggedIn(work, () => true);
    else toast.text(loginExpired);
  }
}

/**
 * Opens the login page without a question. Resolves with true if the page below can go on. It cannot go on when another
 * user has logged in.
 */
export async function logIn(): Promise<boolean> {
  const page = nav.top;
  const owner = keptOwnerKey();
  await nav.push('/auth');
  return hasLogin() && nav.entries.includes(page) && (owner ?? keptOwnerKey()) === keptOwnerKey();
}
