import { onChangeInOtherTab } from '../platform/preferences';
import { Events } from '../utils/events';
import { firstOf, isObject, type Json, type JsonObject, textOf, tryParseJson, writeJson } from '../utils/json';
import { provider } from '../utils/notifier';
import { StorageUtil } from '../utils/storage_util';

// The keys of all data that is deleted when the login ends or when another user logs in. Those that end in "_" have an
// id behind them. Other data stays until a logout, which deletes everything: copies that name their owner, because
// nobody else sees them, and marks on a trip or roadbook, because they are stored under its uid.

/** Copies of the lists of the user's roadbooks and trips. */
export const myRoadbooksKey = 'routebook_my_book_cache';
export const myTripsKey = 'routebook_my_itinerary_cache';
export const profileStatsKey = 'profile_stats';
/** The server's id of what the user and the travel assistant say about a destination. */
export const conversationKey = 'ai_chat_conversation_id_';
/** What the user has searched and looked at. */
export const searchesKey = 'search_history';
export const viewedTripsKey = 'pv';
/** The name that the user signs trips with. */
export const authorKey = 'itinerary_author';
/** Unsaved trips: a new trip, and changes to existing ones. */
export const newTripKey = 'itinerary_create_draft';
export const tripDraftKey = 'itinerary_edit_draft_';
/** Other texts that were entered but not saved, or sent without an answer. */
export const unsavedKey = 'itinerary_unsaved_';

/** Data that is deleted as soon as the login ends, even if the server has ended it. */
const ownKeys = () => [myRoadbooksKey, myTripsKey, ...StorageUtil.keysFrom(conversationKey)];
/** All that goes when the login ends. */
const loginKeys = () => ['auth_token', 'user_info', profileStatsKey, ...ownKeys()];
/** Data that waits until the user logs in again. It is deleted if another user logs in. */
const waitingKeys = () => [
  ...[searchesKey, viewedTripsKey, authorKey, newTripKey],
  ...[tripDraftKey, unsavedKey].flatMap(StorageUtil.keysFrom),
];
/** Who was logged in when the server ended the login: unsaved trips wait for that user. */
const lastOwnerKey = 'last_login_owner';

/** One event after each change of the stored login, also by another tab of the browser. */
export const loginChanges = provider(() => {
  const changes = new Events();
  onChangeInOtherTab((keys = ['auth_token']) => {
    if (keys.some(key => key === 'auth_token' || key === 'user_info')) changes.emit();
  });
  return changes;
});

/** A token that can be sent in a header. Any other text does not count as a login. */
export function tokenOf(value: Json | undefined): string | undefined {
  const token = textOf(value)?.trim();
  return token && /^[ -~]+$/.test(token) ? token : undefined;
}
export const storedToken = () => tokenOf(StorageUtil.getString('auth_token'));
export const hasLogin = () => storedToken() !== undefined;

/** The logged-in user, with the fields that the server gave at the login. */
export function storedUser(): JsonObject | undefined {
  const stored = tryParseJson(StorageUtil.getString('user_info'));
  return isObject(stored) ? stored : undefined;
}

/**
 * Replaces the stored login. If it is another user, the data of the last user is deleted in the same step. False if the
 * device could not store it; the old login then stays.
 */
export async function storeLogin(user: JsonObject): Promise<boolean> {
  const token = tokenOf(user['token']);
  const isStored = await StorageUtil.setAll({
    ...(isAnotherUser(user) && without([...ownKeys(), ...waitingKeys()])),
    ...(token && { auth_token: token }),
    user_info: writeJson(user),
  });
  if (isStored) loginChanges().emit();
  return isStored;
}
/** The owner of the data on this device. After the server has ended a login, this is still the last user. */
export const keptOwnerKey = () => loginOwnerKey(storedUser()) ?? StorageUtil.getString(lastOwnerKey);

function isAnotherUser(user: JsonObject) {
  const before = keptOwnerKey();
  const now = loginOwnerKey(user);
  return before !== undefined && now !== undefined && before !== now;
}

/** Changes fields of the stored user and answers the new record, or undefined without a login. */
export async function changeStoredUser(fields: Record<string, Json | undefined>): Promise<JsonObject | undefined> {
  const user = storedUser();
  if (!user) return undefined;
  const changed = { ...user, ...fields } as JsonObject; // JSON has no undefined fields
  await StorageUtil.setString('user_info', writeJson(changed));
  loginChanges().emit();
  return changed;
}

/** False when the device still has the login. */
export async function removeLogin(): Promise<boolean> {
  const owner = loginOwnerKey(storedUser());
  const isRemoved =
    (await StorageUtil.setAll({ ...without(loginKeys()), ...(owner && { [lastOwnerKey]: owner }) })) ||
    (await StorageUtil.setAll(without(loginKeys()))); // a full device still deletes the login
  if (isRemoved) loginChanges().emit();
  return isRemoved;
}

const without = (keys: string[]) => Object.fromEntries(keys.map(key => [key, undefined]));

/** What the user is called; '' without a login or a name. */
export const storedNickname = (): string =>
  textOf(firstOf(storedUser() ?? {}, 'nickName', 'nickname', 'name'))?.trim() ?? '';

const ownerFields = ['userId', 'clientId', 'clientUid', 'uid', 'phone'];

/**
 * Names the owner of a login, for example "userId:1024". Stored copies and snapshots carry this name. The push alias
 * looks similar but prefers other fields.
 */
export function loginOwnerKey(userInfo: JsonObject | undefined): string | undefined {
  if (!userInfo) return undefined;
  const field = ownerFields.find(name => textOf(userInfo[name])?.trim());
  return field && `${field}:${textOf(userInfo[field])?.trim()}`;
}

/**
 * Whether something belongs to another user. Without an owner it belongs to everybody. After the server has ended the
 * login, the last user still sees their own data: on a journey there may be no network for a new login.
 */
export function isOfAnotherUser({ owner }: { owner?: string }): boolean {
  return owner !== undefined && owner !== (hasLogin() ? loginOwnerKey(storedUser()) : keptOwnerKey());
}

/** The current user. Never empty: data that was stored before a login must not count as the user's. */
export function currentOwnerKey(): string {
  const token = storedToken();
  return loginOwnerKey(storedUser()) ?? (token ? `token:${stableStringHash(token)}` : 'anonymous');
}

/** FNV-1a, cut to 31 bits at each step. Stored copies carry it, so it never changes. */
function stableStringHash(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619) & 0x7fffffff;
  return hash;
}
