import { beforeEach, describe, expect, test, vi } from 'vitest';
import { settings } from '../config/settings';
import { weChat } from '../platform/wechat';
import { resizedAddress, WeChatShareService } from './wechat_share_service';

/** Sizes of the pictures on the web, in KiB. */
let sizes: Record<string, number>;
const load = vi.fn(async (address: string) => {
  const size = sizes[address.replace(/imageMogr2\/thumbnail\/(\d+)x\/format\/jpg/, '$1')];
  return size === undefined ? new Response('', { status: 404 }) : new Response(new Uint8Array(size * 1024));
});
vi.stubGlobal('fetch', load);

vi.spyOn(weChat, 'registerApp').mockResolvedValue(undefined);
const isInstalled = vi.spyOn(weChat, 'isInstalled').mockResolvedValue(true);
const shareWebPage = vi.spyOn(weChat, 'shareWebPage').mockResolvedValue(true);
const shareMiniProgram = vi.spyOn(weChat, 'shareMiniProgram').mockResolvedValue(true);
const config = { title: '独库公路', description: '八日', webPageUrl: 'https://a.com/1', miniProgramPath: '' };
const picture = 'https://a.com/p.jpg';
const asked = () => load.mock.calls.map(([address]) => address.replace(/^.*(?:thumbnail\/(\d+).*)$/, '$1'));

let service: WeChatShareService;
beforeEach(() => {
  vi.clearAllMocks();
  sizes = {};
  service = new WeChatShareService();
});

describe('the card', () => {
  test('opens the mini program if it goes to a chat and has a path, otherwise a web page', async () => {
    await service.shareToSession({ ...config, miniProgramPath: '/trip?uid=1' });
    expect(shareMiniProgram).toHaveBeenCalledWith({
      title: '独库公路',
      description: '八日',
      webPageUrl: 'https://a.com/1',
      thumbnail: undefined,
      userName: settings.weChatMiniProgram,
      path: '/trip?uid=1',
    });
    await service.shareToTimeline({ ...config, miniProgramPath: '/trip?uid=1' });
    expect(shareWebPage).toHaveBeenLastCalledWith(expect.objectContaining({ scene: 'timeline' }));
    await service.shareToSession({ ...config, miniProgramPath: '  ', webPageUrl: ' ' });
    expect(shareWebPage).toHaveBeenLastCalledWith(
      expect.objectContaining({ scene: 'chat', webPageUrl: settings.sharePage }),
    );
  });
});

describe('its picture', () => {
  const shownSize = (share: typeof shareWebPage | typeof shareMiniProgram) =>
    (share.mock.lastCall?.[0].thumbnail?.length ?? 0) / 1024;

  test('is the largest version within the limit, and each card has its own limit', async () => {
    sizes = { [picture]: 100, [`${picture}?800`]: 70, [`${picture}?600`]: 66, [`${picture}?400`]: 40 };
    sizes[`${picture}?300`] = 20;
    const shared = { ...config, thumbUrl: ` ${picture} ` };
    await service.shareToSession({ ...shared, miniProgramPath: '/trip' });
    expect(shownSize(shareMiniProgram)).toBe(40);
    load.mockClear();
    await service.shareToTimeline(shared);
    expect(asked()).toEqual([picture, '400', '300']);
    expect(shownSize(shareWebPage)).toBe(20);
  });

  test('is the operator’s own when the page has none, and may be missing', async () => {
    sizes = { [settings.shareImage]: 60, [`${settings.shareImage}?200`]: 9 };
    await service.shareToSession(config);
    expect(shownSize(shareWebPage)).toBe(9);
    load.mockRejectedValue(new TypeError('Failed to fetch'));
    await service.shareToSession({ ...config, thumbUrl: 'https://a.com/gone.jpg' });
    expect(shareWebPage.mock.lastCall?.[0].thumbnail).toBeUndefined();
    load.mockReset();
  });

  test('is left out if it does not load within some seconds', async () => {
    vi.useFakeTimers();
    load.mockReturnValue(new Promise(() => {}));
    const shared = service.shareToSession({ ...config, thumbUrl: picture });
    await vi.advanceTimersByTimeAsync(8000);
    await shared;
    expect(shareWebPage).toHaveBeenCalledWith(expect.objectContaining({ thumbnail: undefined }));
    vi.useRealTimers();
    load.mockReset();
  });

  test('is loaded once while it is among the last 20', async () => {
    load.mockImplementation(async () => new Response(new Uint8Array(9)));
    const share = (i: number) => service.shareToSession({ ...config, thumbUrl: `https://a.com/${i}.jpg` });
    for (let i = 0; i <= 20; i++) await share(i);
    load.mockClear();
    await share(1);
    expect(load).not.toHaveBeenCalled();
    await share(0);
    expect(load).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['https://a.com/p.jpg', 'https://a.com/p.jpg?R'],
    ['https://a.com/p.jpg?', 'https://a.com/p.jpg?R'],
    ['https://a.com/p.jpg?a=1', 'https://a.com/p.jpg?a=1&R'],
    ['https://a.com/p.jpg?imageMogr2/thumbnail/90x', 'https://a.com/p.jpg?R'],
  ])('%s in another width', (address, expected) => {
    expect(resizedAddress(address, 400)).toBe(expected.replace('R', 'imageMogr2/thumbnail/400x/format/jpg'));
  });
});

test('the user is told if WeChat is missing or refuses the card', async () => {
  isInstalled.mockResolvedValueOnce(false);
  await expect(service.shareToSession(config)).rejects.toThrow('请先安装微信');
  shareWebPage.mockResolvedValueOnce(false);
  await expect(service.shareToSession(config)).rejects.toThrow('微信分享失败');
});
