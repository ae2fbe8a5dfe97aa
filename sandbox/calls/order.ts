import { type Call, type Calls, failure, pageOf } from '../call';
import { orderCard, ordersOf } from '../world/account_answers';
import { paperBookPrice } from '../world/account_records';
import { orderPaperBook } from '../world/order_changes';

function createPaperOrder({ world, body, requireUser }: Call) {
  const [user, trip] = [requireUser(), world.trips.get(body.text('tripUid'))];
  if (!trip) throw failure({ msg: '路书不存在或已删除' });
  const isComplete = ['tripName', 'coverImage', 'consigneeName', 'consigneePhone', 'consigneeAddressPath'].every(name =>
    body.text(name).trim(),
  );
  if (!isComplete) throw failure({ msg: '订单信息不完整' });
  return orderPaperBook(world, user, trip, body).orderUid;
}

export const order: Calls = {
  'GET /app/order/page': ({ world, requireUser, query }) =>
    pageOf(ordersOf(world, requireUser()).map(orderCard), query),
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
