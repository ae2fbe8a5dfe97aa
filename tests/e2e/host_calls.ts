import type { Page } from '@playwright/test';

/** A call from the native host to the app. */
interface HostCall {
  channel: 'app.link' | 'app.push' | 'app.wechat';
  method: 'onLinkReceived' | 'onNotificationOpened' | 'onResponse';
  value: unknown;
}
export const link = (value: string): HostCall => ({ channel: 'app.link', method: 'onLinkReceived', value });
export const notification = (value: object): HostCall => ({
  channel: 'app.push',
  method: 'onNotificationOpened',
  value,
});

/** The user has returned from a payment in WeChat, which reports nothing. */
export const unheardPayment: HostCall = {
  channel: 'app.wechat',
  method: 'onResponse',
  value: { kind: 'payment', errCode: 1 },
};

/** The user follows a link or notification outside of the app, which runs. */
export const play = (page: Page, call: HostCall) =>
  page.evaluate(detail => dispatchEvent(new CustomEvent('host-call', { detail })), call);

/** The next start of the app comes from that link or notification. */
export const launchBy = (page: Page, call: HostCall) =>
  page.addInitScript(
    detail => addEventListener('DOMContentLoaded', () => dispatchEvent(new CustomEvent('host-call', { detail }))),
    call,
  );

interface HostRequest {
  url: string;
  method: string;
  headers: Record<string, string>;
  sent: Buffer[];
  received?: Buffer;
}

/** Runs the app as in its Android package: its page can read no server, so the host sends all requests. */
export async function runOnPhone(page: Page) {
  const requests = new Map<number, HostRequest>();
  const perform = async (step: string, { id, bytes, ...opened }: { id: number; bytes: string } & HostRequest) => {
    if (step === 'open') requests.set(id, { ...opened, sent: [] });
    const request = requests.get(id) as HostRequest;
    if (step === 'write') request.sent.push(Buffer.from(bytes, 'base64'));
    if (step === 'answer') {
      const { url, method, headers, sent } = request;
      const answer = await page.request.fetch(url, { method, headers, data: Buffer.concat(sent) });
      request.received = await answer.body();
      return { status: answer.status(), headers: answer.headers() };
    }
    if (step === 'read') {
      const piece = request.received?.subarray(0, 10_000);
      request.received = request.received?.subarray(10_000);
      return piece?.toString('base64');
    }
    return undefined;
  };
  await page.exposeFunction('performStep', perform);
  await page.addInitScript(() => {
    const methods = ['open', 'write', 'answer', 'read', 'close'].map(name => ({ name, rtype: 'promise' }));
    const nativePromise = async (_: string, step: string, args: object) => ({
      value: await (globalThis as unknown as { performStep: typeof perform }).performStep(step, args as never),
    });
    Object.assign(globalThis, {
      CapacitorCustomPlatform: { name: 'android', plugins: {} },
      Capacitor: { PluginHeaders: [{ name: 'app.http', methods }], nativePromise },
    });
  });
  await page.route(/\/app\//, route => route.abort());
}
