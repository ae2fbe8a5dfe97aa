import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';

const trip = '1738166040733889207';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const deleteTrip = (page: Page) =>
  page.getByRole('article').filter({ hasText: '青甘大环线，带爸妈慢慢走' }).getByRole('button', { name: '删除' }).tap();

/** Its amount is there, and its currency, without which the app saves nothing. */
async function isBillReady(page: Page) {
  await expect(page.getByRole('button', { name: '金额 ¥9' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^币种 ./ })).toBeVisible();
}

interface Action {
  path: string;
  address: string;
  /** Does everything before the last tap. */
  prepare: (page: Page) => Promise<void>;
  last: string;
  /** The message after success. */
  told: string;
  /** The second try after a restart. */
  restart: (app: App, finish: () => Promise<void>) => Promise<void>;
  /** After another login, the app waits for another tap. This waits until it is ready for that. */
  asksAgain?: (page: Page) => Promise<void>;
  /** The server's list with the entry, the words to look for, and how often they must be there at the end. */
  list: string;
  words: string;
  times: number;
}
const actions: Record<string, Action> = {
  'a message': {
    path: '/app/trip/addFeeds',
    address: `/trip/detail?tripUid=${trip}`,
    prepare: async page => {
      await page.getByRole('button', { name: /我想说/ }).tap();
      await button(page, '我想说...').tap();
      await page.getByRole('textbox').fill('茶卡见');
    },
    last: '发送',
    told: '已发送',
    restart: async ({ page }) => {
      await expect(page.getByText('茶卡见')).toHaveCount(1);
      await expect(button(page, '我想说...')).toBeVisible();
    },
    list: `getTripFeedsList?tripUid=${trip}&pageNum=1&pageSize=50`,
    words: '茶卡见',
    times: 1,
  },
  'a bill': {
    path: '/app/trip/bookkeeping/edit',
    address: `/itinerary/bookkeeping?sourceUid=${trip}&initialTab=add`,
    prepare: async page => {
      await page.getByRole('textbox', { name: '备注' }).fill('盐湖小火车');
      await button(page, '9').tap();
      await isBillReady(page);
    },
    last: '完成',
    told: '记账成功',
    restart: ({ page }, finish) => isBillReady(page).then(finish),
    asksAgain: isBillReady,
    list: `bookkeeping/detail?sourceType=trip&sourceUid=${trip}`,
    words: '盐湖小火车',
    times: 1,
  },
  'a deletion': {
    path: '/app/trip/deleteTrip',
    address: '/routebook',
    prepare: deleteTrip,
    last: '删除',
    told: '删除成功',
    restart: async (app, finish) => {
      await expect(app.page.getByText('当前网络环境不佳！')).toBeVisible();
      await app.endFaults();
      await deleteTrip(app.page);
      await finish();
    },
    list: `v1/getTrip?uid=${trip}`,
    words: trip,
    times: 0,
  },
};

for (const [title, action] of Object.entries(actions))
  test.describe(title, () => {
    const { path, last, told } = action;
    const finish = async (page: Page) => {
      await button(page, last).tap();
      await expect(page.getByText(told, { exact: true })).toBeVisible();
    };
    const expectOnServer = (app: App, times = action.times) =>
      expect
        .poll(async () => {
          const headers = { authorization: `Bearer ${await app.preference('auth_token')}` };
          const answer = await app.page.request.get(`/app/trip/${action.list}`, { headers });
          return (await answer.text()).split(action.words).length - 1;
        })
        .toBe(times);

    test.beforeEach(async ({ app }) => {
      await app.openLoggedIn(action.address);
      await action.prepare(app.page);
    });

    test('is done once if its answer is lost', async ({ app }) => {
      await app.provoke({ path, losesAnswer: true, times: 1 });
      await finish(app.page);
      await expectOnServer(app);
    });

    test('is done once if the app ends meanwhile and the user tries again', async ({ app }) => {
      const { page } = app;
      await page.route(`**${path}*`, route => route.fetch(), { times: 1 }); // the answer never comes
      await button(page, last).tap();
      await expectOnServer(app);
      await app.provoke({ path: '/app/trip/getMyTrip', cut: true }); // the list shows what was there before
      await page.reload();
      await action.restart(app, () => finish(page));
      await expectOnServer(app);
    });

    test('is done after a new login if the login ends meanwhile', async ({ app }) => {
      const { page } = app;
      await app.provoke({ path, status: 401, times: 1 });
      await button(page, last).tap();
      await page.getByRole('alertdialog').getByRole('button', { name: '去登录' }).tap();
      await app.logIn();
      if (action.asksAgain) {
        await action.asksAgain(page);
        await expectOnServer(app, 0);
        await button(page, last).tap();
      }
      await expect(page.getByText(told, { exact: true })).toBeVisible();
      await expectOnServer(app);
    });
  });
