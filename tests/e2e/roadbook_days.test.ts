import type { Page } from '@playwright/test';
import { expect, restingPlace, test } from './app';
import { drag } from './touch';

/** Twelve days around Iceland. */
const iceland = '/roadbook/detail?bookUid=1756098724957204218';
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
/** A place of the open day, with its card and the way on. */
const place = (page: Page, name: string) => page.locator('[data-anchor]', { has: button(page, new RegExp(`${name}`)) });

test('a day leads from its plan to each place, and there to all that the designer has prepared', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await page.getByRole('tab', { name: 'D04' }).tap();
  await page.getByRole('button', { name: /^活动 12:50 13:40 天空下的羊毛工坊/ }).tap();
  const workshop = place(page, '天空下的羊毛工坊');
  await expect(workshop.getByText('做一只羊毛海鹦(40min)')).toBeInViewport();
  await restingPlace(workshop);
  await workshop.getByRole('button', { name: /Wool Under the Sky/ }).tap();
  await expect(page.getByText(/古德伦一家在这里织了四十年毛衣/)).toBeVisible();
  await page.goBack();
  await expect(workshop.getByText('做一只羊毛海鹦(40min)')).toBeInViewport();

  const cape = place(page, '迪霍拉里海角');
  await cape.getByRole('button', { name: /更多攻略/ }).tap();
  await expect(page).toHaveURL(/city-detail/);
  await page.goBack();
  await expect(cape.getByRole('button', { name: '更多攻略', exact: true })).toBeVisible();

  await place(page, '黑沙海景酒店').getByRole('button', { name: /两晚/ }).tap();
  await expect(page.getByRole('button', { name: '保存到手机' })).toBeVisible();
});

test('a playing explanation is highlighted in all lists of the day, and can be paused in each', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await page.getByRole('tab', { name: 'D04' }).tap();
  const rows = page.getByRole('button', { name: /^塞里雅兰瀑布｜/ });
  await rows.first().tap();
  await expect(rows.last().getByLabel('暂停')).toBeVisible();
  await rows.last().tap();
  await expect(rows.first().getByLabel('播放')).toBeVisible();
});

test('if the map of a roadbook cannot be loaded, the page says "暂无路线"', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/book/getMapOverview', status: 500 });
  await app.openLoggedIn(iceland);
  await expect(page.getByText('暂无路线')).toBeVisible();
});

test.describe('with real maps', () => {
  test.use({ drawsMaps: true });
  test.slow();

  test('the route opens on the whole screen, and its map stays where the user has moved it', async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(iceland);
    await button(page, '展开地图').tap();
    await page.getByAltText(/^D4 /).last().tap({ timeout: 30_000 });
    await expect(page.getByRole('tab', { name: '第4天' })).toHaveAttribute('aria-selected', 'true');
    const waterfall = page.getByAltText('斯科加瀑布');
    const before = await restingPlace(waterfall);
    await drag(page.locator('.gl-map').last(), { x: -60, milliseconds: 400 });
    const moved = await restingPlace(waterfall);
    expect(moved.x).toBeLessThan(before.x - 20);
    await button(page, '不再提示').tap();
    await button(page, '只看路线').tap();
    await expect(waterfall).toHaveCount(0); // in this mode markers have no names
    await button(page, '只看路线').tap();
    expect((await restingPlace(waterfall)).x).toBeCloseTo(moved.x, 0);

    await page.getByRole('tab', { name: '第7天' }).tap();
    const beach = page.getByAltText('石蛋海岸');
    await restingPlace(beach); // the map moves to the day first
    await beach.tap();
    await expect(page.getByText('已定位到石蛋海岸')).toBeVisible();
  });
});
