import { beforeEach, describe, expect, test } from 'vitest';
import { freshDevice } from '../testing/device';
import { StorageUtil } from '../utils/storage_util';
import { currentOwnerKey, hasLogin, removeLogin, storeLogin } from './stored_login';

beforeEach(async () => {
  await freshDevice();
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

test.each([
  ['T', true],
  [' ', false],
  ['abc\n', true],
  ['a\nb', false],
  ['令牌', false],
])('the token %j logs somebody in: %s', async (token, expected) => {
  await StorageUtil.setString('auth_token', token);
  expect(hasLogin()).toBe(expected);
});

describe('unsaved trips and searches of a user whose login the server has ended', () => {
  const left = () => [...StorageUtil.keysFrom('itinerary_'), ...StorageUtil.keysFrom('search_')];
  const kept = [
    'itinerary_author',
    'itinerary_create_draft',
    'itinerary_edit_draft_1',
    'itinerary_edit_draft_2',
    'search_history',
  ];

  test.each([
    ['wait for that user', { userId: 7 }, kept],
    ['go with the login of another one', { userId: 8 }, []],
  ])('%s', async (_, user, expected) => {
    await storeLogin({ token: 'T', userId: '7' });
    await StorageUtil.setAll(Object.fromEntries(kept.map(key => [key, '{}'])));
    await removeLogin();
    expect(left()).toEqual(kept);
    await storeLogin({ token: 'T2', ...user });
    expect(left()).toEqual(expected);
  });
});
