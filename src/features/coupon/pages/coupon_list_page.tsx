import { useEffect, useRef, useState } from 'react';
import { settings } from '../../../config/settings';
import { toldElsewhere, useErrorToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { animateScroll } from '../../../utils/animated_scroll';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { useBusy } from '../../../utils/use_busy';
import { Button } from '../../../widgets/button';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { StateView } from '../../../widgets/state_view';
import { TabRow } from '../../../widgets/tab_row';
import { TextInput } from '../../../widgets/text_input';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { WithLogin } from '../../auth/widgets/with_login';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';
import type { CouponItem } from '../data/coupon_models';
import { couponListProvider } from '../data/coupon_state';
import { CouponCard, CouponCardSkeletons } from '../widgets/coupon_card';
import styles from './coupon_list_page.module.css';

/** The user's coupons, and a field to exchange a code for another one. */
export default function CouponListPage() {
  return (
    <>
      <PageNav title="优惠券" />
      <div className={styles.page}>
        <WithLogin>
          <Coupons />
        </WithLogin>
      </div>
    </>
  );
}

const tabs = [
  { value: 'unused', label: '未使用' },
  { value: 'past', label: '已使用/过期' },
] as const;
type Tab = (typeof tabs)[number]['value'];

function Coupons() {
  const coupons = couponListProvider();
  const { status, value, error } = useValue(coupons);
  const [tab, setTab] = useState<Tab>('unused');
  const list = useRef<HTMLDivElement>(null);
  useErrorToasts(coupons);
  useEffect(() => {
    coupons.load();
  }, [coupons]);

  const show = (next: Tab) => {
    if (next === tab) return;
    setTab(next);
    coupons.load();
  };
  const showNew = () => {
    setTab('unused');
    if (list.current) animateScroll(list.current, { top: 0 }, { milliseconds: 250 });
  };
  const shown = tab === 'unused' ? value?.availableList : value?.invalidList;
  const Card = tab === 'unused' ? UnusedCoupon : PastCoupon;
  return (
    <>
      <Exchange onReceived={showNew} />
      <TabRow tabs={tabs} selected={tab} onSelect={show} className={styles.tabs} />
      {!shown && status === 'failed' ? (
        <OfflineNoCacheView error={error} onRefresh={() => coupons.load()} />
      ) : (
        <ScrollArea ref={list} className={styles.list} onRefresh={() => coupons.load()}>
          {shown ? shown.map((coupon, i) => <Card key={i} coupon={coupon} />) : <CouponCardSkeletons />}
          {shown?.length === 0 && <StateView image={noCoupons} text="暂无优惠券" />}
        </ScrollArea>
      )}
    </>
  );
}
const noCoupons = `${settings.storageHost}/zdv/static/defaultpage_img_coupon.png`;

function Exchange({ onReceived }: { onReceived: () => void }) {
  const [code, setCode] = useState('');
  const [isBusy, whileBusy] = useBusy();
  const exchange = async () => {
    const coupons = couponListProvider();
    if (!(await whileBusy(whileLoggedIn(() => toldElsewhere(coupons, coupons.exchangeByCode(code)))))) return;
    setCode(now => (now === code ? '' : now)); // the user may already be typing the next code
    toast.success('兑换成功');
    onReceived();
  };
  return (
    <form
      className={styles.exchange}
      onSubmit={event => {
        event.preventDefault();
        if (!isBusy) exchange();
      }}
    >
      <TextInput className={styles.code} placeholder="输入领取码领取优惠券" text={code} onChange={setCode} />
      <Button type="submit" isBusy={isBusy}>
        兑换
      </Button>
    </form>
  );
}

const UnusedCoupon = ({ coupon }: { coupon: CouponItem }) => (
  <CouponCard
    coupon={coupon}
    isOff={!coupon.available}
    note={coupon.available ? undefined : '未到使用时间'}
    transfer={
      <>
        ，
        <Button look="plain" size="s" className={styles.transfer} onClick={() => askAdvisor('转赠优惠券')}>
          点此转赠
        </Button>
      </>
    }
  >
    {coupon.available ? (
      <Button look="danger" size="s" onClick={() => nav.push('/package-tour-list')}>
        立即使用
      </Button>
    ) : (
      <span className={styles.reason}>暂不可用</span>
    )}
  </CouponCard>
);

const PastCoupon = ({ coupon }: { coupon: CouponItem }) => (
  <CouponCard coupon={coupon} isOff>
    <span className={styles.reason}>{statusLabels[coupon.writeOffStatus] ?? '已失效'}</span>
  </CouponCard>
);
const statusLabels = [undefined, '待使用', '已使用', '已作废', '已过期'];
