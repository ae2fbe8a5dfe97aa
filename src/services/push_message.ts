import { isObject, type JsonObject, textOf, tryParseJson } from '../utils/json';

/** A notification as the app reads it. */
export interface PushMessage {
  /** The whole payload, and what the operator added to the notification. */
  raw: JsonObject;
  extras: JsonObject;
  type?: string;
  /** The destination or tour that it is about. */
  uuid?: string;
  route?: string;
}

// Senders name the same thing differently.
const aliases = {
  route: ['route', 'path', 'router', 'pageRoute'],
  type: ['type', 'bizType', 'eventType'],
  uuid: ['uuid', 'bizUuid', 'routeUid', 'destUid'],
};
const notificationKeys = [
  ...['aps', 'extras', 'title', 'notificationTitle', 'content', 'notificationContent'],
  ...['alert', 'msgId', 'notificationId', 'channel'],
];
const knownKeys = new Set([...notificationKeys, ...Object.values(aliases).flat()]);

/** The entries of an object or of its JSON text, with trimmed keys; undefined for anything else. */
export function payloadOf(value: unknown): JsonObject | undefined {
  if (typeof value === 'string') return payloadOf(tryParseJson(value));
  if (!isObject(value)) return undefined;
  const entries = Object.entries(value).map(([key, each]) => [key.trim(), each] as const);
  return Object.fromEntries(entries.filter(([key, each]) => key && each !== null && each !== undefined));
}

export function pushMessageFromRaw(raw: JsonObject): PushMessage {
  const extras = {
    ...businessEntriesOf(raw),
    ...(isObject(raw['extras']) && payloadOf(raw['extras'])),
    ...payloadOf(raw['cn.jpush.android.EXTRA']),
  };
  const find = (keys: string[]) => firstText(raw, keys) ?? firstText(extras, keys);
  return { raw, extras, route: find(aliases.route), type: find(aliases.type), uuid: find(aliases.uuid) };
}
function businessEntriesOf(raw: JsonObject): JsonObject {
  const isBusiness = (key: string) => !knownKeys.has(key) && !/^(cn\.jpush\.|_j_)/.test(key);
  return Object.fromEntries(Object.entries(raw).filter(([key]) => isBusiness(key)));
}

/** The first of the values that is filled. */
export function firstText(values: JsonObject, keys: string[]): string | undefined {
  return keys.map(key => textOf(values[key])?.trim()).find(Boolean);
}
