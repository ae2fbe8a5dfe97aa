import { AppConfig } from '../config/app_config';
import { ApiClient, type Query } from '../network/api_client';
import type { ApiResponse, Parser } from '../network/api_response';
import type { Json } from '../utils/json';
import { provider } from '../utils/notifier';
import { SessionManager } from './session_manager';
import { storedToken } from './stored_login';

export interface Options<T> {
  query?: Query;
  parse?: Parser<T>;
  cancel?: AbortSignal;
}
export interface PostOptions<T> extends Options<T> {
  /** A value for a JSON body, or a form for an upload. */
  data?: unknown;
  headers?: Record<string, string>;
}

const unparsed = (payload: Json | undefined) => payload as never;

/** The way of every call to the operator's API. Failures arrive as `ApiException`. */
export class ApiService {
  private readonly client = new ApiClient(AppConfig.instance.apiBaseUrl, {
    readToken: storedToken,
    check: SessionManager.handleUnauthorized,
  });

  get<T = Json | undefined>(path: string, { parse = unparsed, ...options }: Options<T> = {}): Promise<ApiResponse<T>> {
    return this.client.request({ method: 'GET', path, parse, ...options });
  }
  post<T = Json | undefined>(
    path: string,
    { parse = unparsed, ...options }: PostOptions<T> = {},
  ): Promise<ApiResponse<T>> {
    return this.client.request({ method: 'POST', path, parse, ...options });
  }
  delete(path: string, query?: Query): Promise<ApiResponse<Json | undefined>> {
    return this.client.request({ method: 'DELETE', path, parse: unparsed, query });
  }
}

export const apiServiceProvider = provider(() => new ApiService());
