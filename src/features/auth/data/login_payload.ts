import type { ApiResponse } from '../../../network/api_response';
import { isObject, type Json, type JsonObject, textOf } from '../../../utils/json';

/** The server's answer to a login: "token", and the fields of the user. */
export type LoginPayload = JsonObject;

/** Reads the answer to a login. Fails if it is missing. */
export function parseLoginPayload(payload: Json | undefined): LoginPayload {
  if (!isObject(payload)) throw new TypeError('The answer holds no login');
  return payload;
}

/** Stores the user's picture under both names, because readers may use either. */
export function withBothAvatars(payload: LoginPayload): LoginPayload {
  const avatar = textOf(payload['avatarUrl']) || textOf(payload['avatar']);
  return avatar ? { ...payload, avatarUrl: avatar, avatar } : { ...payload };
}

const loginKeys = ['token', 'needBindPhone', 'phone', 'userId', 'nickName', 'nickname', 'avatar', 'avatarUrl'];
const envelopeKeys = ['code', 'msg', 'message', 'rows', 'total', 'data'];

/** The server sends the answer to a WeChat login either as `data` or beside it. */
export function weChatPayloadOf({ data, raw }: ApiResponse<Json | undefined>): LoginPayload | undefined {
  const inner = [data, isObject(raw) ? raw['data'] : undefined].find(isFilledObject);
  if (inner) return { ...inner };
  if (!isObject(raw) || !loginKeys.some(key => Object.hasOwn(raw, key))) return undefined;
  return Object.fromEntries(Object.entries(raw).filter(([key]) => !envelopeKeys.includes(key)));
}

const isFilledObject = (value: unknown): value is JsonObject => isObject(value) && Object.keys(value).length > 0;
