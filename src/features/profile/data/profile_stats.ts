import { integerOf, type JsonObject, textOf } from '../../../utils/json';

/** What the profile counts for the logged-in user. */
export interface ProfileStats {
  hasOrderNotPay: boolean;
  unreadCount: number;
  msgCount: number;
  orderCount: number;
  couponCount: number;
}
/** The last counts that the server gave, and whose they are. */
export interface ProfileStatsCache extends ProfileStats {
  userKey?: string;
}

export const noStats: ProfileStats = {
  hasOrderNotPay: false,
  unreadCount: 0,
  msgCount: 0,
  orderCount: 0,
  couponCount: 0,
};

export function profileStatsCacheFromJson(json: JsonObject): ProfileStatsCache {
  const count = (name: string) => integerOf(json[name]) ?? 0;
  return {
    userKey: textOf(json['userKey']),
    hasOrderNotPay: json['hasOrderNotPay'] === true,
    unreadCount: count('unreadCount'),
    msgCount: count('msgCount'),
    orderCount: count('orderCount'),
    couponCount: count('couponCount'),
  };
}
