import { randomUUID } from 'node:crypto';
import { type Calls, failure } from '../call';
import { ordersOf } from '../world/account_answers';
import { prepayIdOf } from '../world/order_changes';

export const payment: Calls = {
  'POST /payment/pay/weChatPayment/app': ({ world, body, requireUser }) => {
    const order = ordersOf(world, requireUser()).find(each => each.orderUid === body.text('orderUid'));
    if (!order) throw failure({ msg: '订单不存在' });
    if (order.state !== 'notPay') throw failure({ msg: order.payState ? '订单已支付' : '订单已取消' });
    return {
      appid: 'sandbox-app',
      partnerid: '1600000000',
      prepayid: prepayIdOf(order),
      package: 'Sign=WXPay',
      noncestr: randomUUID().replaceAll('-', ''),
      timestamp: Math.floor(Date.now() / 1000),
      sign: randomUUID().replaceAll('-', '').toUpperCase(),
    };
  },
};
