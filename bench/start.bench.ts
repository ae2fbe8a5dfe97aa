import { gzipSync } from 'node:zlib';
import { test } from '../tests/e2e/app';
import { median, report, slowDown } from './measure';

const homeTab = 'role=tab[name="主页"]';

test('start', async ({ app }) => {
  const { page } = app;
  await app.open('/');
  await page.waitForSelector(homeTab);
  await page.waitForLoadState('networkidle'); // the home content is stored now
  await slowDown(page);
  const starts: number[] = [];
  for (let i = 0; i < 5; i++) {
    await page.goto('/');
    await page.waitForSelector(homeTab);
    starts.push(await page.evaluate(() => performance.now()));
  }
  report('start to the home tab', median(starts), 2000, 'ms');
});

test('size', async ({ app }) => {
  const { page } = app;
  const scripts: Promise<number>[] = [];
  page.on('response', response => {
    if (response.request().resourceType() !== 'script') return;
    // What is still on its way when the page closes came after the home tab.
    scripts.push(
      response.body().then(
        body => gzipSync(body).length,
        () => 0,
      ),
    );
  });
  await app.open('/');
  await page.waitForSelector(homeTab);
  const sizes = await Promise.all(scripts);
  report('JavaScript before the home tab, compressed', sizes.reduce((a, b) => a + b, 0) / 1024, 200, 'KB');
});
