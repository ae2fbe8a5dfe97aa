import { expect, test } from './app';
import { notification, play } from './host_calls';

test('search keeps the keyword, leads into what it found, and stands as it was on return', async ({ app }) => {
  const { page } = app;
  await app.open('/home/search');
  await page.getByRole('button', { name: '青海湖' }).tap();
  await expect(page.getByText('没有更多了～')).toBeVisible();

  const box = page.getByPlaceholder('目的地/酒店/景点/关键词');
  await box.fill(' 湖 ');
  await box.press('Enter');
  await expect(page.getByRole('button', { name: '米湖 冰岛' })).toBeVisible();
  await expect(page.locator('mark').first()).toHaveText('湖');

  const list = page.getByText('没有更多了～').locator('..');
  await list.evaluate(element => element.scrollTo(0, 300));
  await page.getByRole('button', { name: '湖上漂浮温泉' }).tap();
  await expect(page).toHaveURL(/poi\/detail/);
  await page.goBack();
  await expect(page.getByRole('button', { name: '湖上漂浮温泉' })).toBeInViewport();
  await expect.poll(() => list.evaluate(element => element.scrollTop)).toBe(300);
  await expect(box).toHaveValue(' 湖 ');

  await page.getByRole('button', { name: '清空', exact: true }).tap();
  await expect(page.locator('section', { hasText: '历史搜索' })).toHaveText(/湖青海湖$/);
  await page.getByRole('button', { name: '清空历史搜索' }).tap();
  await expect(page.getByRole('heading', { name: '历史搜索' })).toBeHidden();
  await expect(page.getByRole('heading', { name: '热门推荐' })).toBeVisible();
});

test('a destination that was found becomes the current one', async ({ app }) => {
  const { page } = app;
  await app.open('/home/search?keyword=冰岛');
  await page.getByRole('button', { name: '冰岛 Iceland' }).tap();
  await expect(page.getByRole('tab', { name: '冰岛' })).toHaveAttribute('aria-selected', 'true');
});

test('a failed search says so and offers the keywords again', async ({ app }) => {
  const { page } = app;
  await app.open('/home/search');
  await app.provoke({ path: '/app/index/search', status: 500, times: 1 });
  await page.getByRole('button', { name: '洱海' }).tap();
  await expect(page.getByText('搜索失败，请稍候重试')).toBeVisible();
  await page.getByRole('button', { name: '洱海' }).first().tap();
  await expect(page.getByText('没有更多了～')).toBeVisible();
});

test('search pages above each other keep what each has found', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/dest/hotKeywords', delay: 60_000 });
  await app.open('/home');
  await page.getByRole('button', { name: '搜索想去的地方' }).tap();
  await expect(page.getByRole('status', { name: '加载中' })).toBeVisible();
  await app.endFaults();
  await page.getByRole('button', { name: '青海湖' }).tap();
  await expect(page.getByText('没有更多了～')).toBeVisible();

  await play(page, notification({ extras: { route: '/home/search?keyword=冰岛' } }));
  await expect(page.getByRole('button', { name: '冰岛 Iceland' })).toBeVisible();
  await page.getByRole('button', { name: '返回' }).last().tap();
  await expect(page.getByPlaceholder('目的地/酒店/景点/关键词')).toHaveCount(1);
  await expect(page.getByPlaceholder('目的地/酒店/景点/关键词')).toHaveValue('青海湖');
  await expect(page.getByText('没有更多了～')).toBeVisible();
});
