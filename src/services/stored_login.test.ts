import 'fake-indexeddb/auto';
import { beforeEach, expect, test } from 'vitest';
import { StorageUtil } from '../utils/storage_util';
import { currentOwnerKey } from './stored_login';

beforeEach(async () => {
  await StorageUtil.init();
  await StorageUtil.clear();
});

test.each([
  ['{"userId":42,"phone":"138"}', 'T', 'userId:42'],
  ['{"userId":1798234567890123456}', 'T', 'userId:1798234567890123456'],
  ['{"userId":" ","clientId":"c1"}', 'T', 'clientId:c1'],
  ['{"nickName":"旅人"}', 'abc', 'token:440920331'],
  ['{"userId":', ' abc ', 'token:440920331'],
  ['[1]', '', 'anonymous'],
  ['', '', 'anonymous'],
])('the user %s with the token "%s" is %s', async (userInfo, token, owner) => {
  await StorageUtil.setString('user_info', userInfo);
  await StorageUtil.setString('auth_token', token);
  expect(currentOwnerKey()).toBe(owner);
});
