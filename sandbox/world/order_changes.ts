/*
 * Carries out the changes to orders and coupons, writing straight into the world's lists. An order
 * for a printed book starts unpaid; its payment id is computed from the order's own id, and
 * settling finds the order again by that id. Redeeming a code adds a coupon to the user's list,
 * and a coupon tied to an order is written off once the money arrives.
 */
import { randomUUID } from 'node:crypto';
import type { Fields } from '../fields';
import { gifts } from './account/coupons';
import type { Coupon, Order } from './account/types';
import { makeCoupon, paperBookPrice } from './account_records';
import { timeBefore } from './dates';
import { uid } from './ids';
import type { Trip, User, World } from './types';

/** A printed book of a trip, ordered and not yet paid. */
export function orderPaperBook(
  world: World,
  { clientId }: User,
  { tripUid }: Trip,
  sent: Fields,
  coupon?: Pick<Coupon, 'code' | 'price'>,
): Order {
  // A random name gives each order its own id, even when the same trip is ordered twice. The
  // discount is capped at the price of the book, so the amount to pay cannot fall below zero.
  // payPrice stays 0 until the order is settled.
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
    priceDetailInfo: {
      totalPrice: paperBookPrice,
      payPrice: 0,
      discountPrice: Math.min(coupon?.price ?? 0, paperBookPrice),
      paperBookPrice,
      paperBookNum: 1,
    },
    clientList: [],
    paperBookNum: 1,
    logisticsNo: '',
    logisticsName: '',
    consigneeName: sent.text('consigneeName'),
    consigneePhone: sent.text('consigneePhone'),
    consigneeAddressPath: sent.text('consigneeAddressPath'),
    tripUid,
    couponCode: coupon?.code,
  };
  world.orders.unshift(order);
  return order;
}

/** WeChat names a payment by this id. */
export const prepayIdOf = ({ orderUid }: Order) => `wx${orderUid}`;

/** The money for an order has arrived. */
export function settleOrder(world: World, prepayId: string) {
  const order = world.orders.find(each => prepayIdOf(each) === prepayId);
  // A repeated notice of the same payment, or one for an unknown id, ends here without changing
  // anything.
  if (order?.state !== 'notPay') return;
  order.state = 'success';
  order.payState = true;
  order.paySuccessTime = timeBefore(new Date(), 0);
  // With a total of 9900 and a discount of 2000, for example, 7900 is recorded as paid.
  order.priceDetailInfo.payPrice = order.priceDetailInfo.totalPrice - (order.priceDetailInfo.discountPrice ?? 0);
  // The user is compared as well as the code, since several users can hold a coupon with the same
  // code.
  const coupon = world.coupons.find(each => each.clientId === order.clientId && each.code === order.couponCode);
  if (coupon) coupon.writeOffStatus = 2;
}

/** Gives the user the coupon of a code; false when there is none, or they had it already. */
export function redeemCode(world: World, { clientId }: User, code: string): boolean {
  // Only the typed code is raised to upper case, so the codes in gifts have to be written that
  // way.
  const gift = gifts.find(each => each.code === code.toUpperCase());
  const isKnown = world.coupons.some(each => each.clientId === clientId && each.code === gift?.code);
  if (!gift || isKnown) return false;
  world.coupons.unshift(makeCoupon(gift, clientId, new Date()));
  return true;
}
