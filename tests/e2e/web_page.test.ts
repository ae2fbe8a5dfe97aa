/*
 * Checks how the app shows web pages in a frame: its own articles, a foreign site that forwards,
 * HTML rendered inside the app, and sites that refuse to be framed. Answers are mostly invented
 * through routes, while the forwarding test runs a small HTTP server of its own. Several checks
 * prove that something does not happen, so they first wait for a sign that the page has really
 * run.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Frame } from '@playwright/test';
import { expect, gallery, test } from './app';
import { link, play } from './host_calls';

test('a banner opens its web page, which can be read further, shared and closed', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  // The connection is cut for this path until endFaults, so the error view must appear first and
  // the refresh can succeed only afterwards.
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
  // The article is replaced by a plain link, and following it adds a step to the history shared by
  // page and frame. The back button must still lead to /home at once, not to the article before
  // "Next".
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
  // Each look counts as reached unless it throws, so "Reached: 0" means that all four threw. The
  // count is written before the script tries to replace the whole app; had that worked, the
  // heading checked at the end would be gone.
  const curious = `<script>
    const tried = [() => parent.document, () => localStorage, () => document.cookie, () => indexedDB.open('app')];
    const reached = tried.filter(look => { try { return look(), true } catch { return false } });
    document.write('Reached: ' + reached.length);
    try { top.location = '/pages/duku' } catch {}
  </script>`;
  await page.route('/pages/curious', route => route.fulfill({ contentType: 'text/html', body: curious }));
  await app.open('/profile');
  // URLSearchParams escapes the inner address, so it arrives as one value of the link's query.
  const query = new URLSearchParams({ title: '活动', url: new URL('/pages/curious', page.url()).href });
  await play(page, link(`oruvanta://open/h5?${query}`));
  await expect(page.frameLocator('iframe').getByText('Reached: 0')).toBeVisible();
  await expect(page.getByRole('heading', { name: '活动' })).toBeVisible();
});

test('a foreign site that forwards its frame to the app’s own site cannot reach the app', async ({ app, baseURL }) => {
  const { page } = app;
  // This test needs a real server: the browser keeps pages from invented answers away from this machine.
  const site = createServer((_, response) => {
    response.setHeader('Content-Type', 'text/html');
    response.end('<script>location = new URLSearchParams(location.search).get("to")</script>');
  });
  // Port 0 lets the system choose a free port, which is read back below once the server listens.
  await new Promise<void>(resolve => site.listen(0, '127.0.0.1', resolve));
  const { port } = site.address() as AddressInfo;
  const openForwarded = async (path: string) => {
    // The inner "?to=" needs no escaping: a query value ends at "&" or "#", and neither occurs
    // here.
    await app.open(`/poi/website?url=http://127.0.0.1:${port}/?to=${baseURL}${path}`);
    // Frame 0 is the app's page itself, frame 1 the web page inside it.
    await expect.poll(() => page.frames().length).toBe(2);
    return page.frames()[1] as Frame;
  };
  const article = await openForwarded('/pages/duku');
  await expect(article.getByRole('heading', { name: '先看开放时间' })).toBeVisible();
  // A sandboxed frame without an origin of its own reports the text "null", even for a page from
  // the app's site.
  expect(await article.evaluate(() => self.origin)).toBe('null');

  const second = await openForwarded('/profile');
  // Chromium shows this address in a frame whose page it refused to display.
  await expect.poll(() => second.url()).toBe('chrome-error://chromewebdata/');

  // If the server sends no such header, the app itself refuses.
  await page.route('/profile', async route => route.fulfill({ response: await route.fetch(), headers: {} }));
  const third = await openForwarded('/profile');
  // An empty #app proves something only after the scripts have had their time, hence the wait for
  // a quiet network.
  await third.waitForURL('/profile', { waitUntil: 'networkidle' });
  await expect(third.locator('#app')).toBeEmpty();
  site.close();
});

test('HTML from outside loads nothing by itself', async ({ app }) => {
  const { page } = app;
  const loaded: string[] = [];
  // Listening starts before the page opens, so that no early request is missed.
  page.on('request', request => loaded.push(new URL(request.url()).pathname));
  await app.open(gallery('rich_text'));
  await expect(page.getByText('蓝色')).toHaveCSS('color', 'rgb(60, 144, 255)');
  // Once this picture is requested, the HTML is known to have been rendered; only then does the
  // absence of /spy requests mean anything.
  await expect.poll(() => loaded).toContain('/media/lake/7.jpg');
  expect(loaded.filter(path => path.startsWith('/spy'))).toEqual([]);
});

test('a site that refuses the frame opens in the browser, and other addresses not at all', async ({ app, context }) => {
  const { page } = app;
  const headers = { 'x-frame-options': 'DENY' };
  // The route belongs to the context, not the page, because the tab opened below needs the same
  // answer.
  await context.route('/pages/alone', route => route.fulfill({ contentType: 'text/html', body: 'Alone', headers }));
  await app.open(`/poi/website?url=${new URL('/pages/alone', test.info().project.use.baseURL).href}`);
  await expect(page.getByRole('heading', { name: '官网' })).toBeVisible();
  // The wait begins before the tap, as the new tab could otherwise open unnoticed.
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: '在浏览器中打开' }).tap();
  await expect((await opened).getByText('Alone')).toBeVisible();

  await app.open('/poi/website?url=javascript:alert(1)');
  await expect(page.getByText('链接地址无效')).toBeVisible();
  await page.getByRole('button', { name: '分享' }).tap();
  await expect(page.getByText('分享信息不完整')).toBeVisible();
});
