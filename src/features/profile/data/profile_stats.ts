import { integer, type RecordOf, record, strictFlag, text } from '../../../utils/record';

/** The numbers on the profile of the logged-in user. */
export const ProfileStats = record({
  hasOrderNotPay: strictFlag(),
  unreadCount: integer(0),
  msgCount: integer(0),
  orderCount: integer(0),
  couponCount: integer(0),
});
export interface ProfileStats extends RecordOf<typeof ProfileStats> {}
export const noStats = ProfileStats.fromJson({});
/** A count is missing until it is known. */
export type KnownStats = Partial<ProfileStats>;
export const unknownStats = Object.fromEntries(Object.keys(noStats).map(name => [name, undefined])) as KnownStats;

/** The last counts from the server, and the user that they belong to. */
export const ProfileStatsCache = record({ userKey: text(), ...ProfileStats.fields });
export interface ProfileStatsCache extends RecordOf<typeof ProfileStatsCache> {}
