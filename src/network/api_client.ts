import { regionalBaseUrl } from '../config/server_host_config';
import { DeviceUtil } from '../utils/device_util';
import { integerOf, isObject, type Json, textOf, writeJson } from '../utils/json';
import { ApiException, noReason } from './api_exception';
import { type ApiResponse, apiResponseFromJson, type Parser } from './api_response';
import { send, TransportError, type TransportResponse } from './transport';

export type Query = Record<string, string | number | boolean | undefined>;

interface ApiRequest<T> {
  method: 'GET' | 'POST' | 'DELETE';
  path: string;
  query?: Query;
  /** A value for a JSON body, or a form for an upload. */
  data?: unknown;
  headers?: Record<string, string>;
  parse: Parser<T>;
  cancel?: AbortSignal;
}

interface Login {
  /** The token of the logged-in user, for requests that bring none of their own. */
  readToken(): string | undefined;
  /** Told of every status and code, with the token that the request was sent with: 401 ends the login. */
  check(status: number | undefined, details: { errorCode?: number; usedToken?: string }): Promise<void>;
}

export class ApiClient {
  constructor(
    private readonly baseUrl: string,
    private readonly login: Login,
  ) {}

  async request<T>({ method, path, query = {}, data, headers = {}, parse, cancel }: ApiRequest<T>) {
    // Ids can come from outside. With such a part, one could lead to another call.
    if (path.split('/').some(segment => segment === '.' || segment === '..')) throw new ApiException(noReason);
    const sent = new Headers(headers);
    const isForm = data instanceof FormData; // then the browser sets the type, together with its boundary
    if (!isForm && !sent.has('Content-Type')) sent.set('Content-Type', 'application/json');
    for (const [name, value] of Object.entries(await DeviceUtil.getRequestHeaders()))
      if (!sent.has(name)) sent.set(name, headerText(value));
    const token = this.login.readToken();
    if (token && !sent.has('Authorization')) sent.set('Authorization', `Bearer ${token}`);
    const usedToken = sent.get('Authorization')?.replace(/^Bearer /, '');

    let answer: TransportResponse;
    try {
      const body = data === undefined || isForm ? (data as FormData | undefined) : writeJson(data);
      const url = regionalBaseUrl(this.baseUrl) + path + queryText(query);
      answer = await send(url, { method, headers: sent, body, cache: 'no-store' }, cancel);
    } catch (error) {
      if (!(error instanceof TransportError)) throw error;
      const status = error.response?.status;
      await this.login.check(status, { usedToken });
      throw new ApiException(messageOf(error), { status, error });
    }
    return this.judge(answer, apiResponseFromJson(answer.body, parse), usedToken);
  }

  private async judge<T>({ status }: TransportResponse, response: ApiResponse<T>, usedToken?: string) {
    const { code, msg } = response;
    await this.login.check(status, { errorCode: code, usedToken });
    if (code === undefined || code === 200) return response;
    throw new ApiException(msg ?? noReason, { status, code });
  }
}

function queryText(query: Query) {
  const given = Object.entries(query).filter(([, value]) => value !== undefined);
  return given.length ? `?${new URLSearchParams(given.map(([name, value]) => [name, String(value)]))}` : '';
}

/** Headers allow only ASCII, but the name of a phone's model may have other characters. */
function headerText(value: string) {
  return value.replace(/[^\x20-\x7e]+/g, part => encodeURIComponent(part));
}

function messageOf(error: TransportError): string {
  const body: Json | undefined = error.response?.body;
  const isForUser = isObject(body) && integerOf(body['code']) === 60001;
  const told = isForUser ? (textOf(body['msg']) ?? textOf(body['message'])) : undefined;
  return told || error.message || '网络异常';
}
