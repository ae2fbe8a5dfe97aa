import type { Fields, Form } from './fields';
import type { Visitor } from './visitors';
import type { Place } from './world/geometry';
import type { User, World } from './world/types';

/** One call of the operator's API, as the handlers in `calls/` see it. */
export interface Call {
  /** Values of the `{name}` parts of the path. */
  params: Record<string, string>;
  query: Fields;
  /** The fields of a JSON body; empty when the body is an array or missing. */
  body: Fields;
  /** The items of a JSON body that is an array. */
  list: unknown[];
  form: Form;
  /** The bearer token sent, or ''. */
  token: string;
  /** The signed-in user, if any. */
  user: User | undefined;
  /** The signed-in user; without one the call fails with 401. */
  requireUser: () => User;
  /** The sample data of this visitor. Change it freely: later calls see the change. */
  world: World;
  /** What belongs to the visitor besides the world: SMS codes, uploads. */
  visitor: Visitor;
}

export type Handler = (call: Call) => unknown;

/** Handlers by method and path, such as `'GET /app/trip/v1/getTrip'` or `'DELETE /app/workOrder/{id}'`. */
export type Calls = Record<string, Handler>;

/** Rows of a list with the number of all rows of the query. */
export class Page {
  constructor(
    readonly rows: unknown[],
    readonly total: number,
  ) {}
}

/** The page that `pageNum` and `pageSize` of the query ask for. */
export function pageOf(all: unknown[], query: Fields): Page {
  const size = Math.max(1, query.int('pageSize', 10));
  const start = (Math.max(1, query.int('pageNum', 1)) - 1) * size;
  return new Page(all.slice(start, start + size), all.length);
}

export class Failure extends Error {
  constructor(
    readonly code: number,
    msg: string,
    readonly status: number,
    readonly data: unknown,
  ) {
    super(msg);
  }
}

/** To be thrown: answers with this code and message. The HTTP status stays 200 unless given. */
export function failure({
  code = 500,
  msg,
  status = 200,
  data = null,
}: {
  code?: number;
  msg: string;
  status?: number;
  data?: unknown;
}): Failure {
  return new Failure(code, msg, status, data);
}

/** The place at a latitude and a longitude as they were sent. */
export function placeAt(sentLat: unknown, sentLng: unknown): Place {
  const [lat, lng] = [Number(sentLat), Number(sentLng)];
  if (!(Math.abs(lat) <= 90 && Math.abs(lng) <= 180)) throw failure({ msg: '坐标不正确' });
  return { lat, lng };
}
