import { isObject, type Json, type JsonObject, objectOf, writeJson } from '../../utils/json';

/** The payload in a server's answer or in a stored copy. Some copies hold the payload without an envelope. */
export function payloadOf(body: Json | undefined): JsonObject {
  const { data } = objectOf(body);
  return isObject(data) ? data : objectOf(body);
}
/** The same body with another payload. */
export function withPayload(body: Json | undefined, payload: Json): Json {
  return isObject(body) && isObject(body['data']) ? { ...body, data: payload } : payload;
}

/** A hash that tells whether a body has changed since it was stored. */
export function hashOf(body: Json): string {
  const text = writeJson(body);
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193);
  return `${hash >>> 0}:${text.length}`;
}
