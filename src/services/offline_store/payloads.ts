import { isObject, type Json, type JsonObject, objectOf, writeJson } from '../../utils/json';

/** What a server's answer, or a stored copy of one, is about. Some copies have no envelope. */
export function payloadOf(body: Json | undefined): JsonObject {
  const { data } = objectOf(body);
  return isObject(data) ? data : objectOf(body);
}
/** The same body about something else. */
export function withPayload(body: Json | undefined, payload: Json): Json {
  return isObject(body) && isObject(body['data']) ? { ...body, data: payload } : payload;
}

/** Tells whether a body is still the one that was stored. */
export function hashOf(body: Json): string {
  const text = writeJson(body);
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193);
  return `${hash >>> 0}:${text.length}`;
}
