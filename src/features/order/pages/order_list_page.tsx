import { useEffect, useRef } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { ListEnd, StateView } from '../../../widgets/state_view';
import { WithLogin } from '../../auth/widgets/with_login';
import type { OrderListItem } from '../data/order_models';
import { orderListProvider } from '../data/order_state';
import { cancelOrder } from '../widgets/cancel_order';
import { OrderCard, OrderCardSkeletons } from '../widgets/order_card';
import { useOrderPayment } from '../widgets/use_payment';
import styles from './order_list_page.module.css';

/** The user's orders. */
export default function OrderListPage() {
  return (
    <>
      <PageNav title="订单" />
      <div className={styles.page}>
        <WithLogin>
          <Orders />
        </WithLogin>
      </div>
    </>
  );
}

function Orders() {
  const orders = orderListProvider();
  const { items, total, loading, loadingMore, error } = useValue(orders);
  const list = useRef<HTMLDivElement>(null);
  const { isPaying, pay } = useOrderPayment(() => orders.refresh());
  useErrorToasts(orders);
  useEffect(() => {
    orders.refresh();
  }, [orders]);

  const open = async ({ orderUid }: OrderListItem) => {
    const isCancelled = await nav.push('/order/detail', { orderUid });
    if (isCancelled) list.current?.scrollTo({ top: 0 });
  };

  if (!items.length && total < 0 && !loading)
    return <OfflineNoCacheView error={error} onRefresh={() => orders.refresh()} />;
  return (
    <ScrollArea
      ref={list}
      className={styles.list}
      onRefresh={() => orders.refresh()}
      nearEnd={120}
      onNearEnd={() => orders.loadMore()}
    >
      {items.map((order, i) => (
        <OrderCard
          key={order.orderUid || i}
          order={order}
          onOpen={() => open(order)}
          onCancel={() => cancelOrder(order, () => orders.refresh())}
          onPay={() => isPaying || pay(order.orderUid)}
        />
      ))}
      {items.length > 0 && (
        <ListEnd isLoading={loadingMore} hasMore={items.length < total} text="到底啦！没有更多了！" />
      )}
      {!items.length &&
        (loading ? <OrderCardSkeletons /> : <StateView image="/images/no_messages.svg" text="暂无订单" />)}
    </ScrollArea>
  );
}
