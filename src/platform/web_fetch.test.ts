/*
 * Runs webFetch against a mocked native host. The globals that make Capacitor see an Android phone
 * are set in a hoisted block, before web_fetch is imported, so requests go through the "app.http"
 * steps and land in one mock function. The tests play the host's side and look at the calls it
 * received.
 */
import { expect, test, vi } from 'vitest';
import { fromBase64, toBase64 } from './base64';

/** A phone, whose host performs the steps of a request. */
const host = vi.hoisted(() => {
  const perform =
    vi.fn<(channel: string, step: string, args: Record<string, unknown>) => Promise<{ value?: unknown }>>();
  const methods = ['open', 'write', 'answer', 'read', 'close'].map(name => ({ name, rtype: 'promise' }));
  const Capacitor = { PluginHeaders: [{ name: 'app.http', methods }], nativePromise: perform };
  Object.assign(globalThis, { androidBridge: {}, Capacitor });
  return perform;
});
const { webFetch } = await import('./web_fetch');

test('a form reaches the host byte for byte, and so does the answer the app', async () => {
  // Larger than one piece of 524,288 bytes, so the body needs two writes; the bytes run through
  // all values from 0 to 255.
  const picture = new Uint8Array(600_000).map((_, i) => i);
  // The uid is split between two pieces and is too long for a JavaScript number, so parsing it on
  // the way would round it. The undefined ends the answer.
  const answer = ['{"uid":17982345', '67890123456}', undefined];
  const sent: Uint8Array<ArrayBuffer>[] = [];
  host.mockImplementation(async (_, step, args) => {
    if (step === 'write') sent.push(fromBase64(String(args['bytes'])));
    if (step === 'answer') return { value: { status: 201, headers: { 'content-type': 'application/json' } } };
    const piece = step === 'read' && answer.shift();
    return { value: piece ? toBase64(new TextEncoder().encode(piece)) : undefined };
  });

  const body = new FormData();
  body.append('file', new Blob([picture]), '照片.jpg');
  const { signal } = new AbortController();
  const response = await webFetch('https://a.cn/x', { method: 'POST', headers: { 'X-Device': 'A' }, body, signal });
  expect(response.status).toBe(201);
  expect(await response.text()).toBe('{"uid":1798234567890123456}');

  const [, , opened] = host.mock.calls[0] ?? [];
  expect(opened).toMatchObject({ method: 'POST', url: 'https://a.cn/x', headers: { 'x-device': 'A' } });
  // The form can only be parsed again if the type sent with "open" carries the boundary used in
  // the body.
  const received = new Response(new Blob(sent), { headers: opened?.['headers'] as HeadersInit });
  const file = (await received.formData()).get('file') as File;
  expect(file.name).toBe('照片.jpg');
  expect(Buffer.from(await file.arrayBuffer()).equals(picture)).toBe(true);
});

test('a request that is given up ends at once, for the host too', async () => {
  // "answer" never settles, so nothing but the abort can end this request.
  host.mockReset().mockImplementation((_, step) => (step === 'answer' ? new Promise(() => {}) : Promise.resolve({})));
  const cancel = new AbortController();
  const failure = webFetch('https://a.cn/x', { signal: cancel.signal }).catch(error => error.name);
  await vi.waitFor(() => expect(host).toHaveBeenLastCalledWith('app.http', 'answer', expect.anything()));
  cancel.abort();
  expect(await failure).toBe('AbortError');
  await vi.waitFor(() => expect(host).toHaveBeenLastCalledWith('app.http', 'close', expect.anything()));
});
