import { integerOf, integerOnly, isObject, type Json, listOf, objectOf, objectsOf, textOf } from '../utils/json';
import type { Shape } from '../utils/record';

/** Makes a payload into what the caller wants. It runs before the code is judged, so it also sees missing payloads. */
export type Parser<T> = (payload: Json | undefined) => T;

/** For payloads that are a list of records; elements of another kind are left out. */
export function listParser<R>({ fromJson }: Shape<R>): Parser<R[]> {
  return payload => objectsOf(payload).map(fromJson);
}
/** For payloads that are one record; a missing one reads as a record without values. */
export function recordParser<R>({ fromJson }: Shape<R>): Parser<R> {
  return payload => fromJson(objectOf(payload));
}

/** The envelope around every answer of the server. */
export interface ApiResponse<T = unknown> {
  readonly code?: number;
  readonly msg?: string;
  readonly data: T;
  readonly rows?: Json[];
  readonly total?: number;
  /** The whole body. */
  readonly raw: Json | undefined;
}

export function apiResponseFromJson<T>(body: Json | undefined, parse: Parser<T>): ApiResponse<T> {
  if (!isObject(body)) return { data: parse(body), raw: body };
  const payload = Object.hasOwn(body, 'rows') ? body['rows'] : body['data'];
  return {
    data: parse(payload),
    code: integerOnly(body['code']),
    msg: textOf(body['msg']) ?? textOf(body['message']),
    rows: Array.isArray(body['rows']) ? listOf(body['rows']) : undefined,
    total: integerOnly(body['total']),
    raw: body,
  };
}

/** How many rows a paged query has in all, even where the server wrote that as a text. */
export function totalOf({ total, raw }: ApiResponse): number {
  return total ?? integerOf(objectOf(raw)['total']) ?? 0;
}

/** An answer made from a stored copy, since the server could not be reached. */
export function offlineResponse<T>(raw: Json, parse: Parser<T>): ApiResponse<T> {
  return { ...apiResponseFromJson(raw, parse), code: offlineCode, msg: 'offline_cache' };
}
export const offlineCode = -1;
