/*
 * Puts the hints for a poor network and the view for missing offline content on one page, with
 * text outside a scale scope, inside one with its default, and inside one fixed at 1 for
 * comparison.
 */
import { toast } from '../../src/utils/toast';
import { NetworkPoorHintBar, NetworkPoorTopHintBar, OfflineNoCacheView } from '../../src/widgets/network_state';
import { AppTextScaleScope } from '../../src/widgets/text_scale_scope';

export default function States() {
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <NetworkPoorTopHintBar />
      <p>页面文字</p>
      <AppTextScaleScope>
        <p>小一级的文字</p>
      </AppTextScaleScope>
      <AppTextScaleScope textScale={1}>
        <p>不变的文字</p>
      </AppTextScaleScope>
      <OfflineNoCacheView error={undefined} onRefresh={() => toast.text('重新加载')} />
      <NetworkPoorHintBar />
    </div>
  );
}
