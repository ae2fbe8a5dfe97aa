import { test as base, expect, type Page } from '@playwright/test';
import { releases } from '../../sandbox/world/account/releases';

type Preferences = Record<string, string | number | boolean | string[]>;

interface SeenRequest {
  method: string;
  /** Whether it went to the overseas host. */
  overseas: boolean;
  query: object;
  body: unknown;
  headers: object;
}

/** The app on a phone of its own, against a sample world of its own. */
export class App {
  constructor(readonly page: Page) {}

  /** Opens an address as a user who has agreed to the privacy terms, unless the preferences say otherwise. */
  async open(address: string, preferences: Preferences = { privacy_agreement_accepted: true }) {
    await this.page.goto('/images/app_icon.svg'); // same origin, but the app does not run
    await this.page.evaluate(storePreferences, { ...newsToldToday(), ...preferences });
    await this.page.goto(address);
  }
  /** The same as a user who is logged in; the sample user owns trips. */
  async openLoggedIn(address: string, phone = '13800138000') {
    const call = (path: string, data: object) => this.page.request.post(path, { data });
    await call('/app/common/sendSms', { phone, nationCode: '86' });
    const sms = await (await this.page.request.get(`/sandbox/sms?phone=${phone}`)).json();
    const login = await (await call('/app/common/loginBySms', { phone, smsCode: sms.code ?? sms })).json();
    await this.open(address, {
      privacy_agreement_accepted: true,
      auth_token: login.data.token,
      user_info: JSON.stringify(login.data),
    });
  }
  /** Makes later calls of that path fail, wait or break; see the sandbox's faults. */
  async provoke(fault: {
    path: string;
    delay?: number;
    status?: number;
    code?: number;
    cut?: boolean;
    times?: number;
  }) {
    await this.page.request.post('/sandbox/faults', { data: fault });
  }
  async endFaults() {
    await this.page.request.delete('/sandbox/faults');
  }
  /** What the app has asked the server so far. */
  async requests(path: string): Promise<SeenRequest[]> {
    return (await this.page.request.get(`/sandbox/requests?path=${path}`)).json();
  }
  /** The value that the app keeps under a key of its preference store. */
  preference(key: string): Promise<unknown> {
    return this.page.evaluate(readPreference, key);
  }
}

/** The newest release was announced already, so that no dialog lands on what a test taps. */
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

export const test = base.extend<{ app: App }>({
  app: async ({ page, context, baseURL }, use, { testId, retry }) => {
    await context.addCookies([{ name: 'sandbox-world', value: `${testId}-${retry}`, url: baseURL }]);
    await use(new App(page));
  },
});
export { expect };
