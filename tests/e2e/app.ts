import { test as base, expect, type Locator, type Page } from '@playwright/test';
import type { Fault } from '../../sandbox/faults';
import type { SeenRequest } from '../../sandbox/visitors';
import { releases } from '../../sandbox/world/account/releases';
import { tapAtPersonsPace } from './touch';

type Preferences = Record<string, string | number | boolean | string[]>;

/** The address of a piece that many pages use, alone on a page. */
export const gallery = (piece: string) => `/tests/gallery.html?piece=${piece}`;

/** The app on its own phone, with its own sample world. */
export class App {
  constructor(readonly page: Page) {
    tapAtPersonsPace(page);
  }

  /** Opens an address as a user who has agreed to the privacy terms, unless the preferences say otherwise. */
  async open(address: string, preferences: Preferences = { privacy_agreement_accepted: true }) {
    await this.page.goto('/images/app_icon.svg'); // same origin, but the app does not run
    await this.page.evaluate(storePreferences, { ...newsToldToday(), ...preferences });
    await this.page.goto(address);
  }
  /** The same as a user who is logged in; the first sample user owns trips. */
  async openLoggedIn(address: string, phone = '13800138000') {
    const call = (path: string, data: object) => this.page.request.post(path, { data });
    await call('/app/common/sendSms', { phone, nationCode: '86' });
    const login = await (await call('/app/common/loginBySms', { phone, smsCode: await this.smsCode(phone) })).json();
    await this.open(address, {
      privacy_agreement_accepted: true,
      auth_token: login.data.token,
      user_info: JSON.stringify(login.data),
    });
  }
  /** Fills in the login page, which shows. */
  async logIn(phone = '13800138000') {
    await this.page.getByRole('textbox', { name: '手机号', exact: true }).fill(phone);
    await this.page.getByRole('checkbox').tap();
    await this.page.getByRole('button', { name: '获取验证码' }).tap();
    await expect(this.page.getByText('验证码已发送, 请稍候')).toBeVisible();
    await this.page.getByRole('textbox', { name: '验证码' }).fill(await this.smsCode(phone));
    await this.page.getByRole('button', { name: '立即登录' }).tap();
  }
  /** Makes later calls of that path fail, wait or break. */
  async provoke(fault: Fault) {
    await this.page.request.post('/sandbox/faults', { data: fault });
  }
  /** Requests that still wait are answered now. */
  async endFaults() {
    await this.page.request.delete('/sandbox/faults');
  }
  /** What the server's clock shows when the app asks for the time. */
  async setServerTime(utc: string) {
    const date = new Date(utc).toUTCString();
    await this.page.route('/', route =>
      route.request().method() === 'HEAD' ? route.fulfill({ headers: { date } }) : route.fallback(),
    );
  }
  /** What the app has asked the server so far. */
  async requests(path: string): Promise<SeenRequest[]> {
    return (await this.page.request.get(`/sandbox/requests?path=${path}`)).json();
  }
  /** The SMS code last sent to that number. */
  async smsCode(phone: string): Promise<string> {
    return (await (await this.page.request.get(`/sandbox/sms?phone=${phone}`)).json()).code;
  }
  /** The value that the app keeps under a key of its preference store. */
  preference(key: string): Promise<unknown> {
    return this.page.evaluate(readPreference, key);
  }
}

/** Marks the newest release as announced, so that its dialog does not catch a test's taps. */
function newsToldToday(): Preferences {
  const [[build, version] = []] = releases;
  const today = new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
  return { app_update_prompt_version: `${version}+${build}`, app_update_prompt_date: today };
}

async function storePreferences(preferences: Preferences) {
  const opening = indexedDB.open('app', 1);
  opening.onupgradeneeded = () => {
    for (const name of ['files', 'preferences']) opening.result.createObjectStore(name);
  };
  await new Promise(resolve => {
    opening.onsuccess = resolve;
  });
  const transaction = opening.result.transaction('preferences', 'readwrite');
  for (const [key, value] of Object.entries(preferences)) transaction.objectStore('preferences').put(value, key);
  await new Promise(resolve => {
    transaction.oncomplete = resolve;
  });
  opening.result.close();
}
async function readPreference(key: string) {
  const opening = indexedDB.open('app', 1);
  await new Promise(resolve => {
    opening.onsuccess = resolve;
  });
  const request = opening.result.transaction('preferences').objectStore('preferences').get(key);
  await new Promise(resolve => {
    request.onsuccess = resolve;
  });
  opening.result.close();
  return request.result as unknown;
}

/** Where an element stands once it has come to rest. */
export async function restingPlace(element: Locator): Promise<DOMRect> {
  const look = () => element.evaluate(node => node.getBoundingClientRect().toJSON());
  for (let place = await look(); ; ) {
    await element.page().waitForTimeout(500);
    const next = await look();
    if (next.x === place.x && next.y === place.y) return next;
    place = next;
  }
}

export interface Options {
  /** Whether maps are real. Without a graphics card they take most of a test's time, so only few tests look at them. */
  drawsMaps: boolean;
}

export const test = base.extend<{ app: App } & Options>({
  drawsMaps: [false, { option: true }],
  app: async ({ page, context, baseURL, drawsMaps }, use) => {
    const cookies = { 'sandbox-world': crypto.randomUUID(), 'sandbox-map': drawsMaps ? 'real' : 'blank' };
    await context.addCookies(Object.entries(cookies).map(([name, value]) => ({ name, value, url: baseURL })));
    await use(new App(page));
  },
});
export { expect };
