import { ChevronDown } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useClose } from '../../../navigation/page_hooks';
import type { CouponSelectArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { Button } from '../../../widgets/button';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { StateView } from '../../../widgets/state_view';
import { WithLogin } from '../../auth/widgets/with_login';
import type { CouponListResult } from '../data/coupon_models';
import { couponSelectProvider } from '../data/coupon_state';
import { CouponCard, CouponCardSkeletons } from '../widgets/coupon_card';
import styles from './coupon_list_page.module.css';

/** Chooses one of the user's coupons for a purchase. */
export default function CouponSelectPage(purchase: CouponSelectArgs) {
  return (
    <>
      <PageNav title="优惠券" />
      <div className={styles.page}>
        <WithLogin>
          <Coupons {...purchase} />
        </WithLogin>
      </div>
    </>
  );
}

function Coupons({ goodsPrice, orderType, code }: CouponSelectArgs) {
  const coupons = couponSelectProvider(`${goodsPrice} ${orderType}`);
  const { status, value, error } = useValue(coupons);
  useErrorToasts(coupons);
  useEffect(() => {
    coupons.load();
  }, [coupons]);

  if (status === 'failed') return <OfflineNoCacheView error={error} onRefresh={() => coupons.load()} />;
  return (
    <ScrollArea className={styles.list}>
      {value ? <Choice {...value} code={code} /> : <CouponCardSkeletons />}
    </ScrollArea>
  );
}

function Choice({ availableList, invalidList, code }: CouponListResult & { code?: string }) {
  const close = useClose<'/coupon/select'>();
  const [isUnfolded, setUnfolded] = useState(false);
  const chosen = code ? availableList.find(coupon => coupon.code === code) : undefined;
  if (!availableList.length && !invalidList.length) return <StateView text="暂无优惠券" />;
  return (
    <>
      {availableList.map((coupon, i) => (
        <CouponCard key={i} coupon={coupon} isOff={false}>
          <Button
            look="danger"
            size="s"
            className={coupon === chosen ? styles.chosen : ''}
            onClick={() => close({ code: coupon.code, price: coupon.price })}
          >
            {coupon === chosen ? '已选择' : '立即使用'}
          </Button>
        </CouponCard>
      ))}
      {invalidList.length > 0 && !isUnfolded && (
        <button type="button" className={styles.others} onClick={() => setUnfolded(true)}>
          {invalidList.length}张不可用券
          <ChevronDown size={16} />
        </button>
      )}
      {isUnfolded &&
        invalidList.map((coupon, i) => (
          <CouponCard key={i} coupon={coupon} isOff>
            <span className={styles.reason}>不可使用</span>
          </CouponCard>
        ))}
    </>
  );
}
