import type { Locator, Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { drag } from './touch';

const ownTrip = '1738166040733889207';
const foreignTrip = '1761496986307138142';
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const amount = (page: Page) => page.getByRole('button', { name: /^金额/ });
const bill = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text });
async function type(page: Page, keys: string) {
  for (const key of keys) await button(page, key).tap();
}
/** Saves the bill. Before its currency shows, the app saves nothing. */
async function save(page: Page) {
  await expect(button(page, /^币种 ./)).toBeVisible();
  await button(page, '完成').tap();
}
async function choose(page: Page, opener: string | RegExp, row: string) {
  await button(page, opener).tap();
  await page.getByRole('dialog').getByText(row, { exact: true }).tap();
  await page.waitForTimeout(400); // the wheel turns there
  await button(page, '确定').tap();
}
const book = (tripUid: string) => `/itinerary/bookkeeping?sourceUid=${tripUid}&initialTab=add`;
const savedBills = async (app: App) =>
  (await app.requests('/app/trip/bookkeeping/edit')).map(({ body }) => {
    const { bookkeeping } = body as { bookkeeping: Record<string, unknown> };
    return [bookkeeping['val'], bookkeeping['currency'], bookkeeping['rate']];
  });

test('lunch is booked in yen at the till, corrected later, and thrown away', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(`/trip/detail?tripUid=${ownTrip}`);
  await button(page, '记一笔').tap();
  await choose(page, '币种 人民币', '日元 (JPY ¥)');
  await expect(button(page, '汇率')).toHaveText('0.048');
  await type(page, '1200+80');
  await button(page, '=').tap();
  await expect(amount(page)).toHaveText('金额¥1280（¥61.44）');
  await page.getByRole('textbox', { name: '备注' }).fill('味噌拉面加一个溏心蛋，还有一杯冰可乐和饺子');
  await expect(page.getByText('20/20')).toBeVisible();
  await save(page);
  await expect(page.getByText('记账成功')).toBeVisible();

  await page.waitForTimeout(700); // an earlier tap would also count as a tap on "完成"
  await bill(page, '味噌拉面加一个溏心蛋，还有一杯冰可乐和').getByText('¥1280.00').tap();
  await button(page, '删除').tap();
  await type(page, '5');
  await save(page);
  await expect(page.getByText('编辑成功')).toBeVisible();
  expect(await savedBills(app)).toEqual([
    [128000, 'JPY', 0.048],
    [128500, 'JPY', 0.048],
  ]);

  const row = bill(page, '(¥61.68) ¥1285.00');
  await drag(row, { x: -120 });
  await expect(tab(page, '账单')).toHaveAttribute('aria-selected', 'true');
  await row.getByRole('button', { name: '删除' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: '删除' }).tap();
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(row).toHaveCount(0);
  await page.goBack();
  await expect(button(page, /^总计 ¥5609.00/)).toBeVisible(); // the trip shows the total of the other bills
});

test('an amount keeps all digits when two thumbs type it, a finger slips, or the app is loaded again', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(book(ownTrip));
  await button(page, '5').tap();
  const devtools = await page.context().newCDPSession(page);
  const fingers = await Promise.all(
    ['1', '9'].map(async (key, id) => {
      const { x = 0, y = 0 } = (await button(page, key).boundingBox()) ?? {};
      return { x: x + 20, y: y + 20, id };
    }),
  );
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: typeof fingers) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', fingers.slice(0, 1));
  await touch('touchStart', fingers);
  await touch('touchEnd', fingers.slice(1));
  await touch('touchEnd', []);
  await expect(amount(page)).toHaveText('金额¥519');

  const categories = button(page, '住宿');
  await categories.tap();
  await drag(categories, { x: -60, y: 50 });
  await expect(tab(page, '记账')).toHaveAttribute('aria-selected', 'true');
  await drag(categories, { x: -60, y: 20 });
  await expect(page.getByText('总支出')).toBeVisible();
  await drag(bill(page, '防晒霜和鞋套'), { x: 90 }); // a closed row does not follow this drag, but the page does
  await expect(amount(page)).toHaveText('金额¥519');

  await page.reload();
  await expect(amount(page)).toHaveText('金额¥519');
  await expect(categories).toHaveAttribute('aria-pressed', 'true');
  await tab(page, '账单').tap();
  await tab(page, '记账').tap();
  await expect(amount(page)).toHaveText('金额¥0.00');
});

test('on somebody else’s trip the first bill makes a copy, and only one', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(`/trip/detail?tripUid=${foreignTrip}`);
  await button(page, '开始记账').tap();
  await type(page, '5-8');
  await button(page, '=').tap();
  await save(page);
  await expect(page.getByText('金额不能为负数')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await tab(page, '记账').tap();
  await type(page, '80');

  await app.provoke({ path: '/app/trip/bookkeeping/edit', code: 500, msg: '保存太频繁，请稍候', times: 1 });
  await save(page);
  await button(page, '复制为我的路书').tap();
  await expect(page.getByText('保存太频繁，请稍候')).toBeVisible();
  await expect(amount(page)).toHaveText('金额¥80');
  await save(page);
  await expect(page.getByRole('heading', { name: '一个人和一条独库公路（副本）' }).first()).toBeVisible();
  await expect(page.getByText('¥80.00').first()).toBeVisible();
  expect(await app.requests('/app/trip/copyToMyTrip')).toHaveLength(1);
});

test('a bill typed without a login and without a network is saved after both', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/trip/bookkeeping/*', cut: true });
  await app.open(book(ownTrip));
  await type(page, '100');
  await button(page, '完成').tap();
  await page.getByRole('alertdialog').getByRole('button', { name: '去登录' }).tap();
  await app.endFaults();
  await app.logIn();
  await expect(amount(page)).toHaveText('金额¥100');
  expect(await savedBills(app)).toEqual([]);
  await save(page);
  await expect(page.getByText('记账成功')).toBeVisible();
  expect(await savedBills(app)).toEqual([[10000, 'CNY', 1]]);
});

test('if the answer to a new bill was lost, the next save corrects that bill, also after a restart', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(book(ownTrip));
  await type(page, '321');
  await page.route(/bookkeeping\/edit/, async route => {
    await route.fetch();
    await app.provoke({ path: '/app/trip/bookkeeping/detail', cut: true }); // so nobody knows whether it has arrived
    await route.abort();
  });
  await save(page);
  await expect(page.getByText('网络连接失败，请检查网络')).toBeVisible();
  await app.endFaults();
  await page.unroute(/bookkeeping\/edit/);
  await page.reload();
  await type(page, '4');
  await save(page);
  await expect(page.getByText('记账成功')).toBeVisible();
  await expect(page.getByText('¥ 3214.00')).toBeVisible();
  await expect(page.getByText('¥ 321.00')).toHaveCount(0);
});

/** For how many milliseconds a tap at the button's place opens no bill after the list has appeared there. */
const pauseAt = (button: Locator) =>
  button.evaluate(element => {
    const { x, y } = element.getBoundingClientRect();
    return new Promise<number>(resolve => {
      let shownAt = 0;
      const look = (now: number) => {
        if (!element.isConnected) shownAt ||= now;
        if (document.elementFromPoint(x + 20, y + 20)?.closest('li button')) resolve(now - shownAt);
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    });
  });

/** Opens the book from the trip's page, and goes back there while a bill is being saved. */
async function leaveDuringSave(app: App) {
  const { page } = app;
  await app.openLoggedIn(`/trip/detail?tripUid=${ownTrip}`);
  await button(page, '记一笔').tap();
  await type(page, '77');
  await app.provoke({ path: '/app/trip/bookkeeping/edit', delay: 60_000 });
  await save(page);
  await page.goBack();
}

test('a user who goes back while a bill is saved is told when it is saved', async ({ app }) => {
  const { page } = app;
  await leaveDuringSave(app);
  await button(page, /^总计/).tap();
  await expect(page.getByText('保存中')).toBeVisible();
  await app.endFaults();
  await expect(page.getByText('记账成功')).toBeVisible();
  await expect(page.getByText('¥ 77.00')).toBeVisible();
  expect(await savedBills(app)).toHaveLength(1);
});

test('a bill that is saved after the book was closed is in the total on the trip’s page', async ({ app }) => {
  const { page } = app;
  await leaveDuringSave(app);
  await expect(button(page, /^总计 ¥5609.00/)).toBeVisible();
  await app.endFaults();
  await expect(button(page, /^总计 ¥5686.00/)).toBeVisible();
});

test('after a save the list shows at once, with the bill, which opens as soon as the server’s list has come', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(book(ownTrip));
  await type(page, '77');
  await page.evaluate(() => {
    const look = () => {
      const { textContent } = document.body;
      const isList = document.querySelector('[aria-selected=true]')?.textContent === '账单';
      if (isList && !(textContent.includes('防晒霜和鞋套') && textContent.includes('¥ 77.00')))
        document.title = 'outdated';
    };
    new MutationObserver(look).observe(document.body, { childList: true, subtree: true });
  });
  await page.route(/bookkeeping\/edit/, async route => {
    const response = await route.fetch();
    await app.provoke({ path: '/app/trip/bookkeeping/detail', delay: 60_000 });
    await route.fulfill({ response });
  });
  const pause = pauseAt(button(page, '完成'));
  await save(page);
  await expect(page.getByText('¥5686.00')).toBeVisible();
  expect(await pause).toBeGreaterThan(500);
  await bill(page, '¥ 77.00').tap({ force: true });
  await expect(tab(page, '账单')).toHaveAttribute('aria-selected', 'true');
  await app.endFaults();
  await bill(page, '¥ 77.00').getByText('¥ 77.00').tap();
  await expect(amount(page)).toHaveText('金额¥77');
  await expect(page).not.toHaveTitle('outdated');
});

test('the user can change the book’s currency and its exchange rates', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(book(ownTrip).replace('add', 'bills'));
  await choose(page, '选择币种 CNY', '美元 (USD $)');
  await expect(page.getByText('结算币种已更新')).toBeVisible();
  await expect(page.getByText('$790.03')).toBeVisible();

  const openRates = async () => {
    await button(page, '选择币种/汇率设置').tap();
    await button(page, '汇率设置').tap();
  };
  await app.provoke({ path: '/app/trip/bookkeeping/exchangeRate', status: 500, times: 1 });
  await openRates();
  await expect(page.getByText('汇率获取失败')).toBeVisible();
  await openRates();
  const rate = page.getByRole('textbox', { name: 'CNY汇率' });
  await expect(rate).toHaveValue('0.1409');
  await rate.fill('0');
  await button(page, '确定').tap();
  await expect(page.getByText('请输入有效汇率')).toBeVisible();
  await rate.fill('');
  await rate.pressSequentially('0.05元');
  await expect(rate).toHaveValue('0.05');
  await button(page, '确定').tap();
  await expect(page.getByText('汇率已更新')).toBeVisible();
  await expect(page.getByText('$280.45')).toBeVisible();
});
