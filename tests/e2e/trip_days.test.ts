import type { Page } from '@playwright/test';
import { expect, gallery, test } from './app';
import { drag } from './touch';

const held = { holds: 350 };
const tab = (page: Page, title: string) => page.getByText(title, { exact: true });
const chosen = (page: Page) => page.locator('[aria-pressed="true"]');

test('days are chosen, added and dragged in the editor’s tabs', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('day_tabs'));
  await drag(tab(page, 'D1'), { ...held, x: 130 });
  await expect(chosen(page)).toHaveText('周五D306/04');
  await expect(page.locator('.stop').first()).toContainText('凯夫拉维克机场');

  // Up and down the tabs move nothing; sideways they scroll.
  const title = page.getByText('冰岛环岛自驾10日');
  const before = await title.boundingBox();
  await drag(tab(page, 'D2'), { y: 200 });
  expect(await title.boundingBox()).toEqual(before);
  await drag(tab(page, 'D5'), { x: -250 });
  await tab(page, '待规划').first().tap();
  await expect(page.locator('.stop')).toHaveCount(0);

  await drag(tab(page, 'D9'), { x: 300 });
  await tab(page, 'D6').tap();
  await page.getByLabel('添加一天').tap();
  await expect(chosen(page)).toHaveText('--D7--');
  const box = await chosen(page).boundingBox();
  expect(box?.x).toBeCloseTo(130, -1); // in the middle of the strip
});

test('a stop is dragged to what is not planned yet, and back, or onto another day', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('day_tabs'));
  const stop = page.getByText('蓝湖温泉');
  await drag(page.getByText('冰岛环岛自驾10日').locator('..').locator('+ div'), { y: -250 });
  const order = () => page.locator('.stop, h3').allInnerTexts();
  const [first, , ...others] = await order();
  await drag(stop, { ...held, y: 320 });
  expect(await order()).toEqual([first, ...others, '蓝湖温泉']);
  await drag(stop, { ...held, y: -60 }); // just above the heading is the end of the day
  expect(await order()).toEqual([first, ...others.slice(0, -1), '蓝湖温泉', '待规划']);

  const [from, to] = [await stop.boundingBox(), await tab(page, 'D3').boundingBox()];
  if (!from || !to) throw new Error('nothing to drag');
  const way = { x: to.x + to.width / 2 - from.x - from.width / 2, y: to.y + to.height / 2 - from.y - from.height / 2 };
  await drag(stop, { ...held, ...way });
  await expect(stop).toHaveCount(0);
  await tab(page, 'D3').tap();
  await expect(page.locator('.stop').last()).toContainText('蓝湖温泉');
});

test('the contents page chooses days and sorts them by their handles', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('trip_contents'));
  await expect(chosen(page)).toContainText('D1 落地冰岛，先泡蓝湖');
  await expect(chosen(page)).toContainText('06.04 | 周五 | 48km/55分钟');
  await chosen(page).tap();
  await expect(chosen(page)).toHaveCount(0);
  await page.getByLabel('移动第2天').tap();
  await expect(chosen(page)).toContainText('黄金圈经典一日');

  await drag(page.getByLabel('移动第1天'), { ...held, y: 300 });
  await expect(chosen(page)).toContainText('D3 落地冰岛，先泡蓝湖');
  await drag(page.getByLabel('移动第1天'), { y: 100 }); // without a rest it only scrolls
  await expect(page.getByText('D1 黄金圈经典一日')).toBeVisible();
});
