import { recordParser, totalOf } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { objectsOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { OrderDetail, OrderListItem, WeChatPayInfo } from './order_models';

/** The calls about the user's orders. */
export class OrderApi {
  constructor(private readonly api: ApiService) {}

  /** Pages count from 1. */
  async getOrderPage(pageNum: number) {
    const query = { pageNum, pageSize: 10 };
    const answer = await this.api.get('/app/order/page', { query });
    return { data: objectsOf(answer.rows).map(OrderListItem.fromJson), total: totalOf(answer) };
  }
  async getOrderDetail(orderUid: string) {
    const parse = recordParser(OrderDetail);
    return (await this.api.get('/app/order/getDetail', { query: { orderUid }, parse })).data;
  }
  async payOrder(orderUid: string) {
    const parse = recordParser(WeChatPayInfo);
    return (await this.api.post('/payment/pay/weChatPayment/app', { data: { orderUid }, parse })).data;
  }
  async cancelOrder(cancelReason: string, orderUid: string) {
    await this.api.post('/app/order/cancelOrder', { data: { orderUid, cancelReason } });
  }
}

export const orderApiProvider = provider(() => new OrderApi(apiServiceProvider()));
