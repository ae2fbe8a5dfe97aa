import { expect, gallery, test } from './app';
import { drag } from './touch';

test('a sheet over a map rests at the place nearest to where it was let go', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('map_sheet'));
  await expect(page.getByText('停在315.5，共812')).toBeVisible();
  await expect(page.getByText('展开地图')).toBeVisible();
  const handle = page.getByText('冰岛环岛十日').locator('..').locator('+ div');
  await drag(handle, { y: -200 });
  await expect(page.getByText('停在57.5，')).toBeVisible();
  await expect(page.getByText('展开地图')).toBeHidden();
  await drag(handle, { y: 40, milliseconds: 40 }); // a fling leads no further
  await expect(page.getByText('停在57.5，')).toBeVisible();
  await drag(handle, { y: 500 });
  await expect(page.getByText('停在572，')).toBeVisible();

  // Another finger on the handle ends the pull.
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x: 187, y: 580 });
  await touch('touchMove', { x: 187, y: 350 });
  await touch('touchStart', { x: 187, y: 350 }, { x: 215, y: 350 });
  await expect(page.getByText('停在315.5，')).toBeVisible();
  await touch('touchEnd');
});

test('a low window hides what floats above the sheet, which finds back to its place', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('map_sheet'));
  await expect(page.getByText('停在315.5，')).toBeVisible();
  await page.setViewportSize({ width: 375, height: 340 });
  await expect(page.getByText('停在100，')).toBeVisible();
  await expect(page.getByText('展开地图')).toBeHidden();
  await page.setViewportSize({ width: 375, height: 812 });
  await expect(page.getByText('停在315.5，')).toBeVisible();
  await expect(page.getByText('展开地图')).toBeVisible();
});

test('its content pulls it down, from the moment it is scrolled to the top', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('map_sheet'));
  await expect(page.getByText('停在315.5，')).toBeVisible();
  const topOf = async (text: string) => (await page.getByText(text, { exact: true }).boundingBox())?.y ?? 0;
  const title = await topOf('冰岛环岛十日');
  await drag(page.getByText('第3站'), { y: -150 });
  await expect.poll(() => topOf('冰岛环岛十日')).toBeLessThan(title - 100);
  await expect(page.getByText('停在315.5，')).toBeVisible();

  // One gesture scrolls the content back to its top and then pulls the sheet.
  await drag(page.getByText('第4站'), { y: 340, milliseconds: 500 });
  await expect(page.getByText('停在572，')).toBeVisible();
  await drag(page.getByText('冰岛环岛十日'), { y: 100, returns: true }); // now only the handle pulls the sheet
  await expect(page.getByText('停在572，')).toBeVisible();
});
