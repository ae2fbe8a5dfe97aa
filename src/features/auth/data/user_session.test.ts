import 'fake-indexeddb/auto';
import { expect, test } from 'vitest';
import { AppConfig } from '../../../config/app_config';
import { SessionManager } from '../../../services/session_manager';
import { StorageUtil } from '../../../utils/storage_util';
import { authApiProvider } from './auth_api';
import { userSessionProvider } from './user_session';

test('pages see a login and its end at once', async () => {
  AppConfig.init();
  await StorageUtil.init();
  const session = userSessionProvider();
  expect(session.state).toEqual({ loggedIn: false, userInfo: undefined });

  await authApiProvider().saveLoginSession({ token: 'T', nickName: '旅人' });
  expect(session.state).toEqual({ loggedIn: true, userInfo: { token: 'T', nickName: '旅人' } });

  await SessionManager.handleUnauthorized(401, { usedToken: 'T' });
  expect(session.state).toEqual({ loggedIn: false, userInfo: undefined });
});
