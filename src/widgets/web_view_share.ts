import { nav } from '../navigation/navigator';
import type { WeChatShareConfig } from '../platform/wechat_types';
import { allowedAddress } from '../services/link_opener';
import { webPageTitle } from '../services/web_page';
import { toast } from '../utils/toast';
import { ShareChannelItem, ShareSheet } from './share_sheet';

interface WebPage {
  /** Serves when the web page's own title cannot be read. */
  title: string;
  url: string;
}

/** Shares the web page that the user has opened, or what `config` names. */
export async function showWebViewShareSheet(page: WebPage, config?: WeChatShareConfig) {
  const opener = nav.top;
  const shareConfig = config ?? (await shareConfigOf(page));
  if (nav.top !== opener) return; // the user has left, or has tapped twice
  if (shareConfig) await ShareSheet.show([ShareChannelItem.wechatSession(shareConfig)]);
  else toast.text('分享信息不完整');
}

async function shareConfigOf({ title, url }: WebPage): Promise<WeChatShareConfig | undefined> {
  const webPageUrl = allowedAddress(url);
  if (!webPageUrl) return undefined;
  const ownTitle = (await webPageTitle(webPageUrl))?.trim() || title.trim() || '页面分享';
  return { title: ownTitle, description: ownTitle, webPageUrl, miniProgramPath: '' };
}
