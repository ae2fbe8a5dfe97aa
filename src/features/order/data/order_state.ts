import { family, provider } from '../../../utils/notifier';
import { OwnAnswerNotifier } from '../../auth/data/own_answer';
import { OwnListNotifier } from '../../auth/data/own_list';
import { type OrderApi, orderApiProvider } from './order_api';
import type { OrderDetail, OrderListItem } from './order_models';

/** The loaded orders of the user. */
export class OrderListNotifier extends OwnListNotifier<OrderListItem> {
  constructor(private readonly api: OrderApi) {
    super({});
  }
  protected ask(pageNum: number) {
    return this.api.getOrderPage(pageNum);
  }
  protected keyOf({ orderUid }: OrderListItem) {
    return orderUid;
  }
  showPaid(paidUid: string) {
    const items = this.state.items.map(order => (order.orderUid === paidUid ? { ...order, state: 'success' } : order));
    this.set({ items });
  }
}

export const orderListProvider = provider(() => new OrderListNotifier(orderApiProvider()));

export class OrderDetailNotifier extends OwnAnswerNotifier<OrderDetail> {
  constructor(orderUid: string) {
    super(() => orderApiProvider().getOrderDetail(orderUid), '加载失败，请稍候重试');
  }
  showPaid() {
    const { value } = this.state;
    if (value) this.set({ value: { ...value, state: 'success', isAmountOpen: true } });
  }
}

export const orderDetailProvider = family((orderUid: string) => new OrderDetailNotifier(orderUid));

/** Marks an order as paid after WeChat has said so, because the server's next answer may be lost. */
export function showPaid(orderUid: string) {
  orderListProvider().showPaid(orderUid);
  orderDetailProvider(orderUid).showPaid();
}
