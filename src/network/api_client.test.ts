import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ApiService } from '../services/api_service';
import { later } from '../testing/answers';
import { freshDevice } from '../testing/device';
import { isObject } from '../utils/json';
import { StorageUtil } from '../utils/storage_util';
import { ApiException, isCancellation } from './api_exception';
import { isLikelyNetworkError } from './network_error_util';
import { allAnswered } from './transport';

const server = vi.fn<typeof fetch>();
vi.stubGlobal('fetch', server);

function answers(body: string, { status = 200, type = 'application/json' } = {}) {
  server.mockImplementation(async () => new Response(body, { status, headers: { 'Content-Type': type } }));
}
const lastRequest = () => {
  const [url, init] = server.mock.lastCall as [string, RequestInit];
  return { url: new URL(url), headers: init.headers as Headers, body: init.body };
};
const failureOf = (request: Promise<unknown>) =>
  request.then(
    () => expect.unreachable(),
    (error: ApiException) => error,
  );

let api: ApiService;
beforeEach(async () => {
  server.mockReset();
  await freshDevice();
  api = new ApiService();
});

describe('the envelope', () => {
  test.each([
    ['{"code":200,"data":{"a":1}}', { data: { a: 1 }, code: 200 }],
    ['{"data":{"a":1},"rows":[2],"total":12}', { data: [2], rows: [2], total: 12 }],
    ['{"rows":null,"data":{"a":1}}', { data: null }],
    ['{"code":"500","data":3}', { data: 3, code: undefined }],
    ['[1,2]', { data: [1, 2], raw: [1, 2] }],
  ])('%s', async (body, expected) => {
    answers(body);
    expect(await api.get('/app/x')).toMatchObject(expected);
  });

  test.each([
    ['{"code":0,"msg":"没有权限"}', 200, '没有权限', 0],
    ['{"code":500}', 200, '请求失败', 500],
    ['{"code":"60001","message":"短信已达上限"}', 500, '短信已达上限', undefined],
    ['{"code":500,"msg":"java.lang.NullPointer"}', 502, '服务器开小差了，请稍后重试', undefined],
  ])('%s with status %i fails', async (body, status, message, code) => {
    answers(body, { status });
    expect(await failureOf(api.get('/app/x'))).toMatchObject({ message, code, status });
  });

  test('the parser also sees the payload of a failure, and the digits of long numbers', async () => {
    answers('{"code":500,"data":{"uid":1798234567890123456}}');
    const parse = vi.fn(payload => (isObject(payload) ? String(payload['uid']) : ''));
    await failureOf(api.get('/app/x', { parse }));
    expect(parse).toHaveReturnedWith('1798234567890123456');
  });
});

test('a request carries region, device, token and encoded query; headers of the caller win', async () => {
  answers('{}');
  await StorageUtil.setString('auth_token', 'T');
  await api.get('/app/x', { query: { keyword: '京都 & 奈良', none: undefined } });
  expect(lastRequest().url.pathname).toBe('/app/x');
  expect([...lastRequest().url.searchParams]).toEqual([['keyword', '京都 & 奈良']]);
  expect(Object.fromEntries(lastRequest().headers)).toMatchObject({
    authorization: 'Bearer T',
    'content-type': 'application/json',
    'x-device-platform': 'Android',
    'x-device-model': 'unknown',
  });

  await StorageUtil.setString('server_host', 'eur');
  await api.post('/app/x', { headers: { Authorization: 'Bearer bind' }, data: { a: 1 } });
  expect(lastRequest().url.pathname).toBe('/api/app/x');
  expect(lastRequest().headers.get('authorization')).toBe('Bearer bind');
  expect(lastRequest().body).toBe('{"a":1}');
});

test('background work waits until no request is running, also if the last request fails', async () => {
  const late = later<Response>();
  server.mockReturnValueOnce(late.promise);
  const asked = failureOf(api.get('/app/x'));
  await vi.waitFor(() => expect(server).toHaveBeenCalled());
  const heard = vi.fn();
  allAnswered().then(heard);
  await new Promise(resolve => setTimeout(resolve));
  expect(heard).not.toHaveBeenCalled();
  late.fail(new Error('cut'));
  await asked;
  await vi.waitFor(() => expect(heard).toHaveBeenCalled());
});

test('an id never leads to another call', async () => {
  for (const id of ['.', '..']) await failureOf(api.delete(`/app/poi/comment/delete/${encodeURIComponent(id)}`));
  expect(server).not.toHaveBeenCalled();
});

describe('what looks like a missing network', () => {
  test('no connection', async () => {
    server.mockRejectedValue(new TypeError('Failed to fetch'));
    expect(isLikelyNetworkError(await failureOf(api.get('/app/x')))).toBe(true);
  });
  test.each(['text/html', 'Text/HTML', 'application/xhtml+xml', 'text/plain', 'application/json', ''])(
    'the sign-in page of a public network, of type "%s"',
    async type => {
      answers('<html>Welcome to our hotel</html>', { type });
      expect(isLikelyNetworkError(await failureOf(api.get('/app/x')))).toBe(true);
    },
  );

  const picture = new FormData();
  picture.append('file', new Blob([new Uint8Array(2_000_000)]));
  test.each([
    ['a silent server', undefined, 30_000, 'connectionTimeout'],
    ['an upload of 2 MB that stalls', picture, 130_000, 'sendTimeout'],
  ])('%s is given up, but not too early', async (_, data, limit, kind) => {
    vi.useFakeTimers();
    server.mockImplementation(
      (_, init) =>
        new Promise((_, reject) => {
          init?.signal?.addEventListener('abort', () => reject(new DOMException('', 'AbortError')));
        }),
    );
    const ended = vi.fn();
    const failure = failureOf(data ? api.post('/app/x', { data }) : api.get('/app/x')).finally(ended);
    await vi.advanceTimersByTimeAsync(limit - 1);
    expect(ended).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect((await failure).error?.kind).toBe(kind);
    vi.useRealTimers();
  });

  test('neither answers of the server nor cancellations', async () => {
    answers('{}', { status: 500 });
    expect(isLikelyNetworkError(await failureOf(api.get('/app/x')))).toBe(false);
    const cancelled = await failureOf(api.get('/app/x', { cancel: AbortSignal.abort() }));
    expect([isCancellation(cancelled), isLikelyNetworkError(cancelled)]).toEqual([true, false]);
    expect(server).toHaveBeenCalledTimes(1);
  });
});

test.each([
  ['{"code":401,"msg":"请重新登录"}', 200],
  ['', 401],
])('a 401 (%s) ends the login before the caller sees the failure', async (body, status) => {
  answers(body, { status });
  await StorageUtil.setString('auth_token', 'T');
  const failure = await failureOf(api.get('/app/x'));
  expect(failure).toBeInstanceOf(ApiException);
  expect(StorageUtil.getString('auth_token')).toBeUndefined();
});
