/*
 * Checks where a tap on a banner leads: to a page in the app, to the mini program or only to a
 * toast. Spies replace navigator, WeChat and toasts. By default WeChat is installed and opens the
 * mini program.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { nav } from '../../../navigation/navigator';
import { weChat } from '../../../platform/wechat';
import { toast } from '../../../utils/toast';
import { openBanner } from './open_banner';

const push = vi.spyOn(nav, 'push').mockResolvedValue(undefined);
const say = vi.spyOn(toast, 'text').mockReturnValue(undefined);
vi.spyOn(weChat, 'registerApp').mockResolvedValue(undefined);
const isInstalled = vi.spyOn(weChat, 'isInstalled').mockResolvedValue(true);
const openMiniProgram = vi.spyOn(weChat, 'openMiniProgram').mockResolvedValue(true);
// Clears the recorded calls but keeps the results set above, which a reset would lose.
beforeEach(() => vi.clearAllMocks());

const banner = (type: number, pathUrl?: string, name = ' 活动 ') => ({ name, imageUrl: '', type, pathUrl });

// Spaces around the address are cut, and a blank name gives way to a general title.
test.each([
  [' https://a.example/x?y=1 ', '活动', { url: 'https://a.example/x?y=1', title: '活动' }],
  ['http://a.example', ' ', { url: 'http://a.example', title: '活动详情' }],
])('the web page %s opens within the app', async (pathUrl, name, args) => {
  await openBanner(banner(2, pathUrl, name));
  expect(push).toHaveBeenCalledWith('/poi/website', args);
});

test.each([undefined, '  ', 'javascript:alert(1)', 'file:///data/x', '/profile'])('%s opens nothing', async pathUrl => {
  await openBanner(banner(0, pathUrl));
  expect(push).not.toHaveBeenCalled();
  expect(say).toHaveBeenCalledWith('暂无跳转链接');
});

// The first part is the account, the second the video, and further parts are ignored. Encoding
// turns the & of '账号&1' into %26, so it cannot begin a new parameter. In 'a,,b' the second part is
// empty and feedId is left out.
test.each([
  [' 账号&1 , 视频/2 ,3', 'scene=app_banner_video&finderUserName=%E8%B4%A6%E5%8F%B7%261&feedId=%E8%A7%86%E9%A2%91%2F2'],
  ['a,,b', 'scene=app_banner_video&finderUserName=a'],
  ['a', 'scene=app_banner_video'],
])('the video "%s" opens through the mini program', async (pathUrl, query) => {
  await openBanner(banner(1, pathUrl));
  expect(openMiniProgram).toHaveBeenCalledWith(expect.any(String), `pages/homepage/homepage?${query}`);
  expect(say).not.toHaveBeenCalled();
});

test('the user learns why a video did not open', async () => {
  // Holds for one call, so the second banner gets as far as the mini program.
  isInstalled.mockResolvedValueOnce(false);
  await openBanner(banner(1, 'a,b'));
  openMiniProgram.mockRejectedValueOnce(new Error('unsupported'));
  await openBanner(banner(1, 'a,b'));
  expect(say.mock.calls).toEqual([['请先安装微信'], ['打开小程序失败']]);
});
