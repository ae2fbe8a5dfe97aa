import { expect, test } from './app';

test('the app starts over the splash into the home tab, and text grows with the chosen size', async ({ app }) => {
  const { page } = app;
  await app.open('/about-us');
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.locator('img[src*=app_start_image]')).toBeVisible();
  await expect(page.getByRole('tab', { name: '主页' })).toHaveAttribute('aria-selected', 'true');

  await page.getByRole('tab', { name: '个人中心' }).tap();
  const title = page.getByRole('heading', { name: '更多功能' });
  const size = () => title.evaluate(element => Number.parseFloat(getComputedStyle(element).fontSize));
  await expect(title).toBeVisible();
  const before = await size();
  await page.getByRole('radio', { name: '特大' }).tap();
  await expect.poll(size).toBeCloseTo(before * 1.12, 1);

  await page.reload();
  await expect(page.getByRole('radio', { name: '特大' })).toBeChecked();
});

test('a device whose storage never answers shows the start image meanwhile, and starts without it', async ({ app }) => {
  const { page } = app;
  await page.addInitScript(() => {
    IDBFactory.prototype.open = () => ({}) as IDBOpenDBRequest;
  });
  await page.goto('/');
  await expect(page.locator('img[src*=app_start_image]')).toBeVisible({ timeout: 3000 });
  await expect(page.getByRole('tab', { name: '主页' })).toBeAttached();
});

test('a page whose code did not arrive opens on a second try, and the tabs beside it work', async ({ app }) => {
  const { page } = app;
  const code = /profile_page/;
  await page.route(code, route => route.abort());
  await app.open('/home');
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await page.getByRole('button', { name: '回到主页' }).tap();
  await expect(page.getByRole('tab', { name: '主页' })).toHaveAttribute('aria-selected', 'true');

  await page.getByRole('tab', { name: '个人中心' }).tap();
  await page.unroute(code);
  await page.getByRole('button', { name: '重试' }).tap();
  await expect(page.getByRole('heading', { name: '更多功能' })).toBeVisible();
});

test('unknown addresses and "#" in an address neither break the start nor close pages', async ({ app, baseURL }) => {
  const { page } = app;
  await app.open(`${baseURL}//nowhere`);
  await page.getByRole('button', { name: '回到主页' }).tap();
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await page.getByRole('button', { name: '网络服务切换' }).tap();
  await expect(page).toHaveURL('/profile');
  await page.evaluate(() => {
    location.hash = 'top';
  });
  await expect(page).toHaveURL('/profile');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a setting that changes while the page is being closed is stored', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  await page.getByRole('radio', { name: '特大' }).evaluate(radio => {
    addEventListener('pagehide', () => (radio as HTMLElement).click());
  });
  await page.reload();
  await expect(page.getByRole('radio', { name: '特大' })).toBeChecked();
});

test('pages that were never opened open without a network', async ({ app, context }) => {
  const { page } = app;
  const code = page.waitForResponse(/guide_page.*js/);
  await app.open('/home');
  await code;
  await context.setOffline(true);
  await page.getByText('使用指南').tap();
  await expect(page.getByRole('button', { name: '路书里有什么？' })).toBeVisible();
});
