/*
 * Answers requests for the API and its helpers. serve hands each request to answer, which tries
 * API calls, the info page, controls, map tiles and files in this order and gives false if none
 * fits. For an API call, answerCall reads the body, records the request, lets a fault act, finds
 * the route and runs its handler. Data belongs to the visitor named in the cookie. Whatever is
 * thrown on the way ends in serve, which turns it into an answer or a broken connection.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { sendFile, sendJson, sendResult } from './answers';
import { appInfoPage } from './app_info';
import { type Call, type Calls, Failure, failure, type Handler } from './call';
import { appUpdateLog } from './calls/app_update_log';
import { assistant } from './calls/assistant';
import { book } from './calls/book';
import { bookkeeping } from './calls/bookkeeping';
import { collaborations } from './calls/collaborations';
import { common } from './calls/common';
import { coupon } from './calls/coupon';
import { dest } from './calls/dest';
import { home } from './calls/home';
import { myTripCalls } from './calls/my_trips';
import { notifications } from './calls/notifications';
import { order } from './calls/order';
import { payment } from './calls/payment';
import { poi } from './calls/poi';
import { poiComment } from './calls/poi_comment';
import { trip } from './calls/trip';
import { tripEditor } from './calls/trip_editor';
import { tripFeed } from './calls/trip_feed';
import { workOrder } from './calls/work_order';
import { controls } from './controls';
import { ConnectionCut } from './faults';
import { Fields, Form } from './fields';
import { fileAt } from './media/files';
import { tileAt } from './streets/tile';
import { type Visitor, visitorNamed } from './visitors';

/** Every call of the API. A new family of paths joins here. */
const calls: Calls = {
  ...appUpdateLog,
  ...assistant,
  ...book,
  ...bookkeeping,
  ...collaborations,
  ...common,
  ...coupon,
  ...dest,
  ...home,
  ...myTripCalls,
  ...notifications,
  ...order,
  ...payment,
  ...poi,
  ...poiComment,
  ...trip,
  ...tripEditor,
  ...tripFeed,
  ...workOrder,
};
/**
 * A key holds method and path with one space between, such as "GET /app/common/smsNationList".
 * Split at the slashes, the path begins with an empty part, just like the path of a request.
 */
const routes = Object.entries(calls).map(([key, handler]) => {
  const [method, path] = key.split(' ') as [string, string];
  return { method, parts: path.split('/'), handler };
});

/**
 * Without the catch, a broken percent escape would count as an error of the server and give 500
 * instead of 400.
 */
function decoded(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    throw malformed();
  }
}

function routeOf(method: string, path: string): { handler: Handler; params: Record<string, string> } | undefined {
  // Split before decoding, so an escaped slash inside a parameter does not add a part.
  const parts = path.split('/');
  const fits = (pattern: string[]) =>
    pattern.length === parts.length && pattern.every((part, i) => part === parts[i] || part.startsWith('{'));
  const found = routes.filter(route => route.method === method && fits(route.parts));
  // A path without parameters wins over one with parameters.
  const route = found.find(({ parts }) => parts.join('/') === path) ?? found[0];
  if (!route) return undefined;
  // Only parts in braces yield a pair: the pattern {id} against 42 gives id = "42". Fixed parts
  // yield nothing.
  const params = route.parts.flatMap((part, i) =>
    part.startsWith('{') ? [[part.slice(1, -1), decoded(parts[i] as string)]] : [],
  );
  return { handler: route.handler, params: Object.fromEntries(params) };
}

const malformed = () => failure({ code: 400, status: 400, msg: '请求格式不正确' });

/** Parses JSON. An integer that is too long for a number becomes a text with all its digits. */
function parseJson(text: string): unknown {
  try {
    // Strings match first and stay as they are, so digits inside them are not touched. Other
    // integers of 16 or more digits get quotes, as numbers are exact only up to 9007199254740991,
    // which has 16. The looks behind and ahead spare fractions and exponents: 0.30000000000000004
    // remains a number.
    return JSON.parse(
      text.replace(/"(?:[^"\\]|\\.)*"|(?<![\d.])-?\d{16,}(?![\d.eE])/g, part => (part[0] === '"' ? part : `"${part}"`)),
    );
  } catch {
    throw malformed();
  }
}

/**
 * The body is a stream that can be read only once, so each request may come here only once.
 */
async function readBody(request: IncomingMessage): Promise<{ json: unknown; form: Form }> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  // Joined before it becomes text, since a character of several bytes may be split between two
  // chunks.
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  if (type.startsWith('multipart/form-data')) {
    // Response brings a parser for forms; it needs the full header, which names the boundary.
    const reading = new Response(bytes, { headers: { 'Content-Type': type } }).formData();
    const form = await reading.catch(() => {
      throw malformed();
    });
    return { json: undefined, form: new Form(form.entries()) };
  }
  // Any other content type is read as JSON. An empty body gives undefined, as parsing it would
  // throw.
  return { json: bytes.length > 0 ? parseJson(bytes.toString()) : undefined, form: new Form() };
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

async function answerCall(request: IncomingMessage, url: URL, visitor: Visitor): Promise<unknown> {
  const overseas = url.pathname.startsWith('/api/');
  const path = overseas ? url.pathname.slice('/api'.length) : url.pathname;
  const query = new Fields(url.searchParams);
  const { json, form } = await readBody(request);
  // The record leaves out the cookie and keeps only the scheme of the authorization: "Bearer abc"
  // becomes "Bearer …".
  const { authorization, cookie: _, ...headers } = request.headers;
  const method = request.method ?? 'GET';
  // Recorded before the fault and the search for a route, so delayed, failing and unknown calls
  // are listed too.
  visitor.requests.push({
    method,
    path,
    overseas,
    query,
    body: json ?? form.toJSON(),
    headers: { ...headers, ...(authorization && { authorization: authorization.replace(/ .*/, ' …') }) },
  });
  // Keeps the latest 500 requests.
  if (visitor.requests.length > 500) visitor.requests.shift();
  const fault = await visitor.faults.suffer(path);

  const route = routeOf(method, path);
  if (!route) {
    console.warn(`sandbox: no answer for ${method} ${path}`);
    throw failure({ code: 404, status: 404, msg: '接口不存在' });
  }
  const token = authorization?.replace(/^Bearer /, '') ?? '';
  // Without a token nobody is looked up, so a user whose token is empty cannot match.
  const user = token === '' ? undefined : [...visitor.world.users.values()].find(each => each.token === token);
  // An object fills body and an array fills list; the other one stays empty, never undefined.
  const call: Call = {
    params: route.params,
    query,
    body: new Fields(isRecord(json) ? Object.entries(json) : []),
    list: Array.isArray(json) ? json : [],
    form,
    token,
    user,
    // For handlers that need a login: the throw ends the handler, and serve sends the failure as
    // the answer.
    requireUser: () => {
      if (!user) throw failure({ code: 401, msg: '登录已过期，请重新登录' });
      return user;
    },
    world: visitor.world,
    visitor,
  };
  const result = await route.handler(call);
  // The handler has already run, so its changes stay although the client never sees the result.
  if (fault?.losesAnswer) throw new ConnectionCut(true);
  return result;
}

async function answer(request: IncomingMessage, response: ServerResponse, url: URL): Promise<boolean> {
  // The name must stand at the start or after a semicolon, so a cookie whose name merely ends in
  // sandbox-world does not count.
  const name = /(?:^|;\s*)sandbox-world=([^;]*)/.exec(request.headers.cookie ?? '')?.[1] ?? '';
  // A function, so that a visitor is looked up only where one is needed; tiles depend on the path
  // alone.
  const visitor = () => visitorNamed(name);
  if (/^(\/api)?\/(app|payment)\//.test(url.pathname)) {
    sendResult(request, response, await answerCall(request, url, visitor()));
    return true;
  }
  if (url.pathname === '/appInfo') {
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(appInfoPage(visitor().world));
    return true;
  }
  const control = controls[`${request.method} ${url.pathname}`];
  if (control) {
    const { json } = await readBody(request);
    // A control may return nothing, but JSON has no undefined, so null is sent.
    sendJson(request, response, control(visitor(), new Fields(url.searchParams), json) ?? null);
    return true;
  }
  if (url.pathname.startsWith('/tiles/')) {
    const tile = tileAt(url.pathname);
    if (!tile) throw failure({ code: 404, status: 404, msg: '没有这块地图' });
    sendFile(request, response, tile);
    return true;
  }
  const file = fileAt(url.pathname) ?? visitor().uploads.get(url.pathname.slice('/uploads/'.length));
  if (!file) return false;
  // Comes after the search, so a fault acts only on files that exist.
  await visitor().faults.suffer(url.pathname);
  sendFile(request, response, file);
  return true;
}

/** Answers a request that is meant for the operator's server; gives false for any other. */
export async function serve(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
  // Put together as text, because resolving a path such as "//" against a base would take it for a
  // host and throw.
  const url = new URL(`http://sandbox${request.url}`);
  try {
    // Without await, a rejected promise would leave the try block and miss the catch.
    return await answer(request, response, url);
  } catch (error) {
    if (error instanceof ConnectionCut) {
      // Promises one byte that never comes, so the client sees a good status and then a broken
      // body.
      if (error.hasBegun) response.writeHead(200, { 'Content-Length': 1 }).flushHeaders();
      // Closes only after the data already written has gone out, so the head above still arrives.
      request.socket.destroySoon();
    } else if (error instanceof Failure) {
      sendResult(request, response, error);
    } else {
      console.error(`sandbox: ${request.method} ${url.pathname}`, error);
      sendResult(request, response, failure({ status: 500, msg: '服务器开小差了，请稍后再试' }));
    }
    return true;
  }
}
