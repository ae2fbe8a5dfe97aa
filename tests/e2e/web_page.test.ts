import { expect, test } from './app';
import { link, play } from './host_calls';

test('a banner opens its web page, which can be read further, shared and closed', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await app.provoke({ path: '/pages/duku', cut: true });
  await page.getByRole('button', { name: '独库公路通车了' }).tap();
  await expect(page.getByText('亲～您的网络不给力喔！')).toBeVisible();
  await app.endFaults();
  await page.getByRole('button', { name: '刷新一下' }).tap();
  const web = page.frameLocator('iframe');
  await expect(web.getByRole('heading', { name: '先看开放时间' })).toBeInViewport();

  await page.getByRole('button', { name: '分享' }).tap();
  await page.getByText('微信好友').tap();
  const card = page.getByRole('dialog');
  await expect(card.getByText('独库公路通车了，五条路线怎么选').first()).toBeVisible();
  await card.getByRole('button').last().tap();

  // The frame's own steps must not confuse the way back.
  await page.route('/pages/next', route => route.fulfill({ contentType: 'text/html', body: 'Next' }));
  await web.locator('body').evaluate(body => {
    body.innerHTML = '<a href="/pages/next">Go on</a>';
  });
  await web.getByText('Go on').tap();
  await expect(web.getByText('Next')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(page).toHaveURL('/home');
});

test('a page of the app’s own site reaches neither the app nor its storage', async ({ app }) => {
  const { page } = app;
  const curious = `<script>
    const tried = [() => parent.document, () => localStorage, () => document.cookie, () => indexedDB.open('app')];
    const reached = tried.filter(look => { try { return look(), true } catch { return false } });
    document.write('Reached: ' + reached.length);
    try { top.location = '/pages/duku' } catch {}
  </script>`;
  await page.route('/pages/curious', route => route.fulfill({ contentType: 'text/html', body: curious }));
  await app.open('/profile');
  const query = new URLSearchParams({ title: '活动', url: new URL('/pages/curious', page.url()).href });
  await play(page, link(`oruvanta://open/h5?${query}`));
  await expect(page.frameLocator('iframe').getByText('Reached: 0')).toBeVisible();
  await expect(page.getByRole('heading', { name: '活动' })).toBeVisible();
});

test('a site that refuses the frame opens in the browser, and other addresses not at all', async ({ app, context }) => {
  const { page } = app;
  const headers = { 'x-frame-options': 'DENY' };
  await context.route('/pages/alone', route => route.fulfill({ contentType: 'text/html', body: 'Alone', headers }));
  await app.open(`/poi/website?url=${new URL('/pages/alone', test.info().project.use.baseURL).href}`);
  await expect(page.getByRole('heading', { name: '官网' })).toBeVisible();
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: '在浏览器中打开' }).tap();
  await expect((await opened).getByText('Alone')).toBeVisible();

  await app.open('/poi/website?url=javascript:alert(1)');
  await expect(page.getByText('链接地址无效')).toBeVisible();
  await page.getByRole('button', { name: '分享' }).tap();
  await expect(page.getByText('分享信息不完整')).toBeVisible();
});
