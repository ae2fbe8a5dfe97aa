import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { drag } from './touch';

/** A trip of the sample user that began the day before yesterday. */
const ownTrip = '/trip/detail?tripUid=1738166040733889207';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const dateIn = (days: number) =>
  new Date(Date.now() + days * 86_400_000).toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
const today = dateIn(0);
/** The tab of a day, while that is open. */
const openTab = (page: Page, date: string) =>
  page.getByRole('tab', { name: date.slice(5).split('-').map(Number).join('.'), selected: true });
/** The tab of the trip's third day. */
const todayTab = (page: Page) => openTab(page, today);
/** The card of a stop, with its buttons. */
const stop = (page: Page, name: string) => page.getByRole('article').filter({ has: button(page, name) });

test('a trip leads from its overview to a day, and there to all that belongs to a stop', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await button(page, '未读 更多攻略').tap();
  await page.goBack();
  await expect(button(page, '更多攻略')).toBeVisible();

  await page.getByRole('button', { name: /^02.*日出是湖，日落是盐/ }).tap();
  const lake = stop(page, '茶卡盐湖');
  await lake.getByText('爸爸把鞋套穿反了').tap();
  await expect(page.getByRole('dialog').getByText('爸爸把鞋套穿反了')).toBeVisible();
  await button(page, '关闭').tap();
  const explanation = lake.getByRole('button', { name: /人站上去，天就在脚下/ });
  await explanation.tap();
  await expect(explanation.getByLabel('暂停')).toBeVisible();
  await explanation.tap();
  await expect(explanation.getByLabel('播放')).toBeVisible();
});

test('whoever comes back finds the day where it was left', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await page.getByRole('tab', { name: 'D02' }).tap();
  const lake = stop(page, '茶卡盐湖');
  await lake.getByText('去这里').tap();
  await expect(page).toHaveURL(/common-location/);
  await page.goBack();
  await button(page, '茶卡盐湖').tap({ position: { x: 60, y: 60 } });
  await expect(page).toHaveURL(/poi\/detail/);
  await page.goBack();
  await drag(lake, { x: -150, milliseconds: 150 });
  await expect(stop(page, '盐湖星空营地')).toBeInViewport();
  await drag(stop(page, '盐湖星空营地'), { x: 150, milliseconds: 150 });
  await expect(lake).toBeInViewport();
});

test('on the way the trip opens at the stop where the traveller should be by now', async ({ app }) => {
  const { page } = app;
  await page.clock.setFixedTime(`${today}T23:59:00+08:00`);
  await app.openLoggedIn(ownTrip);
  await page.getByRole('button', { name: '更多', exact: true }).tap();
  await page.getByText('打开出行模式').tap();
  await expect(todayTab(page)).toBeVisible();
  await expect(stop(page, '柴旦湖景酒店')).toBeInViewport();
  await page.reload();
  await expect(stop(page, '柴旦湖景酒店')).toBeInViewport();

  // It jumps there only once, not each time the trip is loaded.
  await page.getByRole('tab', { name: 'D02' }).tap();
  await button(page, '编辑此路书').tap();
  await expect(page).toHaveURL(/trip\/edit/);
  const loaded = page.waitForResponse(/getTripBasicInfo/);
  await page.goBack();
  await loaded;
  await expect(stop(page, '茶卡盐湖').first()).toBeAttached();
  await expect(todayTab(page)).toHaveCount(0);

  // When the user comes back the next morning, it jumps again, and friends may have changed the trip.
  const loadedAnew = page.waitForRequest(/getTrip\?/);
  await page.clock.setFixedTime(`${dateIn(1)}T07:00:00+08:00`);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(openTab(page, dateIn(1))).toBeVisible();
  await loadedAnew;
});

test('the present stop stays where the page has gone when an article arrives above it', async ({ app }) => {
  const { page } = app;
  await page.clock.setFixedTime(`${today}T13:00:00+08:00`);
  await app.openLoggedIn(ownTrip);
  await page.getByRole('button', { name: '更多', exact: true }).tap();
  await page.getByText('打开出行模式').tap();
  await expect(todayTab(page)).toBeVisible();
  await app.provoke({ path: '/app/poi/getCityArticleBindInfoList', delay: 3000 });
  await page.reload();
  const top = async () => Math.round((await stop(page, '德令哈午餐').boundingBox())?.y ?? Number.POSITIVE_INFINITY);
  await expect.poll(top).toBeLessThan(250);
  await page.waitForTimeout(300); // the page still scrolls
  const article = page.locator('section', { hasText: '更多攻略' }).getByText('茶卡盐湖拍照指南');
  await expect(article).toHaveCount(0);
  const before = await top();
  await expect(article).toHaveCount(1);
  expect(await top()).toBe(before);
});

for (const name of ['青甘大环线', '罗弗敦'])
  test(`${name}, which was just read, shows at once when it is opened again, even if the server hangs`, async ({
    app,
  }) => {
    const { page } = app;
    await app.openLoggedIn('/routebook');
    const trip = page.getByRole('article').filter({ hasText: name }).getByRole('heading');
    const open = async () => {
      await trip.tap();
      await expect(page.getByRole('tab', { name: 'D02' })).toBeVisible();
    };
    await open();
    await page.goBack();
    await app.provoke({ path: '/app/*', delay: 60_000 });
    await open();
    await page.goBack();
    await open(); // the request of before still hangs
  });

test('whoever opens the trip again without a network finds the present stop, too', async ({ app }) => {
  const { page } = app;
  await page.clock.setFixedTime(`${today}T23:59:00+08:00`);
  await app.openLoggedIn('/routebook');
  const trip = page.getByRole('article').filter({ hasText: '青甘大环线' }).getByRole('heading');
  await trip.tap();
  await page.getByRole('button', { name: '更多', exact: true }).tap();
  await page.getByText('打开出行模式').tap();
  await expect(todayTab(page)).toBeVisible();
  await page.goBack();
  await app.provoke({ path: '/app/*', cut: true });
  await trip.tap();
  await expect(stop(page, '柴旦湖景酒店')).toBeInViewport();
});
