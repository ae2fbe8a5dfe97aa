import { allowedAddress } from '../services/link_opener';
import type { WeChatShareConfig } from '../services/wechat_share_service';
import { ShareChannelItem, ShareSheet } from './share_sheet';
import { toast } from './toast';

/** What a view of a web page tells about the page that it shows; either may be unknown. */
export interface WebViewController {
  currentUrl(): string | undefined;
  title(): string | undefined;
}

interface Fallback {
  title: string;
  url: string;
}

/** Shares the web page that a view shows, or what the page that opened it wants to be shared instead. */
export async function showWebViewShareSheet(view: WebViewController, fallback: Fallback, config?: WeChatShareConfig) {
  const shareConfig = config ?? shareConfigOf(view, fallback);
  if (shareConfig) await ShareSheet.show([ShareChannelItem.wechatSession(shareConfig)]);
  else toast.text('分享信息不完整');
}

export function shareConfigOf(view: WebViewController, fallback: Fallback): WeChatShareConfig | undefined {
  const webPageUrl = allowedAddress(view.currentUrl()) ?? allowedAddress(fallback.url);
  const title = view.title()?.trim() || fallback.title.trim() || '页面分享';
  return webPageUrl === undefined ? undefined : { title, description: title, webPageUrl, miniProgramPath: '' };
}
