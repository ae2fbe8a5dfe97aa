import { expect, test } from './app';
import { tapTwice } from './touch';

test('the app starts over the splash into the home tab, and text grows with the chosen size', async ({ app }) => {
  const { page } = app;
  await app.open('/');
  await expect(page.locator('img[src*=app_start_image]')).toBeVisible();
  await expect(page.getByRole('tab', { name: '主页' })).toHaveAttribute('aria-selected', 'true');

  await page.getByRole('tab', { name: '个人中心' }).tap();
  const title = page.getByRole('heading', { name: '更多功能' });
  const size = () => title.evaluate(element => Number.parseFloat(getComputedStyle(element).fontSize));
  await expect(title).toBeVisible();
  const before = await size();
  await page.getByRole('radio', { name: '特大' }).tap();
  expect(await size()).toBeCloseTo(before * 1.12, 1);

  await page.reload();
  await expect(page.getByRole('radio', { name: '特大' })).toBeChecked();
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

test('odd addresses neither break the start nor close pages', async ({ app, baseURL }) => {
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

test('what is changed at the last moment is kept', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  await page.getByRole('radio', { name: '特大' }).evaluate(radio => {
    addEventListener('pagehide', () => (radio as HTMLElement).click());
  });
  await page.reload();
  await expect(page.getByRole('radio', { name: '特大' })).toBeChecked();
});

test('the second of two hasty taps does nothing on the page that the first one uncovers', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await page.getByText('使用指南').tap();
  const back = page.getByRole('button', { name: '返回' });
  await tapTwice(back); // where the home tab has its search
  await expect(back).toHaveCount(0);
  await expect(page).toHaveURL('/home');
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

test('after a reload the way back still leads to the tab under the page', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  await page.getByRole('button', { name: '点击登录' }).tap();
  await page.getByRole('button', { name: '国家和地区代码' }).tap();
  await expect(page).toHaveURL('/sign-phone-area-select');
  await page.reload();
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(page.getByRole('tab', { name: '个人中心' })).toHaveAttribute('aria-selected', 'true');
  await expect(page).toHaveURL('/profile');
});
