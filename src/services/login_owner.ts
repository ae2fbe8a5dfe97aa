import { isObject, type Json, textOf } from '../utils/json';

const ownerFields = ['userId', 'clientId', 'clientUid', 'uid', 'phone'];

/**
 * Whose login a payload is, for example "userId:1024". Stored caches and snapshots carry it.
 * The push alias looks alike but prefers other fields.
 */
export function loginOwnerKey(userInfo: Json | undefined): string | undefined {
  if (!isObject(userInfo)) return undefined;
  const field = ownerFields.find(name => textOf(userInfo[name])?.trim());
  return field && `${field}:${textOf(userInfo[field])?.trim()}`;
}
