import { gzipSync } from 'node:zlib';
import { buildRelease, settingsFor } from '../scripts/build_release';
import { expect, test } from '../tests/e2e/app';
import { mapDrawn, median, report, slowDown } from './measure';

test('start', async ({ app }) => {
  const { page } = app;
  await app.open('/');
  const home = page.getByRole('tab', { name: '主页' });
  const other = page.getByRole('tab', { name: '个人中心' });
  await home.waitFor();
  await page.getByRole('button', { name: '打开聊天群地图' }).waitFor({ timeout: 30_000 });
  await page.waitForTimeout(5000); // the home content and the picture of its map are stored now
  const box = await other.boundingBox();
  if (!box) throw new Error('no tab to tap');
  await slowDown(page);
  await page.addInitScript(() => {
    const painted = () =>
      requestAnimationFrame(() => setTimeout(() => Object.assign(window, { answered: performance.now() })));
    addEventListener('click', painted, { capture: true });
  });
  const starts: number[] = [];
  for (let i = 0; i < 5; i++) {
    await page.goto('/');
    await home.waitFor();
    await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
    await expect(other).toHaveAttribute('aria-selected', 'true');
    starts.push(await page.waitForFunction(() => window.answered).then(answered => answered.jsonValue()));
  }
  report('start until the first tap is answered', median(starts), 2000, 'ms');
});

test('the first visit on a slow network', async ({ app }) => {
  const { page } = app;
  const devtools = await slowDown(page);
  const throughput = 1_600_000 / 8;
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: throughput,
    uploadThroughput: throughput,
  });
  await app.open('/home');
  const time = () => page.evaluate(() => performance.now());
  await page.getByText('驾照认证').waitFor({ timeout: 60_000 });
  report('first visit until the home content', await time(), 5000, 'ms');
  await mapDrawn(page);
  report('first visit until the finished home map', await time(), 15_000, 'ms');
});

test('size', async ({ app, baseURL }) => {
  const { page } = app;
  const files = await buildRelease(settingsFor(() => baseURL ?? ''));
  const types: Record<string, string> = { js: 'text/javascript', css: 'text/css', html: 'text/html' };
  await page.route('**/*', route => {
    const { pathname } = new URL(route.request().url());
    const path = pathname === '/home' ? '/index.html' : pathname;
    const body = files.get(path);
    if (body === undefined) return route.continue();
    return route.fulfill({ body, contentType: types[path.replace(/.*\./, '')] });
  });
  await page.addInitScript(() =>
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[role=tab]')) return;
      window.shown = performance.now();
      observer.disconnect();
    }).observe(document, { childList: true, subtree: true }),
  );
  await app.open('/home');
  await page.waitForFunction(() => window.shown);
  const scripts = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < window.shown)
      .map(({ name }) => new URL(name).pathname),
  );
  const size = scripts.reduce((sum, path) => sum + gzipSync(files.get(path) ?? '').length, 0);
  report('JavaScript before the home tab, compressed', size / 1024, 200, 'KB');
});

declare global {
  interface Window {
    answered: number;
    shown: number;
  }
}
