/*
 * Picks a user's messages, orders and coupons out of the world and shapes them for answers. Each
 * selection starts with `ownedBy`, and the records lose `clientId` on the way out. Coupons pass
 * two tests: whether they are unused decides if they are offered at all, and start day, price and
 * goods decide if they serve a purchase.
 */
import type { Coupon, Message, Order } from './account/types';
import { timeBefore } from './dates';
import { found } from './lookup';
import type { User, World } from './types';

/**
 * Takes the user first and returns a test that `filter` can use on any record with a `clientId`.
 */
export const ownedBy =
  ({ clientId }: User) =>
  (record: { clientId: string }) =>
    record.clientId === clientId;

export const messagesOf = (world: World, user: User) => world.messages.filter(ownedBy(user));

/**
 * Spreading an undefined uid adds nothing, so a system message gets neither name.
 */
export const messageRecord = (world: World, { clientId, ...message }: Message) => ({
  ...message,
  ...(message.tripUid && { tripName: found(world.trips, message.tripUid).name }),
  ...(message.poiUid && { poiName: found(world.pois, message.poiUid).cnName }),
});

/** Newest first. */
export const ordersOf = (world: World, user: User) => world.orders.filter(ownedBy(user));

export const orderCard = ({ orderUid, orderType, state, coverImage, name, priceDetailInfo }: Order) => ({
  orderUid,
  orderType,
  state,
  coverImage,
  name,
  totalPrice: priceDetailInfo.totalPrice,
});

/**
 * Takes out the coupon code as well as the owner, and repeats the total at the top level, where
 * `orderCard` has it too.
 */
export const orderDetail = ({ clientId, couponCode, ...order }: Order) => ({
  ...order,
  totalPrice: order.priceDetailInfo.totalPrice,
});

const isUnused = ({ writeOffStatus }: Coupon) => writeOffStatus === 1;
/**
 * Times are compared as text, which works only while both are written alike, from the year down to
 * the second.
 */
const isValidNow = (coupon: Coupon) => isUnused(coupon) && coupon.startTime <= timeBefore(new Date(), 0);
/**
 * `available` speaks of use and start day alone. A coupon that does not fit a purchase can stand
 * in `invalidList` with `available` true.
 */
const couponRecord = ({ clientId, ...coupon }: Coupon) => ({
  ...coupon,
  available: isValidNow({ clientId, ...coupon }),
});

/** The user's coupons: those that can still be used, and the others. */
export function couponsOf(world: World, user: User) {
  const own = world.coupons.filter(ownedBy(user));
  return {
    availableList: own.filter(isUnused).map(couponRecord),
    invalidList: own.filter(coupon => !isUnused(coupon)).map(couponRecord),
  };
}

/** The user's unused coupons: those that fit this purchase, and the others. */
export function couponsFor(world: World, user: User, purchase: Purchase) {
  // Used, void and expired coupons drop out here and appear in neither list.
  const own = world.coupons.filter(ownedBy(user)).filter(isUnused);
  return {
    availableList: own.filter(coupon => servesFor(coupon, purchase)).map(couponRecord),
    invalidList: own.filter(coupon => !servesFor(coupon, purchase)).map(couponRecord),
  };
}

interface Purchase {
  /** Fen. */
  price: number;
  /**
   * Any string is accepted; one that no coupon names is served only by coupons for anything.
   */
  orderType: string;
}
/**
 * The limit itself is enough: a coupon from 4000 yuan serves a group order of 400000 fen, but not
 * one of 399999. An empty `goodsType` fits every order type.
 */
export const servesFor = (coupon: Coupon, { price, orderType }: Purchase) =>
  isValidNow(coupon) && coupon.orderLimitPrice <= price && ['', orderType].includes(coupon.goodsType);
