import { family, provider } from '../../../utils/notifier';
import { OwnAnswerNotifier } from '../../auth/data/own_answer';
import { OwnListNotifier } from '../../auth/data/own_list';
import { type OrderApi, orderApiProvider } from './order_api';
import type { OrderListItem } from './order_models';

/** The user's orders as far as they are loaded. */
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
}

export const orderListProvider = provider(() => new OrderListNotifier(orderApiProvider()));

export const orderDetailProvider = family(
  (orderUid: string) =>
    new OwnAnswerNotifier(() => orderApiProvider().getOrderDetail(orderUid), '加载失败，请稍候重试'),
);
