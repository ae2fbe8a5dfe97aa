import type { Locator, Page } from '@playwright/test';

/** When each page was last touched, since it was loaded. */
const touches = new WeakMap<Page, number>();
const touched = (page: Page) => touches.set(page, Date.now());

/** Waits as a person would between two taps. By then pages have moved in, and the tap does not count as hasty. */
async function nextTouch(page: Page) {
  const rest = (touches.get(page) ?? 0) + 500 - Date.now();
  if (rest > 0) await page.waitForTimeout(rest);
}

const paced = new WeakSet<object>();

/** From now on `tap` touches the page at a person's pace. */
export function tapAtPersonsPace(page: Page) {
  page.on('load', () => touches.delete(page));
  const { touchscreen } = page;
  const tapPoint = touchscreen.tap.bind(touchscreen);
  touchscreen.tap = async (x, y) => {
    await nextTouch(page);
    await tapPoint(x, y);
    touched(page);
  };
  const locators = Object.getPrototypeOf(page.locator('body')) as Locator; // one for all pages
  if (paced.has(locators)) return;
  paced.add(locators);
  const { tap } = locators;
  locators.tap = async function (this: Locator, options) {
    await nextTouch(this.page());
    const question = '[role=alertdialog], [data-careful=true]';
    const isQuestion = await this.evaluate((element, question) => element.closest(question) !== null, question);
    if (isQuestion && !options?.trial) await this.page().waitForTimeout(700); // reads it
    await tap.call(this, options);
    if (!options?.trial) touched(this.page());
  };
}

interface Drag {
  x?: number;
  y?: number;
  /** How long the finger takes; a quick drag is a fling. */
  milliseconds?: number;
  /** The finger moves back to its start before it is lifted. */
  returns?: boolean;
  /** How long the finger rests before it moves, and before it is lifted. */
  holds?: number;
  rests?: number;
}

/** Waits in the page itself: when it is busy, its timers for the resting finger are late, too. */
export const restFinger = (page: Page, milliseconds: number) =>
  page.evaluate(milliseconds => new Promise(resolve => setTimeout(resolve, milliseconds)), milliseconds);

/** Puts a finger on the middle of the element, moves it by so many pixels and lifts it. */
export async function drag(
  element: Locator,
  { x = 0, y = 0, milliseconds = 300, returns = false, holds = 0, rests = 0 }: Drag,
) {
  const page = element.page();
  await element.tap({ trial: true }); // waits until it stands still
  const box = await element.boundingBox();
  if (!box) throw new Error('nothing to drag');
  const start = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const devtools = await page.context().newCDPSession(page);
  const steps = 10;
  let began = Date.now();
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    step: number,
    touchPoints: { x: number; y: number }[],
  ) =>
    // Sets the times itself, because a busy machine may be slow.
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints,
      timestamp: (began + (milliseconds * step) / steps) / 1000,
    });
  const at = (part: number) => [{ x: start.x + x * part, y: start.y + y * part }];
  const down = touch('touchStart', 0, at(0));
  // A finger that does not rest leaves its place at once. Otherwise it would seem to rest on a busy machine.
  if (!holds) await touch('touchMove', 0.5, at(16 / Math.hypot(x, y)));
  await down;
  await restFinger(page, holds);
  began += holds;
  for (let i = 1; i <= steps; i++) {
    await page.waitForTimeout(milliseconds / steps);
    await touch('touchMove', i, at(returns ? 1 - Math.abs((2 * i) / steps - 1) : i / steps));
  }
  await page.waitForTimeout(rests);
  began += rests;
  await touch('touchEnd', steps, []);
  touched(page);
  await devtools.detach();
}

interface HastyTaps {
  times?: number;
  milliseconds?: number;
  /** A point within the element. Without it, the middle. */
  position?: { x: number; y: number };
}

/** Quick taps on the element. After the first tap, another element may be at this place and get the rest. */
export async function tapHastily(element: Locator, { times = 2, milliseconds = 150, position }: HastyTaps = {}) {
  const page = element.page();
  await element.tap({ trial: true }); // waits until the element rests; counts as a tap, so not at `position`
  const box = await element.boundingBox();
  if (!box) throw new Error('nothing to tap');
  const { x, y } = position ?? { x: box.width / 2, y: box.height / 2 };
  const devtools = await page.context().newCDPSession(page);
  const finger = { x: box.x + x, y: box.y + y };
  const began = Date.now();
  // Sets the times itself, because a busy machine may be slow.
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: (typeof finger)[], after: number) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: (began + after) / 1000 });
  for (let i = 0; i < times; i++) {
    await touch('touchStart', [finger], i * milliseconds);
    await touch('touchEnd', [], i * milliseconds + 50);
    await page.waitForTimeout(Math.max(0, began + (i + 1) * milliseconds - Date.now()));
  }
  touched(page);
  await devtools.detach();
}
