import { type Calls, pageOf } from '../call';
import { orderCard, ordersOf } from '../world/account_answers';

export const order: Calls = {
  'GET /app/order/page': ({ world, requireUser, query }) =>
    pageOf(ordersOf(world, requireUser()).map(orderCard), query),
  'GET /app/order/checkClientOrderState': ({ world, requireUser }) => ({
    hasNotPayOrder: ordersOf(world, requireUser()).some(each => each.state === 'notPay'),
  }),
};
