/*
 * Lists, shows, creates and cancels the user's orders and quotes the price of a printed trip. An
 * order starts from a trip, and createPaperOrder checks trip, address and coupon before
 * orderPaperBook runs, so a refused request creates nothing. Lookups by uid go through orderNamed,
 * which the payment route uses too.
 */
import { type Call, type Calls, failure, pageOf } from '../call';
import { couponsFor, orderCard, orderDetail, ordersOf } from '../world/account_answers';
import { paperBookPrice } from '../world/account_records';
import { orderPaperBook } from '../world/order_changes';

function createPaperOrder({ world, body, requireUser }: Call) {
  const [user, trip] = [requireUser(), world.trips.get(body.text('tripUid'))];
  if (!trip) throw failure({ msg: '路书不存在或已删除' });
  // A field with nothing but spaces is trimmed to an empty string and counts as missing.
  const isComplete = ['tripName', 'coverImage', 'consigneeName', 'consigneePhone', 'consigneeAddressPath'].every(name =>
    body.text(name).trim(),
  );
  if (!isComplete) throw failure({ msg: '订单信息不完整' });
  const code = body.text('couponCode');
  const { availableList } = couponsFor(world, user, { price: paperBookPrice, orderType: 'trip_paper' });
  const coupon = availableList.find(each => each.code === code);
  // An empty code means no coupon. A code that can't be used stops the order, so the user isn't
  // charged the full price unawares.
  if (code && !coupon) throw failure({ msg: '优惠券不可用' });
  return orderPaperBook(world, user, trip, body, coupon).orderUid;
}

/** The user's order of that uid. */
export function orderNamed({ world, requireUser }: Call, orderUid: string) {
  // Searching the user's own orders makes someone else's order look the same as one that doesn't
  // exist.
  const order = ordersOf(world, requireUser()).find(each => each.orderUid === orderUid);
  if (!order) throw failure({ msg: '订单不存在' });
  return order;
}

export const order: Calls = {
  'GET /app/order/page': ({ world, requireUser, query }) =>
    pageOf(ordersOf(world, requireUser()).map(orderCard), query),
  'GET /app/order/getDetail': call => orderDetail(orderNamed(call, call.query.text('orderUid'))),
  'POST /app/order/cancelOrder': call => {
    const order = orderNamed(call, call.body.text('orderUid'));
    // Cancelling is possible while payment is still open.
    if (order.state !== 'notPay') throw failure({ msg: '订单状态已变化，无法取消' });
    order.state = 'cancel';
  },
  'GET /app/order/checkClientOrderState': ({ world, requireUser }) => ({
    hasNotPayOrder: ordersOf(world, requireUser()).some(each => each.state === 'notPay'),
  }),
  'GET /app/order/getTripPaperPaymentInfo': ({ world, query }) => {
    const trip = world.trips.get(query.text('tripUid'));
    if (!trip) throw failure({ msg: '路书不存在或已删除' });
    const { name, place, coverImage } = trip;
    return { name, place, coverImage, price: paperBookPrice };
  },
  'POST /app/order/createTripPaperOrder': createPaperOrder,
};
