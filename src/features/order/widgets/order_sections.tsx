import { Headphones } from 'lucide-react';
import type { ReactNode } from 'react';
import { nav } from '../../../navigation/navigator';
import { copyText } from '../../../platform/clipboard';
import { priceText } from '../../../utils/price_text';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { toast } from '../../../utils/toast';
import { Button } from '../../../widgets/button';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { CardRow } from '../../../widgets/card_row';
import { SectionCard } from '../../../widgets/section_card';
import { Skeleton } from '../../../widgets/skeleton';
import { weChatCustomerServiceProvider } from '../../customer_service/widgets/wechat_customer_service';
import { type OrderDetail, orderAmount, paidAmount } from '../data/order_models';
import styles from './order_sections.module.css';
import { Travellers } from './travellers';

interface Props {
  order: OrderDetail;
}

/** The details of an order. They depend on the kind of goods. */
export function OrderSections({ order }: Props) {
  const { orderType, payState, paperBookNum, clientList, priceDetailInfo } = order;
  const hasBooks = paperBookNum > 0;
  switch (orderType) {
    case 'group':
    case 'book':
    case 'customized':
      return (
        <>
          <OrderInfo order={order} />
          <ServiceButton />
          <Travellers order={order} />
          {payState && hasBooks && <Delivery order={order} />}
        </>
      );
    case 'trip':
    case 'trip_paper':
      return (
        <>
          <OrderInfo order={order} />
          <ServiceButton />
          {orderType === 'trip_paper' && <Delivery order={order} />}
        </>
      );
    case 'dest':
      return (
        <>
          <DestinationOrder order={order} />
          <ServiceButton />
          {priceDetailInfo.destPriceDetail.length > 0 && <OrderLines order={order} />}
          {hasBooks && <Delivery order={order} />}
          {clientList.length > 0 && <Travellers order={order} />}
        </>
      );
    default:
      return null;
  }
}

/** Shown while an order loads. */
export const OrderSkeleton = () => (
  <section className={`${styles.card} ${styles.skeleton}`}>
    <CardRow picture={<Skeleton className={styles.cover} radius="var(--radius-m)" />}>
      <Skeleton width="100%" height="0.34rem" />
      <Skeleton width="1.4rem" height="0.34rem" className={styles.amount} />
    </CardRow>
    {[1, 2, 3, 4, 5].map(line => (
      <Skeleton key={line} width={line % 2 ? '100%' : '70%'} height="0.28rem" />
    ))}
  </section>
);

interface FactProps {
  label: string;
  /** `price` for what the order costs, `sum` for what was paid. */
  look?: 'price' | 'sum';
  children: ReactNode;
}
const Fact = ({ label, look, children }: FactProps) => (
  <div className={`${styles.fact} ${look ? styles[look] : ''}`}>
    <dt>{label}</dt>
    <dd>{children}</dd>
  </div>
);

const yuan = (fen: number) => `¥${priceText(fen)}`;
const paidText = (order: OrderDetail) => {
  const fen = paidAmount(order);
  return fen === undefined ? '--' : yuan(fen);
};

function OrderInfo({ order }: Props) {
  const { orderUid, orderType, createTime, payState, paySuccessTime, priceDetailInfo: price } = order;
  const isTrip = orderType === 'trip' || orderType === 'trip_paper';
  return (
    <section className={styles.card}>
      <Goods order={order} />
      <h3 className={styles.title}>订单信息</h3>
      <dl className={styles.facts}>
        <Fact label="订单编号：">{orderUid}</Fact>
        <Fact label="下单时间：">{createTime}</Fact>
        {payState && paySuccessTime && <Fact label="支付时间：">{paySuccessTime}</Fact>}
        {price.discountPrice > 0 && <Fact label="优惠金额：">-{yuan(price.discountPrice)}</Fact>}
        {orderType === 'group' && (
          <>
            <Fact label="成人：">{`${yuan(price.adultPrice)} * ${price.adultNum}`}</Fact>
            <Fact label="儿童：">{`${yuan(price.childPrice)} * ${price.childNum}`}</Fact>
            <Fact label="单房差：">{`${yuan(price.roomPrice)} * ${price.roomNum}`}</Fact>
          </>
        )}
        <Fact label="订单金额：" look="price">
          {yuan(orderAmount(order))}
        </Fact>
        {(!isTrip || payState) && <hr className={styles.divider} />}
        <Fact label="实付款：" look="sum">
          {paidText(order)}
        </Fact>
      </dl>
    </section>
  );
}

/** What was bought; a tap opens it. */
function Goods({ order }: Props) {
  const books = bookLine(order);
  return (
    <button type="button" className={styles.goods} onClick={() => openGoods(order)}>
      <CardRow
        picture={<NetworkImageBox imageUrl={thumbnailUrl(order.coverImage.trim(), 300)} className={styles.cover} />}
      >
        <strong className={styles.name} data-lines="2">
          {order.name}
        </strong>
        <span className={styles.amount}>{yuan(orderAmount(order))}</span>
        {books && <small className={styles.books}>{books}</small>}
      </CardRow>
    </button>
  );
}

function openGoods({ orderType, groupRouteUid: routeUid, bookUid, tripUid }: OrderDetail) {
  if (orderType === 'group') {
    if (routeUid) nav.push('/package-tour/detail', { routeUid });
    else toast.text('暂无团期信息');
  } else if (orderType === 'trip' || orderType === 'trip_paper') {
    if (tripUid) nav.push('/trip/detail/browse', { tripUid });
    else toast.text('暂无行程信息');
  } else if (bookUid) nav.push('/roadbook/detail', { bookUid });
  else toast.text('暂无路书信息');
}

/** The price of the roadbook, and of its printed copies. */
function bookLine({ orderType, paperBookNum, priceDetailInfo }: OrderDetail) {
  const { bookPrice, paperBookPrice } = priceDetailInfo;
  if (!['book', 'customized'].includes(orderType) || (bookPrice < 1 && paperBookPrice < 1)) return '';
  const printed = paperBookNum > 0 ? `+纸质路书${yuan(paperBookPrice)}*${paperBookNum}` : '';
  return `电子路书${yuan(bookPrice)}${printed}`;
}

const DestinationOrder = ({ order }: Props) => (
  <SectionCard title="订单信息">
    <dl className={styles.facts}>
      <Fact label="订单编号:">{order.orderUid}</Fact>
      <Fact label="下单时间:">{order.createTime}</Fact>
      {order.payState && order.paySuccessTime && <Fact label="支付时间:">{order.paySuccessTime}</Fact>}
      <Fact label="订单金额:" look="price">
        {yuan(order.priceDetailInfo.totalPrice)}
      </Fact>
      <Fact label="实付款:">{paidText(order)}</Fact>
    </dl>
  </SectionCard>
);

const OrderLines = ({ order }: Props) => (
  <SectionCard title="订单明细">
    <dl className={styles.facts}>
      {order.priceDetailInfo.destPriceDetail.map(({ goodsName, goodsPrice }, i) => (
        <Fact key={i} label={goodsName}>
          {yuan(goodsPrice)}
        </Fact>
      ))}
    </dl>
  </SectionCard>
);

const ServiceButton = () => (
  <button
    type="button"
    className={styles.service}
    onClick={() => weChatCustomerServiceProvider().openCustomerServiceChat({ fromDialog: false })}
  >
    <Headphones size={18} />
    联系客服
  </button>
);

/** How far the delivery of the printed copies is. */
function Delivery({ order }: Props) {
  const { logisticsNo } = order;
  const copy = async () => {
    if (await copyText(logisticsNo)) toast.success('复制成功');
  };
  return (
    <SectionCard title="纸质路书配送信息">
      <dl className={styles.facts}>
        <Fact label="快递单号：">
          {logisticsNo || '单号录入中'}
          {logisticsNo && (
            <Button look="secondary" size="s" className={styles.copy} onClick={copy}>
              复制
            </Button>
          )}
        </Fact>
        {logisticsNo && <Fact label="物流公司：">{order.logisticsName}</Fact>}
        <Fact label="收件人姓名：">{order.consigneeName}</Fact>
        <Fact label="收件人手机号码：">{order.consigneePhone}</Fact>
        <Fact label="收件人地址：">{order.consigneeAddressPath}</Fact>
      </dl>
    </SectionCard>
  );
}
