/*
 * Returns the parameters with which the app opens WeChat Pay for an unpaid order of the user.
 */
import { randomUUID } from 'node:crypto';
import { type Calls, failure } from '../call';
import { prepayIdOf } from '../world/order_changes';
import { orderNamed } from './order';

export const payment: Calls = {
  'POST /payment/pay/weChatPayment/app': call => {
    const order = orderNamed(call, call.body.text('orderUid'));
    // A payState tells a paid order from a cancelled one, so the message fits.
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
