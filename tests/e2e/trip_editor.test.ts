import { setTimeout as delay } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { App, expect, restingPlace, test } from './app';
import { notification, play } from './host_calls';
import { drag, tapHastily } from './touch';

const newTrip = '/trip/edit?tripUid=add&createDraft=true';
const ownUid = '1738166040733889207';
const ownTrip = `/trip/edit?tripUid=${ownUid}`;
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** The tab of a day, as "D2". */
const tab = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(` ${name} `) });
const leave = (page: Page) => button(page, '返回').last().tap(); // another may still be moving away
const topOf = async (page: Page, text: string) => (await page.getByText(text).last().boundingBox())?.y ?? Number.NaN;

/** For requests from another phone of the same user. */
const authorization = async (app: App) => ({ authorization: `Bearer ${await app.preference('auth_token')}` });

async function toBackground({ page }: App) {
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await page.waitForTimeout(300); // the device writes
}

/** The system ends the app without a word, and the user starts it again. */
async function killAndStart({ page }: App): Promise<App> {
  const devtools = await page.context().newCDPSession(page);
  const crash = devtools.send('Page.crash').catch(() => {});
  await Promise.all([page.waitForEvent('crash'), Promise.race([crash, delay(500)])]);
  const next = await page.context().newPage();
  await next.goto('/');
  return new App(next);
}

test('an app that was ended comes back to the editor as it was, and what it holds can still be lost or saved', async ({
  app,
}) => {
  await app.openLoggedIn(newTrip);
  await button(app.page, '添加一天').tap();
  await drag(app.page.getByText('我的旅行路书'), { y: 300 });
  await button(app.page, '添加一天').tap();
  await tab(app.page, 'D2').tap();
  await button(app.page, '编辑第2天').tap();
  const memo = (page: Page) => page.getByPlaceholder('记录今日行程备注');
  await memo(app.page).fill('带氧气瓶');
  const { y: title } = await restingPlace(app.page.getByText('我的旅行路书'));
  await toBackground(app);

  const { page } = await killAndStart(app);
  await expect(memo(page)).toHaveValue('带氧气瓶');
  await page.goBack();
  await expect(page.getByRole('paragraph').filter({ hasText: '带氧气瓶' })).toBeAttached();
  await expect(tab(page, 'D2')).toHaveAttribute('aria-pressed', 'true');
  await expect(tab(page, 'D3')).toBeVisible();
  await expect.poll(() => topOf(page, '我的旅行路书')).toBeCloseTo(title, 0);
  await page.goBack();
  await expect(page.getByText('直接退出将丢失未保存的更改。')).toBeVisible();
  await button(page, '关闭').tap();
  await expect(tab(page, 'D3')).toBeVisible();
  await leave(page);
  await button(page, '直接退出').tap();
  await expect(page).toHaveURL('/home');
  await page.goto(newTrip);
  await expect(tab(page, 'D1')).toBeVisible();
  await expect(tab(page, 'D2')).toBeHidden();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('a reload under another page finds the editor with its changes', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await button(page, '添加一天').tap();
  await play(page, notification({ extras: { route: '/guide' } })); // at once: nothing has been stored yet
  await expect(page).toHaveURL('/guide');
  await expect.poll(() => app.preference('app_restore_snapshot')).toBeTruthy(); // the phone may be busy
  await page.reload();
  await expect(page.getByRole('heading', { name: '使用指南' })).toBeVisible();
  await page.goBack();
  await expect(page.getByText('9天·')).toBeVisible();
  await expect(tab(page, 'D2')).toHaveAttribute('aria-pressed', 'true');
  await leave(page);
  await expect(page.getByText('退出编辑？')).toBeVisible();
});

test('changes that a link has cut short are offered when the trip is opened again', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await button(page, '添加一天').tap();
  await button(page, '编辑第2天').tap();
  await page.getByPlaceholder('记录今日行程备注').fill('带氧气瓶');
  await play(page, notification({ extras: { route: '/home' } }));
  await expect(page).toHaveURL('/home');
  const offer = page.getByRole('alertdialog', { name: '检测到本地暂存' });

  await page.goto(ownTrip);
  await expect(offer).toContainText(/保存时间：\s*\d{4}年\d\d月\d\d日 \d\d:\d\d:\d\d/);
  await page.goBack(); // leaves the editor without an answer
  await expect(page).toHaveURL('/home');
  await page.goto(ownTrip);
  await button(page, '恢复本地数据').tap();
  await expect(page.getByText('9天·')).toBeVisible();
  await tab(page, 'D2').tap();
  await expect(page.getByRole('paragraph').filter({ hasText: '带氧气瓶' })).toBeVisible();
  await leave(page);
  await button(page, '保存并退出').tap();
  await expect(page).toHaveURL('/home');
  await page.goto(ownTrip);
  await expect(page.getByText('9天·')).toBeVisible();
  await expect(offer).toBeHidden();
});

test('a new trip is saved once, however hastily; a save that failed can be tried again', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(newTrip);
  await button(page, '添加一天').tap();
  await app.provoke({ path: '/app/trip/save', cut: true });
  await button(page, '保存').tap();
  await expect(page.getByText('保存失败，请稍候重试')).toBeVisible();
  await app.endFaults();
  await app.provoke({ path: '/app/trip/save', delay: 60_000 });
  const before = (await app.requests('/app/trip/save')).length;
  await tapHastily(button(page, '保存'), { times: 4, milliseconds: 200 });
  await expect(page.getByText('保存中')).toBeVisible();
  await app.endFaults();
  await button(page, '继续编辑').tap();
  expect(await app.requests('/app/trip/save')).toHaveLength(before + 1);

  await button(page, '添加一天').tap();
  await button(page, '保存').tap();
  await button(page, '查看路书').tap();
  await expect(page).toHaveURL('/routebook');
  const [first, second] = (await app.requests('/app/trip/save')).slice(before);
  expect(first?.body).toMatchObject({ tripUid: '' });
  expect(second?.body).toMatchObject({ tripUid: expect.stringMatching(/^\d+$/) });
});

test('leaving the editor during a save asks nothing, and the trip is saved', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip.replace('edit', 'detail'));
  await button(page, '编辑路书').tap();
  await button(page, '添加一天').tap();
  await app.provoke({ path: '/app/trip/save', delay: 60_000 });
  await button(page, '保存').tap();
  await expect(page.getByText('保存中')).toBeVisible();
  await page.goBack();
  await expect(button(page, '编辑路书')).toBeVisible();
  await play(page, notification({ extras: { route: '/trip/edit?tripUid=1759316445749711188' } }));
  await button(page, '添加一天').tap();
  await page.goBack();
  await button(page, '直接退出').tap(); // nobody saves these changes
  await app.endFaults();
  await expect(page.getByRole('status').filter({ hasText: '保存成功' })).toBeVisible();
  await expect(page.getByRole('tab', { name: 'D09' })).toBeAttached();
  await button(page, '编辑路书').tap();
  await expect(page.getByText('9天·')).toBeVisible();
  await expect(page.getByText('检测到本地暂存')).toBeHidden();
});

test('one trip is edited at a time', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await expect(page.getByText('青甘大环线，带爸妈慢慢走')).toBeVisible();
  await play(page, notification({ extras: { route: newTrip } }));
  await expect(page.getByText('当前有正在编辑的行程')).toBeVisible();
  await expect(page.getByText('青甘大环线，带爸妈慢慢走')).toBeInViewport();
  await leave(page);
  await expect(page).toHaveURL('/home');
});

test('a question that the user has asked for can be answered as soon as it shows', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await button(page, '添加一天').tap();
  await page.goBack();
  await tapHastily(button(page, '直接退出'), { times: 1 });
  await expect(page).toHaveURL('/home');
});

test('a trip that is being edited opens in no other tab, and its changes stay', async ({ app, context }) => {
  await app.openLoggedIn(ownTrip);
  await button(app.page, '添加一天').tap();
  await toBackground(app);
  const other = await context.newPage();
  await other.goto('/');
  await expect(other).toHaveURL('/home');
  await other.goto(ownTrip);
  await expect(other.getByText('当前有正在编辑的行程')).toBeVisible();
  await expect(other).toHaveURL('/home');

  await app.page.reload();
  await expect(app.page.getByText('9天·')).toBeVisible();
  await leave(app.page);
  await button(app.page, '直接退出').tap();
  await expect(app.page).toHaveURL('/home');
  await other.goto(ownTrip);
  await expect(other.getByText('8天·')).toBeVisible();

  await button(other, '添加一天').tap();
  await app.provoke({ path: '/app/trip/save', delay: 60_000 });
  await button(other, '保存').tap();
  await expect(other.getByText('保存中')).toBeVisible();
  await app.page.goto(ownTrip);
  await expect(app.page.getByText('当前有正在编辑的行程')).toBeVisible();
});

test('changes that another tab has left unsaved are offered', async ({ app, context }) => {
  const { page } = app;
  await app.openLoggedIn('/home');
  await expect(page.getByRole('button', { name: '冰岛 3+本路书' })).toBeVisible();
  const other = new App(await context.newPage());
  await other.page.goto(ownTrip);
  await button(other.page, '添加一天').tap();
  await toBackground(other);
  await other.page.close();
  await page.getByRole('tab', { name: '我的路书' }).tap();
  const card = page.getByRole('article').filter({ hasText: '青甘大环线，带爸妈慢慢走' });
  await card.getByRole('button', { name: '编辑' }).tap();
  await button(page, '恢复本地数据').tap();
  await expect(page.getByText('9天·')).toBeVisible();
});

test('a note at a stop of a template opens a copy in the editor, scrolled to that stop', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/trip/detail?tripUid=1720134472472114170');
  await page.getByRole('tab', { name: 'D03' }).tap();
  await expect(button(page, '添加备注')).toHaveCount(6);
  await button(page, '添加备注').nth(2).tap();
  await expect(page.getByRole('heading', { name: /^.+的冰岛旅行路书-\d{4}\/\d\d$/ })).toBeAttached();
  const distance = async () => {
    const { y = 0, height = 0 } = (await tab(page, 'D3').boundingBox()) ?? {};
    return (await topOf(page, '斯科加瀑布')) - y - height;
  };
  await expect.poll(distance).toBeLessThan(90);
  expect(await distance()).toBeGreaterThan(0);
});

test('swipes change the day, the unplanned places come last, and the tabs stay at the top', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  const first = button(page, '塔尔寺');
  await drag(first, { y: -200 });
  const { y: top } = await restingPlace(tab(page, 'D1'));
  await drag(first, { x: -60, milliseconds: 60 });
  await expect(tab(page, 'D2')).toHaveAttribute('aria-pressed', 'true');
  await expect.poll(async () => (await tab(page, 'D2').boundingBox())?.y).toBeCloseTo(top, 0);
  await tab(page, 'D8').tap();
  await drag(page.locator('[data-stop]').first(), { x: -100 });
  await expect(tab(page, '待规划')).toHaveAttribute('aria-pressed', 'true');
});

test('the app asks before it overwrites what somebody else has saved meanwhile', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await button(page, '添加一天').tap();
  const headers = await authorization(app);
  const { data } = await (await page.request.get(`/app/trip/v1/getTrip?uid=${ownUid}`, { headers })).json();
  await page.request.post('/app/trip/save', { headers, data: { ...data, name: '青甘大环线，改了名字' } });

  await button(page, '保存').tap();
  await expect(page.getByText('路书已有新的修改')).toBeVisible();
  await button(page, '取消').tap();
  await leave(page);
  await button(page, '保存并退出').tap();
  await button(page, '覆盖保存').tap();
  await expect(page).toHaveURL('/home');
  await page.goto(ownTrip);
  await expect(page.getByText('青甘大环线，带爸妈慢慢走')).toBeVisible();
});

test('changes to a trip that was deleted elsewhere can be saved as a new trip, also after a restart', async ({
  app,
}) => {
  await app.openLoggedIn(ownTrip);
  await button(app.page, '添加一天').tap();
  await app.page.request.delete(`/app/trip/deleteTrip?tripUid=${ownUid}`, { headers: await authorization(app) });
  const offer = (page: Page) => page.getByRole('alertdialog', { name: '路书不存在或已删除' });
  await button(app.page, '保存').tap();
  await offer(app.page).getByRole('button', { name: '取消' }).tap();
  await toBackground(app);

  const { page } = await killAndStart(app);
  await offer(page).getByRole('button', { name: '另存为新路书' }).tap();
  await expect(page.getByText('9天·')).toBeVisible();
  await button(page, '保存').tap();
  await button(page, '查看路书').tap();
  await expect(page.getByText('青甘大环线，带爸妈慢慢走')).toBeVisible();
});

test('a new trip that was being saved when the app ended is changed by the next save, not made again', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(newTrip);
  const newTrips = async () => {
    const list = await page.request.get('/app/trip/getMyTrip', { headers: await authorization(app) });
    const { data } = (await list.json()) as { data: { name: string; dayNumber: number }[] };
    return data.filter(({ name }) => name === '我的旅行路书').map(({ dayNumber }) => dayNumber);
  };
  await page.route('**/app/trip/save', route => route.fetch(), { times: 1 }); // the answer never comes
  await button(page, '保存').tap();
  await expect.poll(newTrips).toEqual([1]);
  await page.reload();
  await button(page, '添加一天').tap();
  await button(page, '保存').tap();
  await expect(page.getByText('保存成功')).toBeVisible();
  expect(await newTrips()).toEqual([2]);
});

test('a friend who is invited to a new trip finds it saved', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(newTrip);
  await button(page, '邀请好友').tap();
  await expect(page.getByRole('dialog', { name: '邀请好友共同编辑行程' })).toContainText('0/2');
  await button(page, '微信好友').tap();
  await expect(page.getByText('发送给朋友')).toBeVisible();
  await page.getByText('发送', { exact: true }).tap();
  await leave(page);
  await expect(page).toHaveURL('/home');
});
