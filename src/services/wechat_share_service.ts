import { settings } from '../config/settings';
import { requestSite } from '../platform/site_request';
import { weChat } from '../platform/wechat';
import type { WebPageShare, WeChatShareConfig } from '../platform/wechat_types';
import { within } from '../utils/promises';
import { allowedAddress } from './link_opener';
import { WeChatEnvUtil } from './wechat_env_util';

/** Its message is meant for the user. */
export class WeChatShareException extends Error {
  override readonly name = 'WeChatShareException';
}

/** How large a card's picture may be, in bytes, and the widths to try when it is larger. */
interface PictureLimit {
  bytes: number;
  widths: readonly number[];
}
const webPagePicture: PictureLimit = { bytes: 32_768, widths: [400, 300, 200, 120, 80] };
const miniProgramPicture: PictureLimit = { bytes: 65_536, widths: [800, 600, 400, 300, 200, 120] };

const maxPictures = 20;
/** In a bad network the card goes without a picture rather than late. */
const picturePatience = 8000;

export class WeChatShareService {
  /** The last small pictures by address, oldest first. */
  private readonly pictures = new Map<string, Uint8Array>();

  /** Shares to a chat. The card opens the page in the mini program if it can. Fails with `WeChatShareException`. */
  async shareToSession(config: WeChatShareConfig) {
    if (!config.miniProgramPath.trim()) return this.shareWebPage(config, 'chat');
    const card = await this.cardOf(config, miniProgramPicture);
    await this.share(() =>
      weChat.shareMiniProgram({ ...card, userName: settings.weChatMiniProgram, path: config.miniProgramPath }),
    );
  }
  /** Shares to the moments, which take web pages only. */
  async shareToTimeline(config: WeChatShareConfig) {
    await this.shareWebPage(config, 'timeline');
  }

  private async shareWebPage(config: WeChatShareConfig, scene: WebPageShare['scene']) {
    const card = await this.cardOf(config, webPagePicture);
    await this.share(() => weChat.shareWebPage({ ...card, scene }));
  }

  private async cardOf({ title, description, webPageUrl, thumbUrl }: WeChatShareConfig, limit: PictureLimit) {
    const thumbnail = await within(picturePatience, this.pictureOf(thumbUrl?.trim(), limit)).catch(() => undefined);
    return { title, description, webPageUrl: webPageUrl.trim() || settings.sharePage, thumbnail };
  }

  private async share(handOver: () => Promise<boolean>) {
    if (!(await WeChatEnvUtil.checkAvailable())) throw new WeChatShareException('请先安装微信');
    if (!(await handOver())) throw new WeChatShareException('微信分享失败');
  }

  /** The largest version that the limit allows. If the page has no such picture, the operator's picture is used. */
  private async pictureOf(address: string | undefined, limit: PictureLimit) {
    for (const version of address ? versionsOf(address, limit) : []) {
      const known = this.pictures.get(version);
      if (known && known.length <= limit.bytes) return known;
      const loaded = await loadPicture(version, limit);
      if (loaded) return this.remember(version, loaded);
    }
    for (const version of versionsOf(settings.shareImage, limit)) {
      const loaded = await loadPicture(version, limit);
      if (loaded) return loaded;
    }
    return undefined;
  }

  private remember(address: string, picture: Uint8Array) {
    this.pictures.delete(address);
    this.pictures.set(address, picture);
    const [oldest] = this.pictures.keys();
    if (this.pictures.size > maxPictures && oldest !== undefined) this.pictures.delete(oldest);
    return picture;
  }
}

const versionsOf = (address: string, { widths }: PictureLimit) => [
  address,
  ...widths.map(width => resizedAddress(address, width)),
];

/** The address under which the image service gives a picture in another width. An earlier rule is replaced. */
export function resizedAddress(address: string, width: number): string {
  const rule = `imageMogr2/thumbnail/${width}x/format/jpg`;
  const [path = '', query] = address.split(/\?(.*)/s);
  return query && !query.includes('imageMogr2/') ? `${address}&${rule}` : `${path}?${rule}`;
}

async function loadPicture(address: string, limit: PictureLimit): Promise<Uint8Array | undefined> {
  const url = allowedAddress(address);
  if (!url) return undefined;
  try {
    const response = await requestSite(url, { patience: 5000 });
    const picture = response.status === 200 ? new Uint8Array(await response.arrayBuffer()) : undefined;
    return picture && picture.length <= limit.bytes ? picture : undefined;
  } catch {
    return undefined;
  }
}
