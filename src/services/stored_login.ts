import { firstOf, isObject, type JsonObject, textOf, tryParseJson } from '../utils/json';
import { StorageUtil } from '../utils/storage_util';

export const hasLogin = () => Boolean(StorageUtil.getString('auth_token')?.trim());

/** The logged-in user, with the fields that the server gave at the login. */
export function storedUser(): JsonObject | undefined {
  const stored = tryParseJson(StorageUtil.getString('user_info'));
  return isObject(stored) ? stored : undefined;
}

/** What the user is called; '' without a login or a name. */
export const storedNickname = (): string =>
  textOf(firstOf(storedUser() ?? {}, 'nickName', 'nickname', 'name'))?.trim() ?? '';

const ownerFields = ['userId', 'clientId', 'clientUid', 'uid', 'phone'];

/**
 * Whose login a payload is, for example "userId:1024". Stored caches and snapshots carry it.
 * The push alias looks alike but prefers other fields.
 */
export function loginOwnerKey(userInfo: JsonObject | undefined): string | undefined {
  if (!userInfo) return undefined;
  const field = ownerFields.find(name => textOf(userInfo[name])?.trim());
  return field && `${field}:${textOf(userInfo[field])?.trim()}`;
}

/** Whether something is hidden from the user of now. Without an owner it is everybody's, and without a login all shows. */
export function isOfAnotherUser({ owner }: { owner?: string }): boolean {
  return owner !== undefined && hasLogin() && owner !== loginOwnerKey(storedUser());
}

/** Who uses the app now; never empty, so that what was stored before a login is not taken for the user's. */
export function currentOwnerKey(): string {
  const token = StorageUtil.getString('auth_token')?.trim();
  return loginOwnerKey(storedUser()) ?? (token ? `token:${stableStringHash(token)}` : 'anonymous');
}

/** FNV-1a, cut to 31 bits at each step. Stored copies carry it, so it never changes. */
function stableStringHash(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619) & 0x7fffffff;
  return hash;
}
