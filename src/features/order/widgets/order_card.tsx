import { priceText } from '../../../utils/price_text';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { Button } from '../../../widgets/button';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { CardRow, PictureLabel } from '../../../widgets/card_row';
import { Skeleton } from '../../../widgets/skeleton';
import { type OrderListItem, orderTypeLabel, stateLabel } from '../data/order_models';
import styles from './order_card.module.css';

interface Props {
  order: OrderListItem;
  onOpen: () => void;
  onCancel: () => void;
  onPay: () => void;
}

/** An order in the list. One that waits for its payment can be paid or cancelled there. */
export const OrderCard = ({ order, onOpen, onCancel, onPay }: Props) => (
  <article className={styles.card}>
    <button type="button" className={styles.order} onClick={onOpen}>
      <span className={styles.header}>
        <span className={styles.number}>订单号：{order.orderUid}</span>
        {stateLabel(order.state)}
      </span>
      <CardRow
        className={styles.goods}
        picture={
          <NetworkImageBox imageUrl={thumbnailUrl(order.coverImage.trim(), 300)} className={styles.cover}>
            <PictureLabel className={styles.badge} data-type={order.orderType}>
              {orderTypeLabel(order.orderType)}
            </PictureLabel>
          </NetworkImageBox>
        }
      >
        <strong className={styles.name} data-lines="2">
          {order.name}
        </strong>
        <span className={styles.price}>¥{priceText(order.totalPrice)}</span>
      </CardRow>
    </button>
    {order.state === 'notPay' && (
      <div className={styles.buttons}>
        <Button look="grey" onClick={onCancel}>
          取消
        </Button>
        <Button look="accent" onClick={onPay}>
          支付
        </Button>
      </div>
    )}
  </article>
);

export const OrderCardSkeletons = () => (
  <>
    {[1, 2, 3, 4].map(card => (
      <div key={card} className={styles.card}>
        <div className={styles.order}>
          <Skeleton width="4.2rem" height="0.28rem" />
          <CardRow className={styles.goods} picture={<Skeleton className={styles.cover} radius="var(--radius-m)" />}>
            <Skeleton width="100%" height="0.3rem" />
            <Skeleton width="1.4rem" height="0.3rem" className={styles.price} />
          </CardRow>
        </div>
      </div>
    ))}
  </>
);
