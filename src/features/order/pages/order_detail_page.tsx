import { useEffect } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { useClose, useEntry } from '../../../navigation/page_hooks';
import type { OrderDetailArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { Button, FooterBar } from '../../../widgets/button';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { WithLogin } from '../../auth/widgets/with_login';
import { detailStateLabel, type OrderDetail } from '../data/order_models';
import { orderDetailProvider, orderListProvider } from '../data/order_state';
import { cancelOrder } from '../widgets/cancel_order';
import { OrderSections, OrderSkeleton } from '../widgets/order_sections';
import { useOrderPayment } from '../widgets/use_payment';
import styles from './order_detail_page.module.css';

/** An order. Closes with true if the user has cancelled it here. */
export default function OrderDetailPage({ orderUid }: OrderDetailArgs) {
  return (
    <div className={styles.page}>
      <PageNav title="订单详情" isClear />
      <WithLogin>
        <Order orderUid={orderUid} />
      </WithLogin>
    </div>
  );
}

function Order({ orderUid }: OrderDetailArgs) {
  const notifier = orderDetailProvider(orderUid);
  const { status, value: order, error } = useValue(notifier);
  useErrorToasts(notifier);
  useEffect(() => {
    notifier.load();
  }, [notifier]);

  if (!order && status === 'failed')
    return <OfflineNoCacheView error={error} text="暂无订单详情" onRefresh={() => notifier.load()} />;
  return (
    <>
      <div className={styles.content}>
        <h2 className={styles.state}>{order && detailStateLabel(order.state)}</h2>
        {order ? <OrderSections order={order} /> : <OrderSkeleton />}
      </div>
      {order?.state === 'notPay' && <Footer order={order} />}
    </>
  );
}

function Footer({ order }: { order: OrderDetail }) {
  const entry = useEntry();
  const close = useClose<'/order/detail'>();
  const reload = () => {
    orderListProvider().refresh();
    orderDetailProvider(order.orderUid).load();
  };
  const { isPaying, pay } = useOrderPayment(reload);
  const cancel = async () => {
    if (!(await cancelOrder(order, reload))) return;
    if (nav.entries.length > 1) close(true);
    else if (nav.top === entry) nav.replace('/order/list');
  };
  return (
    <FooterBar>
      <Button look="grey" size="l" disabled={isPaying} onClick={cancel}>
        取消订单
      </Button>
      <Button look="accent" size="l" disabled={isPaying} onClick={() => pay(order.orderUid)}>
        {isPaying ? '支付中...' : '去支付'}
      </Button>
    </FooterBar>
  );
}
