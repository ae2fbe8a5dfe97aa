import { createHash } from 'node:crypto';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, test } from './app';

test.use({ serviceWorkers: 'allow', drawsMaps: true });
test.slow(); // it waits until all files are stored

const isKept = () => navigator.serviceWorker.controller !== null;
const reaches = (path: string) =>
  fetch(path).then(
    ({ ok }) => ok,
    () => false,
  );

test('a browser that knows the app starts it without a network', async ({ app, context }) => {
  const { page } = app;
  await app.open('/home');
  await page.waitForFunction(isKept);
  await context.setOffline(true);
  await page.goto('/profile/'); // some sites add the slash
  await page.getByRole('button', { name: '点击登录' }).tap();
  await expect(page.getByRole('button', { name: '国家和地区代码' })).toBeVisible();
  for (const zoom of [0, 6]) expect(await page.evaluate(reaches, `/map/base/${zoom}.bin`)).toBe(true);

  // The service worker gives no answers for the server's own addresses.
  expect(await page.evaluate(reaches, '/app/index/getIndexInfo')).toBe(false);
  await expect(page.goto('/pages/duku')).rejects.toThrow('ERR_INTERNET_DISCONNECTED');
});

for (const [site, redirects] of [
  ['', false],
  [', also on a site that redirects /index.html to /', true], // as many static hosts do
] as const)
  test(`a new release starts only when all of its files are kept${site}`, async ({ page, baseURL }) => {
    const sum = (text: string) => createHash('sha256').update(text).digest('base64');
    const html = await (await fetch(`${baseURL}/index.html`)).text();
    const nextHtml = html.replace('<title>', '<title>新版');
    let isNextOut = false;
    const server = createServer(async ({ url = '' }, response) => {
      if (redirects && url === '/index.html') return response.writeHead(301, { Location: '/' }).end();
      const answer = await fetch(baseURL + url);
      response.setHeader('Content-Type', answer.headers.get('content-type') ?? '');
      if (isNextOut && ['/home', '/', '/index.html'].includes(url)) response.end(nextHtml);
      else if (isNextOut && url === '/service_worker.js')
        response.end((await answer.text()).replace(sum(html), sum(nextHtml)));
      else response.end(Buffer.from(await answer.arrayBuffer()));
    });
    await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));

    await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/home`);
    await page.waitForFunction(isKept);
    isNextOut = true;
    await page.addInitScript(() => {
      navigator.serviceWorker.oncontrollerchange = () => Object.assign(window, { isNextKept: true });
    });
    await page.reload();
    await expect(page).toHaveTitle('栖岚驿旅行');
    // Chromium can hang on a page that is reloaded in the very moment in which a service worker replaces the last one.
    await page.waitForFunction(() => 'isNextKept' in window);
    await page.reload();
    await expect(page).toHaveTitle('新版栖岚驿旅行');
    server.close();
  });
