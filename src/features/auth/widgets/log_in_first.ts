import { nav } from '../../../navigation/navigator';
import { hasLogin, keptOwnerKey } from '../../../services/stored_login';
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
 * Opens the login page without a question. Answers whether the page that asked can go on, once the login page is closed:
 * what one user has begun is not for another one to finish.
 */
export async function logIn(): Promise<boolean> {
  const page = nav.top;
  const owner = keptOwnerKey();
  await nav.push('/auth');
  return hasLogin() && nav.entries.includes(page) && (owner ?? keptOwnerKey()) === keptOwnerKey();
}
