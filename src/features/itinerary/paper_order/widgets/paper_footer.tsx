import { ChevronRight } from 'lucide-react';
import { nav } from '../../../../navigation/navigator';
import { useValue } from '../../../../utils/notifier';
import { Button } from '../../../../widgets/button';
import { Spinner } from '../../../../widgets/spinner';
import { couponPriceText } from '../../../coupon/data/coupon_models';
import { chosenCoupon, type ItineraryPaperNotifier } from '../data/paper_notifier';
import styles from './paper_footer.module.css';

interface Props {
  notifier: ItineraryPaperNotifier;
  isBusy: boolean;
  onPay: () => void;
}

/** The price of the book, and the coupons that lower it. */
export function PaperFooter({ notifier, isBusy, onPay }: Props) {
  const state = useValue(notifier);
  const { price } = state.goodsInfo; // 0 while it is unknown
  const coupon = chosenCoupon(state);
  return (
    <footer className={styles.footer}>
      {(state.coupons.status === 'loading' || Boolean(state.coupons.value?.length)) && <Coupons notifier={notifier} />}
      <div className={styles.payment}>
        <p>
          <span className={styles.price}>
            ¥<strong>{price ? couponPriceText(Math.max(price - (coupon?.price ?? 0), 0)) : '--'}</strong>
            {coupon && <s>{couponPriceText(price)}</s>}
          </span>
          纸质路书打印费用（含邮寄费用）
        </p>
        <Button look="accent" size="l" isBusy={isBusy || !price} onClick={onPay}>
          去支付
        </Button>
      </div>
    </footer>
  );
}

function Coupons({ notifier }: Pick<Props, 'notifier'>) {
  const state = useValue(notifier);
  const chosen = chosenCoupon(state);
  const isLoading = state.coupons.status === 'loading';
  const choose = async () => {
    const purchase = { goodsPrice: state.goodsInfo.price, orderType: 'trip_paper', code: chosen?.code };
    const coupon = await nav.push('/coupon/select', purchase);
    if (coupon) notifier.selectCoupon(coupon);
  };
  return (
    <button type="button" className={styles.coupons} disabled={isLoading} onClick={choose}>
      <strong>优惠券</strong>
      {isLoading && <Spinner size={16} />}
      {!isLoading && chosen && `¥-${couponPriceText(chosen.price)}`}
      {!isLoading && !chosen && <span className={styles.count}>{state.coupons.value?.length}张可用</span>}
      <ChevronRight size={18} />
    </button>
  );
}
