import type { Page } from '@playwright/test';
import { expect, gallery, test } from './app';
import { drag, restFinger } from './touch';

const rows = (page: Page) => page.locator('.row').allInnerTexts();
const numbers = async (page: Page) => (await rows(page)).map(text => Number.parseInt(text.slice(1), 10));
const grip = (page: Page, row: number) => page.getByLabel(`移动第${row}站`, { exact: true });
const held = { holds: 350 };

/** Notes the positions of a button in the frames after the next drop. */
function watchAfterDrop(label: string) {
  const seen = new Promise<number[]>(resolve => {
    const tops: number[] = [];
    const look = () => {
      tops.push(document.querySelector(`[aria-label="${label}"]`)?.getBoundingClientRect().top ?? 0);
      if (tops.length < 15) requestAnimationFrame(look);
      else resolve(tops);
    };
    addEventListener('pointerup', look, { once: true });
  });
  Object.assign(window, { seen });
}

test('a finger that rests lifts a row, and the others make room for it', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('sortable'));
  const before = (await grip(page, 3).boundingBox())?.y ?? 0;
  await page.evaluate(watchAfterDrop, '移动第3站');
  await drag(grip(page, 3), { ...held, y: 90 });
  expect((await numbers(page)).slice(0, 5)).toEqual([1, 2, 4, 3, 5]);
  // After the drop, the button must never appear at its old place.
  const seen = await page.evaluate(() => (window as unknown as { seen: Promise<number[]> }).seen);
  expect(Math.min(...seen)).toBeGreaterThan(before + 50);
  await drag(grip(page, 3), { ...held, y: -400 });
  expect((await numbers(page)).slice(0, 5)).toEqual([3, 1, 2, 4, 5]);

  // A quick finger scrolls. A resting finger neither taps nor moves anything. A tap is only a tap.
  await drag(grip(page, 4), { y: -60 });
  await drag(grip(page, 4), held);
  await expect(page.getByRole('status')).toBeEmpty();
  expect((await numbers(page)).slice(0, 5)).toEqual([3, 1, 2, 4, 5]);
  await grip(page, 4).tap();
  await expect(page.getByRole('status')).toHaveText('3');
});

test('near the edge the list scrolls on slowly, and the row drops where that led', async ({ app }) => {
  const { page } = app;
  await app.open(`${gallery('sortable')}&rows=16`);
  const list = page.locator('.row').first().locator('..').locator('..');
  const began = Date.now();
  await drag(grip(page, 2), { ...held, y: 400, rests: 1500 });
  const scrolled = await list.evaluate(element => element.scrollTop);
  expect(scrolled).toBeGreaterThan(100);
  expect(scrolled).toBeLessThan((Date.now() - began) / 2); // at most 500 pixels a second
  const place = (await numbers(page)).indexOf(2);
  expect(place).toBeGreaterThan(6);
  await expect(grip(page, 2)).toBeInViewport();
  // It never scrolls beyond the end, however long the finger stays. The drag must not start near the edge.
  await grip(page, 2).evaluate(element => element.scrollIntoView({ block: 'center' }));
  await drag(grip(page, 2), { ...held, y: 400, rests: 4000 });
  expect((await numbers(page)).at(-1)).toBe(2);
});

test('a row that is dropped on a day above the list leaves the list', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('sortable'));
  await drag(grip(page, 1), { ...held, x: -40, y: -100 });
  await expect(page.getByRole('status')).toHaveText('第1站到D6');
  expect((await numbers(page)).slice(0, 4)).toEqual([2, 3, 4, 5]);
});

test('a row of days and a grid of pictures are sorted alike; what follows them stays at the end', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('sortable'));
  await drag(page.getByText('D1'), { ...held, x: 400, rests: 3000 });
  await expect(page.locator('.day').last()).toHaveText('D1');
  await drag(page.getByText('瀑布'), { ...held, x: 240, y: 80 }); // leaves too soon to lift a picture
  await expect(page.locator('.tile').first()).toHaveText('瀑布');
  await drag(page.getByText('瀑布'), { holds: 1550, x: 120, y: 80 });
  await expect(page.locator('.tile')).toHaveText(['冰川', '黑沙滩', '教堂', '温泉', '瀑布']);
});

test('a drag that is broken off leaves everything as it was', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('sortable'));
  const devtools = await page.context().newCDPSession(page);
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel',
    ...touchPoints: { x: number; y: number }[]
  ) => devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await expect(grip(page, 2)).toBeVisible();
  const first = await numbers(page);
  const breaks = {
    'the browser takes the finger': () => touch('touchCancel'),
    'another finger comes down': () => touch('touchStart', { x: 300, y: 400 }, { x: 100, y: 300 }),
    'the app leaves the screen': () => page.evaluate(() => dispatchEvent(new Event('pagehide'))),
  };
  for (const [name, breakOff] of Object.entries(breaks)) {
    const box = await grip(page, 2).boundingBox();
    if (!box) throw new Error('no row');
    const at = { x: box.x + 10, y: box.y + 10 };
    await touch('touchStart', at);
    await restFinger(page, 350);
    await touch('touchMove', { x: at.x, y: at.y + 150 });
    await expect(page.locator('[data-lifted]'), name).toHaveCount(1);
    await breakOff();
    await expect(page.locator('[data-lifted]'), name).toHaveCount(0);
    await touch('touchEnd').catch(() => {});
    expect(await numbers(page), name).toEqual(first);
  }
});
