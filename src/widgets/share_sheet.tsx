/*
 * Offers ways to share in a sheet and carries out the chosen one. The factories build the entries,
 * and ShareSheet.show waits until the sheet closes with one of them. It then runs the entry's own
 * onTap or passes the entry to share, which calls the WeChat service.
 */
import { Aperture, Download, type LucideIcon, MessageCircleMore } from 'lucide-react';
import type { WeChatShareConfig } from '../platform/wechat_types';
import { WeChatShareException, WeChatShareService } from '../services/wechat_share_service';
import { provider } from '../utils/notifier';
import { toast } from '../utils/toast';
import { showSheet } from './dialog';
import styles from './share_sheet.module.css';

type ShareChannelType = 'wechatSession' | 'wechatTimeline' | 'custom';

/** One way to share, as the sheet offers it. */
export interface ShareChannelItem {
  type: ShareChannelType;
  /**
   * Also the React key in the sheet, so labels in one list must differ; two items made by custom
   * would clash.
   */
  label: string;
  icon: LucideIcon;
  /**
   * Optional in the type, but share stops with a toast if it is missing.
   */
  shareConfig?: WeChatShareConfig;
  /** What a custom item does. */
  onTap?: () => unknown;
}

/**
 * It has the same name as the interface on purpose of use: TypeScript keeps types and values
 * apart, so one import brings both.
 */
export const ShareChannelItem = {
  wechatSession: (shareConfig?: WeChatShareConfig): ShareChannelItem => ({
    type: 'wechatSession',
    label: '微信好友',
    icon: MessageCircleMore,
    shareConfig,
  }),
  wechatTimeline: (shareConfig?: WeChatShareConfig): ShareChannelItem => ({
    type: 'wechatTimeline',
    label: '微信朋友圈',
    icon: Aperture,
    shareConfig,
  }),
  custom: (onTap: () => unknown): ShareChannelItem => ({ type: 'custom', label: '保存到相册', icon: Download, onTap }),
};

const shareServiceProvider = provider(() => new WeChatShareService());

export const ShareSheet = {
  /** Lets the user choose how to share, and does it; completes when that has ended. */
  show: async (items: readonly ShareChannelItem[]) => {
    if (!items.length) return;
    // After a tap on "取消" this is undefined, and neither branch below runs.
    const chosen = await showSheet<ShareChannelItem>(close => <ShareSheetContent items={items} onClose={close} />);
    // An error from onTap goes on to the caller of show, whereas share catches those of the
    // service.
    if (chosen?.type === 'custom') await chosen.onTap?.();
    else if (chosen) await share(chosen);
  },
};

interface MiniProgramCard {
  title: string;
  description?: string;
  path: string;
  thumbUrl?: string;
}

/** Offers to send a page of the operator's mini program to a chat. */
export const shareMiniProgram = ({ description = '', path, ...card }: MiniProgramCard) =>
  ShareSheet.show([ShareChannelItem.wechatSession({ ...card, description, webPageUrl: '', miniProgramPath: path })]);

/** Shares without a sheet, and tells the user when that fails. */
export async function share({ type, shareConfig }: ShareChannelItem) {
  if (!shareConfig) return toast.text('分享参数缺失');
  const service = shareServiceProvider();
  try {
    // Any type but wechatSession goes to the timeline, so custom items must be sorted out before.
    // The await has to stay inside the try, or a rejected promise would bypass the catch.
    await (type === 'wechatSession' ? service.shareToSession(shareConfig) : service.shareToTimeline(shareConfig));
  } catch (error) {
    // The message of a WeChatShareException is shown to the user as it is; any other error gets a
    // general text.
    toast.text(error instanceof WeChatShareException ? error.message : '分享失败，请稍候重试');
  }
}

interface Props {
  items: readonly ShareChannelItem[];
  onClose: (chosen?: ShareChannelItem) => void;
}

function ShareSheetContent({ items, onClose }: Props) {
  return (
    <>
      <h2 className={styles.title}>分享到</h2>
      <div className={styles.items}>
        {items.map(item => (
          <button key={item.label} type="button" className={styles.item} onClick={() => onClose(item)}>
            <span className={`${styles.icon} ${styles[item.type]}`}>
              <item.icon size={28} strokeWidth={1.8} />
            </span>
            <span className={styles.label}>{item.label}</span>
          </button>
        ))}
      </div>
      <button type="button" className={styles.cancel} onClick={() => onClose()}>
        取消
      </button>
    </>
  );
}
