import { randomUUID } from 'node:crypto';
import type { Fields } from '../fields';
import type { Order } from './account/types';
import { paperBookPrice } from './account_records';
import { timeBefore } from './dates';
import { uid } from './ids';
import type { Trip, User, World } from './types';

/** A printed book of a trip, ordered and not yet paid. */
export function orderPaperBook(world: World, { clientId }: User, { tripUid }: Trip, sent: Fields): Order {
  const order: Order = {
    orderUid: uid('order', randomUUID()),
    clientId,
    orderType: 'trip_paper',
    state: 'notPay',
    coverImage: sent.text('coverImage'),
    name: sent.text('tripName'),
    createTime: timeBefore(new Date(), 0),
    payState: false,
    paySuccessTime: '',
    priceDetailInfo: { totalPrice: paperBookPrice, payPrice: 0, paperBookPrice, paperBookNum: 1 },
    clientList: [],
    logisticsNo: '',
    logisticsName: '',
    consigneeName: sent.text('consigneeName'),
    consigneePhone: sent.text('consigneePhone'),
    consigneeAddressPath: sent.text('consigneeAddressPath'),
    tripUid,
  };
  world.orders.unshift(order);
  return order;
}

/** WeChat names a payment by this id. */
export const prepayIdOf = ({ orderUid }: Order) => `wx${orderUid}`;

/** The money for an order has arrived. */
export function settleOrder(world: World, prepayId: string) {
  const order = world.orders.find(each => prepayIdOf(each) === prepayId);
  if (order?.state !== 'notPay') return;
  order.state = 'success';
  order.payState = true;
  order.paySuccessTime = timeBefore(new Date(), 0);
  order.priceDetailInfo.payPrice = order.priceDetailInfo.totalPrice - (order.priceDetailInfo.discountPrice ?? 0);
}
