import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import type { ApiService } from '../../../services/api_service';
import { storedUser, storeLogin } from '../../../services/stored_login';
import { later } from '../../../testing/answers';
import { freshDevice } from '../../../testing/device';
import { ProfileApi } from './profile_api';
import { ProfileEditNotifier } from './profile_edit';

const api = new ProfileApi({} as ApiService);
const editUserInfo = vi.spyOn(api, 'editUserInfo');
const uploadAvatar = vi.spyOn(api, 'uploadAvatar');
let profile: ProfileEditNotifier;

beforeEach(async () => {
  vi.resetAllMocks();
  editUserInfo.mockResolvedValue(true);
  uploadAvatar.mockResolvedValue('new.jpg');
  await freshDevice();
  await storeLogin({ userId: 1, token: 'T', nickname: '旅人', avatar: 'old.jpg' });
  profile = new ProfileEditNotifier(api, () => {});
});

test('a change of the picture keeps the name, and a change of the name keeps the picture', async () => {
  expect(await profile.updateNickName('山野')).toBe(true);
  expect(editUserInfo).toHaveBeenLastCalledWith('old.jpg', '山野');
  await storeLogin({ userId: 1, token: 'T', nickname: '旅人', avatar: 'old.jpg' });
  expect(await profile.uploadAvatar('/picked')).toBe(true);
  expect(editUserInfo).toHaveBeenLastCalledWith('new.jpg', '旅人');
  expect(storedUser()).toMatchObject({ avatarUrl: 'new.jpg', avatar: 'new.jpg', nickName: '旅人' });
});

test('a name that changes while a picture is sent stays changed', async () => {
  const upload = later<string>();
  uploadAvatar.mockReturnValue(upload.promise);
  const uploaded = profile.uploadAvatar('/picked');
  await profile.updateNickName('山野');
  upload.give('new.jpg');
  await uploaded;
  expect(editUserInfo).toHaveBeenLastCalledWith('new.jpg', '山野');
});

test('a name whose answer was lost is sent with the next picture, but not a name that was refused', async () => {
  editUserInfo.mockRejectedValueOnce(new ApiException('没有网络'));
  await profile.updateNickName('山野');
  editUserInfo.mockRejectedValueOnce(new ApiException('昵称含有敏感词', { code: 500 }));
  await profile.updateNickName('坏词');
  expect(storedUser()).toMatchObject({ nickname: '旅人' });
  await profile.uploadAvatar('/picked');
  expect(editUserInfo).toHaveBeenLastCalledWith('new.jpg', '山野');
  expect(storedUser()).toMatchObject({ nickName: '山野', avatar: 'new.jpg' });
});

test('a picture that arrives after another login is nobody’s', async () => {
  const upload = later<string>();
  uploadAvatar.mockReturnValue(upload.promise);
  const uploaded = profile.uploadAvatar('/picked');
  await storeLogin({ userId: 2, token: 'U', nickName: '别人' });
  upload.give('new.jpg');
  expect(await uploaded).toBe(false);
  expect(editUserInfo).not.toHaveBeenCalled();
  expect(storedUser()).toEqual({ userId: 2, token: 'U', nickName: '别人' });
});

test.each([
  ['the server’s message', () => editUserInfo.mockRejectedValue(new ApiException('昵称含有敏感词')), '昵称含有敏感词'],
  ['a general message after a refusal', () => editUserInfo.mockResolvedValue(false), '上传失败，请稍候重试'],
  ['the same message without an address', () => uploadAvatar.mockResolvedValue(''), '上传失败，请稍候重试'],
])('a failed change of the picture changes nothing and shows %s', async (_, fail, message) => {
  fail();
  expect(await profile.uploadAvatar('/picked')).toBe(false);
  expect(profile.state).toEqual({ uploading: false, saving: false, message });
  expect(storedUser()).toMatchObject({ avatar: 'old.jpg' });
});
