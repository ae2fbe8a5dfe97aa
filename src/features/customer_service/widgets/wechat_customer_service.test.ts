import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { settings } from '../../../config/settings';
import { nav } from '../../../navigation/navigator';
import { weChat } from '../../../platform/wechat';
import type { ApiService } from '../../../services/api_service';
import { isWithinServiceHours, ServiceClock } from '../../../services/service_clock';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { toast } from '../../../utils/toast';
import { showCustomerServiceForm } from './customer_service_form';
import { WeChatCustomerService, weChatLinkIn } from './wechat_customer_service';

vi.mock('./customer_service_form', () => ({ showCustomerServiceForm: vi.fn() }));
const showForm = vi.mocked(showCustomerServiceForm);
const site = vi.fn<(url: string, init: RequestInit) => Promise<Response>>();
vi.stubGlobal('fetch', site);

const answersAt = (time: string) =>
  site.mockImplementation(async () => new Response(null, { headers: { date: new Date(time).toUTCString() } }));

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-01T00:00:00Z') });
  vi.clearAllMocks();
  site.mockRejectedValue(new TypeError('Failed to fetch'));
  await freshDevice();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

describe('service hours', () => {
  test.each([
    ['01:29:59', false],
    ['01:30:00', true],
    ['13:00:59', true],
    ['13:01:00', false],
    ['20:00:00', false],
  ])('%s UTC, wherever the phone is', async (time, expected) => {
    for (const zone of ['Asia/Shanghai', 'America/Los_Angeles', 'Pacific/Auckland', 'Atlantic/Reykjavik']) {
      vi.stubEnv('TZ', zone);
      vi.setSystemTime(`2027-06-30T${time}Z`);
      expect(isWithinServiceHours(await new ServiceClock().beijingNow())).toBe(expected);
    }
  });

  test('go by the clock of a server, asked again after three minutes or when the phone was set back', async () => {
    const clock = new ServiceClock();
    answersAt('2027-03-01T06:00:00Z');
    expect((await clock.beijingNow()).toISOString()).toBe('2027-03-01T14:00:00.000Z');
    vi.setSystemTime(Date.now() + 180_000);
    expect((await clock.beijingNow()).toISOString()).toBe('2027-03-01T14:03:00.000Z');
    expect(site).toHaveBeenCalledTimes(1);
    vi.setSystemTime(Date.now() + 1000);
    await clock.beijingNow();
    vi.setSystemTime(Date.now() - 1000);
    await clock.beijingNow();
    expect(site).toHaveBeenCalledTimes(3);
  });

  test('go by the phone when the network stalls: a user waits for the answer', async () => {
    vi.useFakeTimers({ now: new Date('2027-01-01T00:00:00Z') });
    site.mockReturnValue(new Promise(() => {}));
    const now = new ServiceClock().beijingNow();
    await vi.advanceTimersByTimeAsync(3000);
    expect((await now).toISOString()).toBe('2027-01-01T08:00:03.000Z');
  });

  test('go by the page for adding an advisor when the API tells no time', async () => {
    site.mockImplementation(async url => {
      const headers = url === settings.addAdvisorUrl ? { date: 'Mon, 01 Mar 2027 06:00:00 GMT' } : undefined;
      return new Response(null, { headers });
    });
    expect((await new ServiceClock().beijingNow()).toISOString()).toBe('2027-03-01T14:00:00.000Z');
    const asked = site.mock.calls.map(([url, { method }]) => `${method} ${url}`);
    expect(asked).toEqual([`HEAD ${settings.apiHost}`, `GET ${settings.apiHost}`, `HEAD ${settings.addAdvisorUrl}`]);
  });
});

describe('the way to an advisor', () => {
  vi.spyOn(weChat, 'registerApp').mockResolvedValue(undefined);
  const isInstalled = vi.spyOn(weChat, 'isInstalled').mockResolvedValue(true);
  const openChat = vi.spyOn(weChat, 'openCustomerServiceChat').mockResolvedValue(true);
  const post = vi.fn();
  let service: WeChatCustomerService;
  const formOptions = () => showForm.mock.lastCall?.[0];

  beforeEach(async () => {
    nav.start({ tabs: ['/home'], shell: null, notFound: null, pages: {} }, '/home');
    await StorageUtil.setString('auth_token', 'T');
    await StorageUtil.setString('user_info', '{"mobile":13800138000}');
    service = new WeChatCustomerService({ post } as unknown as ApiService);
    vi.spyOn(toast, 'text');
  });

  test('is the chat in service hours, and the form when the chat does not open', async () => {
    answersAt('2027-03-01T06:00:00Z');
    await service.openCustomerServiceChat();
    expect(openChat).toHaveBeenCalledWith(settings.weComCorpId, settings.customerServiceUrl);
    expect(showForm).not.toHaveBeenCalled();

    openChat.mockRejectedValueOnce(new Error('unsupported'));
    await service.openCustomerServiceChat({ initialIntention: '咨询自驾小团' });
    expect(toast.text).toHaveBeenCalledWith('微信客服打开失败');
    expect(formOptions()).toMatchObject({ initialIntention: '咨询自驾小团', initialPhone: '13800138000' });
    expect(formOptions()?.onAddWechat).toBeDefined();
  });

  test('is the form alone without WeChat, and a toast where only the chat will do', async () => {
    isInstalled.mockResolvedValueOnce(false);
    await service.openCustomerServiceChat();
    expect(formOptions()?.onAddWechat).toBeUndefined();
    expect([toast.text, site].map(each => vi.mocked(each).mock.calls.length)).toEqual([0, 0]);

    isInstalled.mockResolvedValueOnce(false);
    await service.openCustomerServiceChat({ fromDialog: false });
    expect(toast.text).toHaveBeenCalledWith('请先安装微信');
    expect(showForm).toHaveBeenCalledTimes(1);
  });

  test('opens once for several quick taps, and again from a page that has opened above the form', async () => {
    showForm.mockReturnValue(new Promise(() => {}));
    service.openCustomerServiceChat();
    service.openCustomerServiceChat();
    await vi.waitFor(() => expect(showForm).toHaveBeenCalled());
    expect(showForm).toHaveBeenCalledTimes(1);
    nav.pushLocation('/news');
    service.openCustomerServiceChat();
    await vi.waitFor(() => expect(showForm).toHaveBeenCalledTimes(2));
    showForm.mockReset();
  });

  test('opens nothing over another page when the user has left meanwhile', async () => {
    site.mockImplementation(async () => {
      nav.go('/elsewhere');
      return new Response();
    });
    await service.openCustomerServiceChat();
    expect(site).toHaveBeenCalled();
    expect(showForm).not.toHaveBeenCalled();
  });

  test('a demand that the server does not accept fails with its words', async () => {
    await service.openCustomerServiceChat();
    const submit = () => formOptions()?.onSubmit({ intention: '冰岛', phone: '123456', weChatId: '' });
    post.mockResolvedValueOnce({ data: true });
    await submit();
    post.mockResolvedValueOnce({ data: null, msg: '今天已提交过' });
    await expect(submit()).rejects.toThrow('今天已提交过');
    post.mockResolvedValueOnce({ data: false, msg: ' ' });
    await expect(submit()).rejects.toThrow('提交失败');
  });
});

test.each([
  ["<script>var  targetUrl = 'weixin://dl/a?t=1'</script>", 'weixin://dl/a?t=1'],
  ['{"a":1,"targetUrl" : "weixin:\\/\\/dl\\/a?x\\u003d1"}', 'weixin://dl/a?x=1'],
  ['var targetUrl = \'https://a.com\'; ({"targetUrl":"weixin://b"})', 'weixin://b'],
  ['{"targetUrl":"https://a.com/weixin://"}', undefined],
  ['', undefined],
])('the link to WeChat in %j', (page, expected) => {
  expect(weChatLinkIn(page)).toBe(expected);
});
