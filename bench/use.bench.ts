import { test } from '../tests/e2e/app';
import { report, slowDown } from './measure';

test('flinging the longest list', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await page.getByText('热门路书').tap();
  await page.waitForTimeout(5000); // the map has started
  const devtools = await slowDown(page);
  await page.evaluate(() => {
    Object.assign(window, { longest: 0 });
    new PerformanceObserver(list => {
      for (const { duration } of list.getEntries()) window.longest = Math.max(window.longest, duration);
    }).observe({ type: 'longtask' });
  });
  for (const yDistance of [-2500, 2500, -2500])
    await devtools.send('Input.synthesizeScrollGesture', { x: 180, y: 500, yDistance, speed: 4000 });
  report('longest task while a list is flung', await page.evaluate(() => window.longest), 50, 'ms');
});

test('opening and closing pages', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await page.waitForTimeout(5000); // the map has started
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  const openAndClose = async (times: number) => {
    for (let i = 0; i < times; i++) {
      await page.getByText('使用指南').tap();
      await page.getByRole('button', { name: '返回' }).tap();
      await page.waitForTimeout(400); // its transition
    }
    await devtools.send('HeapProfiler.collectGarbage');
    const { metrics } = await devtools.send('Performance.getMetrics');
    const metric = (name: string) => metrics.find(each => each.name === name)?.value ?? 0;
    return { nodes: metric('Nodes'), heap: metric('JSHeapUsedSize') / 1024 };
  };
  const first = await openAndClose(20); // by then the engine has compiled what it will
  const last = await openAndClose(20);
  report('nodes left by 20 openings of a page', last.nodes - first.nodes, 0, 'nodes');
  report('memory left by them', last.heap - first.heap, 500, 'KB');
});

declare global {
  interface Window {
    longest: number;
  }
}
