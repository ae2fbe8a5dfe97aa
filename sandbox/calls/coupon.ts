import type { Calls } from '../call';
import { couponsOf } from '../world/account_answers';

export const coupon: Calls = {
  'GET /app/coupon/getMyList': ({ world, requireUser }) => couponsOf(world, requireUser()),
};
