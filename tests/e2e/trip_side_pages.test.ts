/*
 * Walks through two side pages of a trip, the list of explanations and the photo album, and
 * through the trip's own contents. The tests share one trip address and depend on the order of
 * their steps: a search made early must be found again later, and contents opened early must still
 * work after another trip was shown. Locators are looked up anew at each use, so one constant
 * serves before and after its list changes.
 */
import type { Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { expect, test } from './app';
import { notification, play } from './host_calls';

const trip = `/trip/detail?tripUid=${uid('trip', '冰岛环岛自驾10日')}`;
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a trip’s explanations are searched and heard one after the other, also once their page is closed', async ({
  app,
}) => {
  const { page } = app;
  await app.open(trip);
  await button(page, '查看全部讲解').tap();
  const box = page.getByPlaceholder('搜索相关内容');
  const rows = page.getByRole('listitem').getByRole('button');
  await expect(rows).toHaveCount(26);
  await box.fill('瀑布');
  await expect(rows).toHaveCount(26); // the search waits for "Enter"
  await box.press('Enter');
  await expect(rows.first()).toHaveText(/^01.*瀑布/);
  await rows.nth(1).tap();
  await expect(rows.nth(1).getByRole('img', { name: '暂停' })).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: '打开播放器' }).evaluate(disc => disc.scrollIntoView()); // it reaches beyond the screen
  // Going back may still be moving the page; the next tap waits until the first header stands at
  // the left edge.
  await expect.poll(async () => (await page.locator('header').first().boundingBox())?.x).toBe(0);

  await button(page, '查看全部讲解').tap();
  // The list was left in between, yet its search text and the row that was started are expected to
  // be kept.
  await expect(box).toHaveValue('瀑布');
  await expect(rows.nth(1)).toHaveAttribute('aria-current', 'true');
  await button(page, '清空').tap();
  await expect(rows).toHaveCount(26);
  await box.fill('没有这个地方');
  await button(page, '搜索').tap();
  await expect(page.getByText('暂无结果')).toBeVisible();
  await expect(button(page, '播放全部')).toHaveCount(0);
});

test('the album of a trip grows while it is scrolled, and leads to the places', async ({ app }) => {
  const { page } = app;
  await app.open(trip);
  // A single failure is provoked, so the refresh below gets through.
  await app.provoke({ path: '/app/trip/getTripImage', status: 500, times: 1 });
  await button(page, '更多风景').tap();
  await expect(page.getByText('加载失败，请稍候重试')).toBeVisible();
  await button(page, '刷新一下').tap();
  await page.getByRole('tab', { name: '景点(96)' }).tap();
  const photos = page.getByRole('button').filter({ has: page.locator('img') });
  // Of the 96 photos 20 come first; bringing the last of them into view must add the next 20.
  await expect(photos).toHaveCount(20);
  await photos.last().scrollIntoViewIfNeeded();
  await expect(photos).toHaveCount(40);
  await page.getByRole('tab', { name: '美食(14)' }).tap();
  await expect(photos).toHaveCount(14);
  const name = await photos.first().innerText();
  await photos.first().tap();
  await expect(page).toHaveURL(/poi\/detail/);
  await expect(page.getByRole('heading', { name, level: 1 }).first()).toBeVisible();
});

test('the contents of a trip still lead to its days after another trip was read above them', async ({ app }) => {
  const { page } = app;
  await app.open(trip);
  await button(page, '目录').tap();
  await expect(page.getByRole('button', { name: /^D1 落地冰岛/ })).toBeVisible();
  const other = `/trip/detail?tripUid=${uid('trip', '川西小环线5日')}`;
  await play(page, notification({ extras: { route: other } }));
  await expect(page.getByRole('heading', { name: '川西小环线5日', level: 1 })).toBeVisible();
  // The contents are not opened again here: D2 is tapped in the list left behind, and must lead
  // into the first trip.
  await page.goBack();
  await page.getByRole('button', { name: /^D2/ }).tap();
  await expect(page.getByRole('heading', { name: '冰岛环岛自驾10日', level: 1 })).toBeVisible();
  await expect(page.getByRole('heading', { name: '黄金圈经典一日' })).toBeVisible();
});
