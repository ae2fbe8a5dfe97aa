import { Clock3 } from 'lucide-react';
import type { ReactNode } from 'react';
import { Skeleton } from '../../../widgets/skeleton';
import { orderTypeLabel } from '../../order/data/order_models';
import { type CouponItem, couponPriceText, dayOfCoupon } from '../data/coupon_models';
import styles from './coupon_card.module.css';

interface Props {
  coupon: CouponItem;
  /** It cannot be used, and is drawn in grey. */
  isOff: boolean;
  /** A short text in the corner of the card. */
  note?: string;
  /** The button that gives the coupon to somebody else. */
  transfer?: ReactNode;
  /** Shown below the price: the button to use the coupon, or the reason why it cannot be used. */
  children: ReactNode;
}

export const CouponCard = ({ coupon, isOff, note, transfer, children }: Props) => (
  <article className={`${styles.card} ${isOff ? styles.off : ''}`}>
    <div className={styles.words}>
      {note && <span className={styles.note}>{note}</span>}
      <h2 className={styles.name}>{coupon.name}</h2>
      {coupon.orderLimitPrice > 0 && <p>满{couponPriceText(coupon.orderLimitPrice)}元可用</p>}
      {coupon.goodsType && <p>限{orderTypeLabel(coupon.goodsType)}商品可用</p>}
      {coupon.transferStatus === 1 && <p>可转赠{transfer}</p>}
      <p className={styles.validity}>
        <Clock3 size={13} />
        <span>
          有效期{dayOfCoupon(coupon.startTime)}至{dayOfCoupon(coupon.endTime)}
        </span>
      </p>
    </div>
    <div className={styles.value} data-text-scale="fixed">
      <Price fen={coupon.price} />
      {children}
    </div>
  </article>
);

/** Long prices are written smaller: first only the digits behind the point, then the whole price. */
function Price({ fen }: { fen: number }) {
  const [whole = '', fraction] = couponPriceText(fen).split('.');
  const isLong = fraction !== undefined && whole.length > 3;
  const hasSmallEnd = fraction !== undefined && whole.length === 3;
  return (
    <p className={styles.price}>
      <strong className={isLong ? styles.long : ''}>
        {whole}
        {fraction !== undefined && <span className={hasSmallEnd ? styles.fraction : ''}>.{fraction}</span>}
      </strong>
      元
    </p>
  );
}

export const CouponCardSkeletons = () => (
  <>
    {[1, 2, 3].map(card => (
      <div key={card} className={styles.card}>
        <div className={styles.words}>
          <Skeleton width="2.4rem" height="0.32rem" />
          <Skeleton width="1.6rem" height="0.24rem" />
          <Skeleton width="3.2rem" height="0.24rem" />
        </div>
        <div className={styles.value}>
          <Skeleton width="1.2rem" height="0.5rem" />
          <Skeleton width="1.4rem" height="0.5rem" radius="1rem" />
        </div>
      </div>
    ))}
  </>
);
