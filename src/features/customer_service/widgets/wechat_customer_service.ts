import { settings } from '../../../config/settings';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { type Entry, nav } from '../../../navigation/navigator';
import { ApiException, isRefused } from '../../../network/api_exception';
import { requestSite } from '../../../platform/site_request';
import { weChat } from '../../../platform/wechat';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { openLink } from '../../../services/link_opener';
import { isWithinServiceHours, ServiceClock } from '../../../services/service_clock';
import { hasLogin, storedUser, unsavedKey } from '../../../services/stored_login';
import { WeChatEnvUtil } from '../../../services/wechat_env_util';
import { textOf, tryParseJson } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { StorageUtil } from '../../../utils/storage_util';
import { toast } from '../../../utils/toast';
import { showConfirm } from '../../../widgets/dialog';
import { logIn, whileLoggedIn } from '../../auth/widgets/log_in_first';
import { type CustomerDemand, showCustomerServiceForm } from './customer_service_form';

interface Options {
  /** `false` always opens the chat, at any hour, and never the form. */
  fromDialog?: boolean;
  /** What the user probably wants to ask. */
  initialIntention?: string;
}

type EntryMode = 'formOnly' | 'formWithAddWechat' | 'directAddWechat';

const log = (text: string) => console.debug(`[WeChatCustomerService] ${text}`);

/** Connects the user with the operator's advisors: by chat during service hours, otherwise by a form. */
export class WeChatCustomerService {
  private readonly clock = new ServiceClock();
  /** Pages on which the user waits for an advisor. */
  private readonly waiting = new Set<Entry>();

  constructor(private readonly api: ApiService) {}

  /** Resolves when the chat was opened or the form was closed. Further taps are ignored until then. */
  async openCustomerServiceChat(options: Options = {}) {
    const page = nav.top;
    if (this.waiting.has(page)) return;
    this.waiting.add(page);
    try {
      await this.open(page, options);
    } finally {
      this.waiting.delete(page);
    }
  }

  private async open(page: Entry, { fromDialog = true, initialIntention = '' }: Options) {
    const isGone = () => !nav.isOnTop(page);
    if (!(await askToLogIn())) return;
    if (!fromDialog) {
      await this.openChat();
      return;
    }
    const mode = await withLoadingToast(this.entryMode());
    if (isGone()) return;
    if (mode === 'directAddWechat' && ((await this.openChat()) || isGone())) return;
    await showCustomerServiceForm({
      initialIntention,
      initialPhone: loggedInPhone(),
      onSubmit: async demand => (await isMeant()) && whileLoggedIn(() => this.submit(demand)),
      onAddWechat: mode === 'formOnly' ? undefined : () => this.addAdvisor(),
    });
  }

  private async entryMode(): Promise<EntryMode> {
    if (!settings.addAdvisorUrl.trim() || !(await WeChatEnvUtil.checkAvailable())) return 'formOnly';
    const beijing = await this.clock.beijingNow();
    const isOpen = isWithinServiceHours(beijing);
    log(`resolve dialog entry mode beijingNow=${beijing.toISOString()} withinDirectWindow=${isOpen}`);
    return isOpen ? 'directAddWechat' : 'formWithAddWechat';
  }

  /** Opens the chat, or tells the user why not. */
  private async openChat(): Promise<boolean> {
    log('openCustomerServiceChat start');
    if (!(await isWeChatReady())) return false;
    const [corpId, url] = [settings.weComCorpId.trim(), settings.customerServiceUrl.trim()];
    log(`corpId=${corpId} url=${url}`);
    if (!corpId || !url) {
      log('missing corpId or url');
      toast.text('客服配置缺失');
      return false;
    }
    const isOpen = await weChat.openCustomerServiceChat(corpId, url).catch(() => false);
    log(`open result=${isOpen}`);
    if (!isOpen) toast.text('微信客服打开失败');
    return isOpen;
  }

  /** Opens the page in WeChat on which the user adds an advisor as a contact. */
  private async addAdvisor() {
    log('open add contact page start');
    if (!(await isWeChatReady())) return;
    const page = settings.addAdvisorUrl.trim();
    log(`addContactUrl=${page}`);
    if (!page) toast.text('顾问企业微信配置缺失');
    else if (!(await withLoadingToast(openInWeChat(page)))) toast.text('企业微信添加页打开失败');
  }

  private async submit({ intention, phone, weChatId }: CustomerDemand) {
    const data = { userDemand: intention, userPhone: phone, userWx: weChatId, source: 'index' };
    await StorageUtil.setString(unheardKey, intention);
    const forget = () => StorageUtil.remove(unheardKey);
    const answer = await this.api.post('/app/common/sendUserDemand', { data }).catch(async error => {
      if (isRefused(error)) await forget();
      throw error;
    });
    await forget();
    if (answer.data !== true) throw new ApiException(answer.msg?.trim() || '提交失败');
    return true;
  }
}

/** Keeps a request that was sent but not answered. The advisors may have it, and the server has no list to check. */
const unheardKey = `${unsavedKey}sent_demand`;

const isMeant = async () =>
  StorageUtil.getString(unheardKey) === undefined ||
  showConfirm({
    title: '再次提交？',
    message: '上次提交没有收到回复，旅行顾问可能已经收到。',
    confirm: '再次提交',
  });

export const weChatCustomerServiceProvider = provider(() => new WeChatCustomerService(apiServiceProvider()));

async function askToLogIn(): Promise<boolean> {
  if (hasLogin()) return true;
  if (!(await showConfirm({ title: '请先登录！', confirm: '去登录' }))) return false;
  const canGoOn = await logIn();
  if (!hasLogin()) toast.text('登录后才可联系客服');
  return canGoOn;
}

async function isWeChatReady() {
  const isInstalled = await WeChatEnvUtil.ensureAvailable();
  log(`isWeChatInstalled=${isInstalled}`);
  return isInstalled;
}

function loggedInPhone(): string {
  const { phone, mobile } = storedUser() ?? {};
  return textOf(phone ?? mobile)?.trim() ?? '';
}

/** Opens a page in WeChat. The page's web version contains the link for this. */
async function openInWeChat(page: string): Promise<boolean> {
  try {
    const link = weChatLinkIn(await readAsPhone(page));
    const isOpen = await openLink(link, ['weixin']);
    log(`launch add-contact target result=${isOpen}`);
    return isOpen;
  } catch (error) {
    log(`resolve add-contact target fail: ${error}`);
    return false;
  }
}

async function readAsPhone(page: string): Promise<string> {
  const userAgent = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15';
  const answer = await requestSite(page, { userAgent, patience: 4000 });
  return answer.status === 200 ? answer.text() : '';
}

/** Finds the value of `targetUrl` in a page's script, either as a variable or as a member of JSON. */
export function weChatLinkIn(page: string): string | undefined {
  const variable = /var\s+targetUrl\s*=\s*'([^']+)'/.exec(page)?.[1];
  const member = /"targetUrl"\s*:\s*("[^"]+")/.exec(page)?.[1];
  return [variable, tryParseJson(member)].find(link => typeof link === 'string' && link.startsWith('weixin://')) as
    | string
    | undefined;
}
