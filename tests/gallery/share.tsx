/*
 * Offers three ways into sharing: a sheet with two WeChat channels and a custom action, a sheet
 * whose WeChat item gets no content, and the share sheet of a web page. The keys of one object
 * serve as button labels and its values as click handlers.
 */
import { toast } from '../../src/utils/toast';
import { ShareChannelItem, ShareSheet } from '../../src/widgets/share_sheet';
import { showWebViewShareSheet } from '../../src/widgets/web_view_share';

const config = {
  title: '新疆 · 独库公路八日自驾',
  description: '从雪山到戈壁，一天走过四季',
  webPageUrl: '',
  miniProgramPath: '/subPackage/pages/trip/trip?uid=7',
  thumbUrl: '/media/grassland/7.jpg',
};
/**
 * The configuration holds a path without an origin, so it is resolved against the page's own
 * address.
 */
const thumbUrl = new URL(config.thumbUrl, location.href).href;

const sheets = {
  分享行程: () =>
    ShareSheet.show([
      ShareChannelItem.wechatSession({ ...config, thumbUrl }),
      ShareChannelItem.wechatTimeline({ ...config, thumbUrl }),
      ShareChannelItem.custom(() => toast.success('已保存')),
    ]),
  缺少内容: () => ShareSheet.show([ShareChannelItem.wechatSession()]),
  空白网页: () => showWebViewShareSheet({ title: '官网', url: '' }),
};

export default function Share() {
  return Object.entries(sheets).map(([name, open]) => (
    <button key={name} type="button" style={{ display: 'block', padding: 16 }} onClick={open}>
      {name}
    </button>
  ));
}
