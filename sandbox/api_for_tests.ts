import 'fake-indexeddb/auto';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, vi } from 'vitest';
import { AppConfig } from '../src/config/app_config';
import { ApiService } from '../src/services/api_service';
import { StorageUtil } from '../src/utils/storage_util';
import { serve } from './server';
import { createWorld } from './world/world';

/** Lets the app's own client talk to the sandbox, as the main sample user. */
export function useSandboxApi(): () => ApiService {
  const server = createServer((request, response) => serve(request, response));
  let api: ApiService;
  beforeAll(async () => {
    await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
    const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
    const send = globalThis.fetch;
    vi.stubGlobal('fetch', (url: string, init: RequestInit) =>
      send(new URL(url).href.replace(/^http:\/\/[^/]+/, origin), init),
    );
    AppConfig.init();
    await StorageUtil.init();
    const [user] = createWorld().users.values();
    await StorageUtil.setString('auth_token', user?.token ?? '');
    api = new ApiService();
  });
  afterAll(() => server.close());
  return () => api;
}
