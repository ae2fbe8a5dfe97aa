import { withoutToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { stillHere } from '../../../navigation/still_here';
import { isLoginRefused } from '../../../network/api_exception';
import { hasLogin, keptOwnerKey } from '../../../services/stored_login';
import { toast } from '../../../utils/toast';
import { showConfirm } from '../../../widgets/dialog';

/**
 * For what needs a login: `if (!(await ensureLoggedIn())) return;`
 * Who is not logged in is asked, and may log in first.
 */
export async function ensureLoggedIn(): Promise<boolean> {
  if (hasLogin()) return true;
  const question = { title: '需要登录', message: '请先登录后继续使用该功能。', confirm: '去登录' };
  return (await showConfirm(question)) && logIn();
}

/**
 * The same for work that sends something: when the login ends during the work, the user may log in again, and the work is
 * done then. Answers what the work gives, or nothing when there is no login for it: the user knows.
 */
export async function whileLoggedIn<T>(
  work: () => Promise<T>,
  isDone: (result: T) => boolean = Boolean,
): Promise<T | undefined> {
  const hasEnded = () => !hasLogin();
  if (!(await ensureLoggedIn())) return undefined;
  for (;;) {
    const page = nav.topPage;
    try {
      const result = await withoutToasts(hasEnded, work);
      if (isDone(result) || hasLogin()) return result;
    } catch (error) {
      if (hasLogin()) throw error;
    }
    const message = '登录已过期，请重新登录';
    if (nav.topPage !== page) toast.text(message);
    const question = { title: '登录已过期', message: '请重新登录，之后将继续刚才的操作。', confirm: '去登录' };
    if (nav.topPage !== page || !(await showConfirm(question)) || !(await logIn())) return undefined;
  }
}

/** For what guests may have, too, unless the server wants a login for it. */
export async function logInWhereNeeded(work: () => Promise<void>) {
  const isHere = stillHere();
  try {
    await work();
  } catch (error) {
    if (!isLoginRefused(error)) throw error;
    if (isHere()) await whileLoggedIn(work, () => true);
    else toast.text('登录已过期，请重新登录');
  }
}

/**
 * Opens the login page without a question. Answers whether the page that asked can go on, once the login page is closed:
 * what one user has begun is not for another one to finish.
 */
export async function logIn(): Promise<boolean> {
  const page = nav.top;
  const owner = keptOwnerKey();
  await nav.push('/auth');
  return hasLogin() && nav.entries.includes(page) && (owner ?? keptOwnerKey()) === keptOwnerKey();
}
