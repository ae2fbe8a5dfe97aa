/*
 * Drives serve over real HTTP. One local server passes it each request and answers 404 with the
 * text "page" when serve declines. Before each test the counter behind the cookie sandbox-world
 * goes up, so logins, faults and recorded requests stay within their own test. The helpers build
 * on each other, from send through read to smsCode and login, and so use the same public paths as
 * a client.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Page, pageOf } from './call';
import { Fields } from './fields';
import { serve } from './server';
import { mainUser } from './world/users';

let server: Server;
let origin: string;
let worlds = 0;

beforeAll(async () => {
  // Some tests ask for unknown paths on purpose, and serve warns about those. Errors are not
  // silenced, so an unexpected exception still shows in the output.
  vi.spyOn(console, 'info').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  server = createServer(async (request, response) => {
    // When serve gives false it has not touched the response, so this line may still write the
    // head. The text tells this 404 from one that serve sends itself.
    if (!(await serve(request, response))) response.writeHead(404).end('page');
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens. Hence
  // the address is read after this wait.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(() => server.close());

beforeEach(() => {
  worlds += 1;
});

// Runs before the counter moves on, so it clears the faults in the world of the test that just
// ended.
afterEach(() => send('DELETE', '/sandbox/faults'));

interface Options {
  json?: unknown;
  form?: FormData;
  token?: string;
  world?: string;
}

/**
 * The default world is worked out at each call, not once, so it follows the counter. A test that
 * needs a second visitor passes its own name.
 */
function send(method: string, path: string, { json, form, token, world = `test-${worlds}` }: Options = {}) {
  return fetch(origin + path, {
    method,
    headers: {
      cookie: `sandbox-world=${world}`,
      ...(json !== undefined && { 'Content-Type': 'application/json' }),
      ...(token && { Authorization: `Bearer ${token}` }),
    },
    body: form ?? (json === undefined ? undefined : JSON.stringify(json)),
  });
}

/**
 * Parses the body whatever the HTTP status, so that tests can look at the code and message of a
 * refusal too.
 */
const read = async (method: string, path: string, options?: Options) => (await send(method, path, options)).json();

/**
 * The code is fetched through a control path instead of a phone. Both requests get the same
 * options, because the code is kept in the world it was sent in.
 */
async function smsCode(phone: string, options: Options = {}): Promise<string> {
  await read('POST', '/app/common/sendSms', { ...options, json: { phone, nationCode: '86' } });
  return (await read('GET', `/sandbox/sms?phone=${phone}`, options)).code;
}

async function login(phone: string, options: Options = {}) {
  // A code counts only once, so every login asks for a new one.
  const code = await smsCode(phone, options);
  return (await read('POST', '/app/common/loginBySms', { ...options, json: { phone, smsCode: code } })).data;
}

describe('answers', () => {
  test('come in the envelope, below the overseas prefix too', async () => {
    for (const prefix of ['', '/api']) {
      const { code, data } = await read('GET', `${prefix}/app/common/smsNationList`);
      expect(code).toBe(200);
      expect(data).toContainEqual(expect.objectContaining({ cnName: '冰岛', phoneCode: '354', pinyin: 'bingdao' }));
    }
  });

  test('tell an unknown call from a page of the app', async () => {
    // Paths below /app/ belong to the API, so serve refuses an unknown one itself. The page path
    // below falls through to the test server.
    expect((await send('GET', '/app/common/nothing')).status).toBe(404);
    expect(await (await send('GET', '/dest/1')).text()).toBe('page');
  });

  test('report broken requests as errors, and the server keeps running', async () => {
    const headers = { 'Content-Type': 'multipart/form-data; boundary=x' };
    // The header promises a form with the boundary x, which the body does not contain, so reading
    // the form fails.
    const upload = await fetch(`${origin}/app/common/uploadImage`, { method: 'POST', headers, body: 'no form' });
    expect(upload.status).toBe(400);
    // The last percent escape is cut short, which makes decodeURIComponent throw.
    expect((await send('GET', '/app/workOrder/%E0%A4%A')).status).toBe(400);
    // At zoom 3 a side of the map has 2 ** 3 = 8 tiles, numbered 0 to 7, so column 8 is the first
    // one outside.
    for (const tile of ['99999/1/1', '3/8/0', '3/x/0']) expect((await send('GET', `/tiles/${tile}`)).status).toBe(404);
    // A path of two slashes must stay a path and not be taken for the start of a host name.
    expect((await send('GET', '//')).status).toBe(404);
    for (const query of ['lat=64&lng=x', 'lat=64&lng=1e21', 'lat=64&lng=-21&fxDate=2027-13-45'])
      expect((await read('GET', `/app/common/getWeather?${query}`)).msg).toMatch('不正确');
    // The null stands behind a good entry, so the answer must come from a check of the whole list
    // and not just of its first entry.
    const way = { json: [{ lat: 64, lon: -21, travelMode: 1 }, null] };
    expect((await read('POST', '/app/trip/pois/path', way)).msg).toBe('坐标不正确');
  });

  test('cut lists into pages and count all rows', () => {
    const cut = (query: Record<string, string>) => pageOf(['a', 'b', 'c', 'd', 'e'], new Fields(Object.entries(query)));
    // Page 2 with 2 rows skips (2 - 1) * 2 = 2 rows and gives c and d. Page 4 would start after
    // row 6, so it is empty, yet the count stays 5. Without numbers all rows come at once.
    expect(cut({ pageNum: '2', pageSize: '2' })).toEqual(new Page(['c', 'd'], 5));
    expect(cut({ pageNum: '4', pageSize: '2' })).toEqual(new Page([], 5));
    expect(cut({})).toEqual(new Page(['a', 'b', 'c', 'd', 'e'], 5));
  });
});

describe('login', () => {
  test('takes the SMS code once, and no other', async () => {
    const phone = '13900001111';
    const code = await smsCode(phone);
    const attempt = (smsCode: string) => read('POST', '/app/common/loginBySms', { json: { phone, smsCode } });

    // Chooses a code that differs from the real one, even if the real one happens to be 123456.
    const wrong = await attempt(code === '123456' ? '654321' : '123456');
    expect(wrong).toMatchObject({ code: 500, msg: '验证码错误，请重新输入', data: {} });
    // A wrong attempt leaves the code valid; the right one uses it up, so the same code fails on
    // the next line.
    expect((await attempt(code)).data).toMatchObject({ phone, needBindPhone: false, token: expect.any(String) });
    expect((await attempt(code)).code).toBe(500);
  });

  test('knows a phone number again, and ends with the logout', async () => {
    const first = await login('13900001111');
    expect((await login('13900001111')).clientId).toBe(first.clientId);
    expect((await read('POST', '/app/common/logout', { token: first.token })).code).toBe(200);
    // The logout made the token unknown, so it now counts like no token at all.
    expect((await read('POST', '/app/common/logout', { token: first.token })).code).toBe(401);
    expect((await read('POST', '/app/common/logout')).code).toBe(401);
  });

  test('begins anew after the account was cancelled', async () => {
    const { token } = await login('13800138000');
    await read('POST', '/app/common/cancelAccount', { token });
    expect((await read('GET', '/app/trip/getMyTrip', { token })).code).toBe(401);
    const again = await login('13800138000');
    expect((await read('GET', '/app/trip/getMyTrip', { token: again.token })).data).toEqual([]);
  });

  test('signs a sample phone number in as its user', async () => {
    // The test before cancelled this very number. Here it belongs to the sample user again,
    // because this test has a new world.
    expect(await login('13800138000')).toMatchObject({ clientId: mainUser, needBindPhone: false });
  });

  test('binds a phone number to a new WeChat account, whose token opens nothing else', async () => {
    const json = { code: 'bind-1', state: 'login' };
    const { needBindPhone, token } = (await read('POST', '/app/common/weChatLogin', { json })).data;
    expect(needBindPhone).toBe(true);
    // Until a phone number is bound, the token belongs to no signed-in user.
    expect((await read('POST', '/app/common/logout', { token })).code).toBe(401);

    const phone = '13900002222';
    const bind = { phone, smsCode: await smsCode(phone) };
    // The refusal must not use up the SMS code, since the next line binds with the same one.
    expect((await read('POST', '/app/common/bindPhone', { json: bind, token: 'made up' })).code).toBe(500);
    expect((await read('POST', '/app/common/bindPhone', { json: bind, token })).data).toMatchObject({ phone });
  });
});

describe('worlds', () => {
  test('of two visitors are separate: a login in one does not count in the other', async () => {
    const { token } = await login('13900001111', { world: 'one' });
    // The refused logout must also leave the login in the first world alone, which the next line
    // shows.
    expect((await read('POST', '/app/common/logout', { token, world: 'two' })).code).toBe(401);
    expect((await read('POST', '/app/common/logout', { token, world: 'one' })).code).toBe(200);
  });
});

describe('uploads', () => {
  test('load from the address returned, in part too', async () => {
    const form = new FormData();
    form.set('file', new File(['picture'], 'me.png', { type: 'image/png' }));
    const { data: address } = await read('POST', '/app/common/uploadAvatar', { form });
    expect(address).toMatch(`${origin}/uploads/`);

    // The address comes back complete, while send puts the origin in front itself.
    const path = address.slice(origin.length);
    // The part after the question mark is a query and plays no role in finding the file, which
    // comes back unchanged as a PNG.
    const whole = await send('GET', `${path}?/webp/thumbnail/400x`);
    expect([whole.headers.get('Content-Type'), await whole.text()]).toEqual(['image/png', 'picture']);
    // Uploads belong to a visitor, so this direct fetch has to name the world itself.
    const headers = { cookie: `sandbox-world=test-${worlds}`, range: 'bytes=2-3' };
    const part = await fetch(address, { headers });
    // Ranges count from 0 and include both ends: bytes 2 and 3 of "picture" are c and t, out of 7.
    expect([part.status, part.headers.get('Content-Range'), await part.text()]).toEqual([206, 'bytes 2-3/7', 'ct']);
  });

  test('refuse what a browser would run', async () => {
    const form = new FormData();
    // An SVG can carry scripts that would run when it is opened from its address.
    form.set('file', new File(['<script>'], 'me.svg', { type: 'image/svg+xml' }));
    expect((await read('POST', '/app/common/uploadAvatar', { form })).code).toBe(500);
  });
});

describe('faults', () => {
  const path = '/app/common/smsNationList';

  test('hit only the given path, and only as many times as asked', async () => {
    await send('POST', '/sandbox/faults', { json: { path, status: 503, times: 1 } });
    // This pattern covers the same path without a limit. The first request meets the 503, which is
    // then used up, and the second one meets this fault.
    await send('POST', '/sandbox/faults', { json: { path: '/app/common/*', code: 60001, msg: '稍后再试' } });
    expect((await send('GET', path)).status).toBe(503);
    expect(await read('GET', path)).toMatchObject({ code: 60001, msg: '稍后再试' });
    expect((await read('GET', path, { world: 'calm' })).code).toBe(200);
    await send('DELETE', '/sandbox/faults');
    expect((await read('GET', path)).code).toBe(200);
  });

  test('delay an answer until they end, and still fail it then', async () => {
    // The delay is far longer than the test may take, so an answer can only come because the
    // faults were deleted.
    await send('POST', '/sandbox/faults', { json: { path, status: 503, delay: 60_000, times: 1 } });
    // Not awaited, as it stays open until the faults end.
    const answer = send('GET', path);
    // A request is recorded before its fault begins to wait. Deleting the faults any earlier could
    // let the request pass without meeting one.
    await expect.poll(() => read('GET', `/sandbox/requests?path=${path}`)).toHaveLength(1);
    await send('DELETE', '/sandbox/faults');
    expect((await answer).status).toBe(503);
  });

  test('break the connection', async () => {
    await send('POST', '/sandbox/faults', { json: { path, cut: true } });
    // Node's fetch rejects with this message when the connection breaks before an answer.
    await expect(send('GET', path)).rejects.toThrow('fetch failed');
  });
});

test('tells which calls arrived, without the token and with all digits of long ids', async () => {
  // A number in JavaScript cannot hold all 19 digits of the id, so they are put into the finished
  // JSON text. Only feedsId matches ":0,", because distance goes on with a point.
  const json = [{ feedsId: 0, distance: 0.30000000000000004 }];
  await fetch(`${origin}/api/app/common/sendSms?a=1`, {
    method: 'POST',
    headers: { cookie: `sandbox-world=test-${worlds}`, Authorization: 'Bearer secret' },
    body: JSON.stringify(json).replace(':0,', ':1798234567890123456,'),
  });
  const seen = await read('GET', '/sandbox/requests?path=/app/common/sendSms');
  expect(seen).toEqual([
    expect.objectContaining({
      method: 'POST',
      overseas: true,
      query: { a: '1' },
      body: [{ feedsId: '1798234567890123456', distance: 0.30000000000000004 }],
      headers: expect.objectContaining({ authorization: 'Bearer …' }),
    }),
  ]);
  // Looks through the whole record, in case the token turns up outside the header checked above.
  expect(JSON.stringify(seen)).not.toContain('secret');
});
