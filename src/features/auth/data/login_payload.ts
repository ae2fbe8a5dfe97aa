import type { ApiResponse } from '../../../network/api_response';
import { isObject, type Json, type JsonObject, textOf } from '../../../utils/json';

/** What the server says about a login: "token", and the user's fields as they came. */
export type LoginPayload = JsonObject;

/** The payload of calls that log in; without one the call fails. */
export function parseLoginPayload(payload: Json | undefined): LoginPayload {
  if (!isObject(payload)) throw new TypeError('The answer holds no login');
  return payload;
}

/** Readers find the picture under either name. */
export function withBothAvatars(payload: LoginPayload): LoginPayload {
  const avatar = textOf(payload['avatarUrl']) || textOf(payload['avatar']);
  return avatar ? { ...payload, avatarUrl: avatar, avatar } : { ...payload };
}

const loginKeys = ['token', 'needBindPhone', 'phone', 'userId', 'nickName', 'nickname', 'avatar', 'avatarUrl'];
const envelopeKeys = ['code', 'msg', 'message', 'rows', 'total', 'data'];

/** The server answers a WeChat login inside of the envelope or beside it. */
export function weChatPayloadOf({ data, raw }: ApiResponse<Json | undefined>): LoginPayload | undefined {
  const inner = [data, isObject(raw) ? raw['data'] : undefined].find(isFilledObject);
  if (inner) return { ...inner };
  if (!isObject(raw) || !loginKeys.some(key => Object.hasOwn(raw, key))) return undefined;
  return Object.fromEntries(Object.entries(raw).filter(([key]) => !envelopeKeys.includes(key)));
}

const isFilledObject = (value: unknown): value is JsonObject => isObject(value) && Object.keys(value).length > 0;
