import type { Coupon, Message, Order } from './account/types';
import { timeBefore } from './dates';
import { found } from './lookup';
import type { User, World } from './types';

const ownedBy =
  ({ clientId }: User) =>
  (record: { clientId: string }) =>
    record.clientId === clientId;

export const messagesOf = (world: World, user: User) => world.messages.filter(ownedBy(user));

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

/** The user's coupons, those not yet used apart from those past use. */
export function couponsOf(world: World, user: User) {
  const now = timeBefore(new Date(), 0);
  const record = ({ clientId, ...coupon }: Coupon) => ({
    ...coupon,
    available: coupon.writeOffStatus === 1 && coupon.startTime <= now,
  });
  const own = world.coupons.filter(ownedBy(user));
  return {
    availableList: own.filter(coupon => coupon.writeOffStatus === 1).map(record),
    invalidList: own.filter(coupon => coupon.writeOffStatus !== 1).map(record),
  };
}
