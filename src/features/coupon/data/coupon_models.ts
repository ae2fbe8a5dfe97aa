import { flagOf } from '../../../utils/json';
import { field, list, type RecordOf, record, rounded, text } from '../../../utils/record';

/** Prices are in fen. */
export const CouponItem = record({
  name: text(''),
  price: rounded(0),
  /** The lowest price of an order that allows this coupon. 0 means any. */
  orderLimitPrice: rounded(0),
  /** The type of order that the coupon is for. '' means any. */
  goodsType: text(''),
  /** 1: the user can give the coupon to somebody else. */
  transferStatus: rounded(0),
  startTime: text(''),
  endTime: text(''),
  code: text(''),
  /** Whether the coupon can be used now. If the server sends a text, only "true" counts. */
  available: field(value => value !== '1' && flagOf(value)),
  /** 1 unused, 2 used, 3 void, 4 expired. */
  writeOffStatus: rounded(0),
});
export interface CouponItem extends RecordOf<typeof CouponItem> {}

/** The user's coupons, divided into usable ones and others. */
export const CouponListResult = record({ availableList: list(CouponItem), invalidList: list(CouponItem) });
export interface CouponListResult extends RecordOf<typeof CouponListResult> {}

/** "19.9" of 1990. */
export const couponPriceText = (fen: number) => String(fen / 100);

/** "2025/03/01" of "2025-03-01 00:00:00". */
export const dayOfCoupon = (time: string) => (time.split(' ')[0] ?? '').replaceAll('-', '/');
