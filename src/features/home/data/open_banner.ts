import { settings } from '../../../config/settings';
import { nav } from '../../../navigation/navigator';
import { weChat } from '../../../platform/wechat';
import { allowedAddress } from '../../../services/link_opener';
import { WeChatEnvUtil } from '../../../services/wechat_env_util';
import { toast } from '../../../utils/toast';
import type { HomeBanner } from './home_models';

/** The type of banners that open a video. */
const videoBanner = 1;

/** Opens a banner: a video in WeChat Channels, or a web page inside the app. */
export async function openBanner({ name, type, pathUrl = '' }: HomeBanner) {
  const link = pathUrl.trim();
  if (link && type === videoBanner) await openMiniProgram(miniProgramPath(link));
  else if (allowedAddress(link)) nav.push('/poi/website', { url: link, title: name.trim() || '活动详情' });
  else toast.text('暂无跳转链接');
}

/** The page of the operator's mini program that opens the video. A link without a comma has no video. */
function miniProgramPath(link: string): string {
  const [account, video] = link.includes(',') ? link.split(',').map(id => id.trim()) : [];
  const query = Object.entries({ scene: 'app_banner_video', finderUserName: account, feedId: video })
    .filter(([, value]) => value)
    .map(([name, value = '']) => `${name}=${encodeURIComponent(value)}`);
  return `pages/homepage/homepage?${query.join('&')}`;
}

async function openMiniProgram(path: string) {
  if (!(await WeChatEnvUtil.ensureAvailable())) return;
  const userName = settings.weChatMiniProgram.trim();
  if (!userName) toast.text('小程序配置缺失');
  else if (!(await weChat.openMiniProgram(userName, path).catch(() => false))) toast.text('打开小程序失败');
}
