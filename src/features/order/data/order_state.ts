import { PagedList, type Pages } from '../../../services/paged_list';
import { family, Notifier, provider } from '../../../utils/notifier';
import { OwnAnswerNotifier } from '../../auth/data/own_answer';
import { loginOwner } from '../../auth/data/user_session';
import { type OrderApi, orderApiProvider } from './order_api';
import type { OrderListItem } from './order_models';

const failure = '加载失败，请稍候重试';

interface OrderListState extends Pages<OrderListItem> {
  readonly errorMessage?: string;
}

const nothingYet: OrderListState = { items: [], total: -1, pageNum: 1, loading: true, loadingMore: false };

/** The user's orders as far as they are loaded. */
export class OrderListNotifier extends Notifier<OrderListState> {
  private readonly orders = new PagedList<OrderListItem>({
    read: () => this.state,
    write: change => this.set(change),
    ask: pageNum => this.api.getOrderPage(pageNum),
    keyOf: order => order.orderUid,
  });

  constructor(private readonly api: OrderApi) {
    super(nothingYet);
    loginOwner.subscribe(() => {
      this.orders.reset();
      this.set({ ...nothingYet, errorMessage: undefined });
    });
  }

  refresh() {
    return this.run(() => this.orders.load());
  }
  loadMore() {
    return this.run(() => this.orders.next());
  }

  private async run(work: () => Promise<unknown>) {
    this.set({ errorMessage: undefined });
    try {
      await work();
    } catch (error) {
      console.debug(`Orders were not loaded: ${error}`);
      this.set({ errorMessage: failure });
    }
  }
}

export const orderListProvider = provider(() => new OrderListNotifier(orderApiProvider()));

export const orderDetailProvider = family(
  (orderUid: string) => new OwnAnswerNotifier(() => orderApiProvider().getOrderDetail(orderUid), failure),
);
