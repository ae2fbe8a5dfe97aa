import { test } from '../tests/e2e/app';
import { median, report, slowDown, strainOf } from './measure';

test.use({ drawsMaps: false }); // without a graphics card they would take all the time

test('the editor with a trip of fifteen days', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/trip/edit?tripUid=1765314010695938876');
  const tab = (title: string) => page.getByText(title, { exact: true });
  await tab('D2').waitFor();
  await page.waitForTimeout(5000); // by now the ways are loaded
  const devtools = await slowDown(page);

  const changes: number[] = [];
  for (const title of ['D2', 'D4', 'D3', 'D5', 'D1', 'D3', 'D2'])
    changes.push((await strainOf(page, () => tab(title).tap())).toPaint);
  report('change the day: until the next picture', median(changes), 200, 'ms');

  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  const drags: number[] = [];
  const drops: number[] = [];
  for (let i = 0; i < 5; i++) {
    const grip = page.locator('article [data-grip]').first();
    await grip.scrollIntoViewIfNeeded();
    const { x = 0, y = 0 } = (await grip.boundingBox()) ?? {};
    const drag = await strainOf(page, async () => {
      await touch('touchStart', { x: x + 70, y: y + 20 });
      await page.waitForTimeout(350);
      for (let step = 1; step <= 40; step++) await touch('touchMove', { x: x + 70, y: y + 20 + step * 5 });
    });
    drags.push(drag.frame);
    drops.push((await strainOf(page, () => touch('touchEnd'))).frame);
  }
  report('drag a stop: longest time between two pictures', median(drags), 200, 'ms');
  report('drop it: the same', median(drops), 200, 'ms');
});
