/*
 * Shows one navigation bar in place and offers three more behind buttons, each pushed as a page
 * that consists of the bar alone. The bars differ in title length, in the buttons they ask for and
 * in their handlers, which answer with a toast so that a tap can be seen.
 */
import { nav } from '../../src/navigation/navigator';
import { toast } from '../../src/utils/toast';
import { PageNav } from '../../src/widgets/page_nav';

const long = '从雷克雅未克出发环岛十二日自驾，沿途冰川瀑布与黑沙滩';

export default function Pages() {
  return (
    <>
      <PageNav title="链接打开的页面" />
      {[
        <PageNav key="1" title="行程详情" showMore showShare onMore={() => toast.text('更多')} />,
        <PageNav key="2" title={long} showShare onShare={() => toast.text('分享')} />,
        <PageNav
          key="3"
          title="编辑行程"
          onBack={() => toast.text('先问问再走')}
          showShare
          rightItem="保存"
          onRightTap={() => toast.text('已保存')}
        />,
      ].map((bar, i) => (
        <button
          key={bar.key}
          type="button"
          style={{ display: 'block', padding: 16 }}
          onClick={() => nav.pushPage(() => bar)}
        >
          第{i + 1}页
        </button>
      ))}
    </>
  );
}
