import { ApiException } from '../network/api_exception';
import { currentOwnerKey } from './stored_login';

/**
 * For work with several requests: another user may log in between them. Call this at the beginning, and call the returned
 * function before each request that sends something. It throws if the user has changed.
 */
export function forUserOfNow(): () => void {
  const owner = currentOwnerKey();
  return () => {
    if (currentOwnerKey() !== owner) throw new ApiException('登录已变化，请重新提交');
  };
}
