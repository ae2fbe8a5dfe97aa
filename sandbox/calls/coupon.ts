/*
 * Lists the user's coupons, finds those that fit a price and order type, and redeems a code, which
 * is trimmed first so that pasted spaces don't matter.
 */
import type { Calls } from '../call';
import { couponsFor, couponsOf } from '../world/account_answers';
import { redeemCode } from '../world/order_changes';

export const coupon: Calls = {
  'GET /app/coupon/getMyList': ({ world, requireUser }) => couponsOf(world, requireUser()),
  'GET /app/coupon/getGoodsCouponListByLimit': ({ world, query, requireUser }) =>
    couponsFor(world, requireUser(), { price: query.int('goodsPrice'), orderType: query.text('orderType') }),
  'POST /app/coupon/receiveByCode': ({ world, query, requireUser }) =>
    redeemCode(world, requireUser(), query.text('code').trim()),
};
