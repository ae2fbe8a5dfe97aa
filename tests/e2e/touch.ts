import type { Locator } from '@playwright/test';

interface Drag {
  x?: number;
  y?: number;
  /** How long the finger takes; a quick drag is a fling. */
  milliseconds?: number;
  /** It goes back all the way before it is lifted. */
  returns?: boolean;
  /** How long the finger rests before it moves, and before it is lifted. */
  holds?: number;
  rests?: number;
}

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
    // Times as a finger would make them, however busy the machine is.
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints,
      timestamp: (began + (milliseconds * step) / steps) / 1000,
    });
  await touch('touchStart', 0, [start]);
  await page.waitForTimeout(holds);
  began += holds;
  for (let i = 1; i <= steps; i++) {
    await page.waitForTimeout(milliseconds / steps);
    const part = returns ? 1 - Math.abs((2 * i) / steps - 1) : i / steps;
    await touch('touchMove', i, [{ x: start.x + x * part, y: start.y + y * part }]);
  }
  await page.waitForTimeout(rests);
  began += rests;
  await touch('touchEnd', steps, []);
  await devtools.detach();
}

/** Two hasty taps on the middle of the element; the second one goes to whatever is there by then. */
export async function tapTwice(element: Locator) {
  const page = element.page();
  await element.tap({ trial: true }); // waits until it stands still
  const box = await element.boundingBox();
  if (!box) throw new Error('nothing to tap');
  const devtools = await page.context().newCDPSession(page);
  const finger = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const began = Date.now() / 1000;
  for (const seconds of [0, 0.15]) {
    await devtools.send('Input.dispatchTouchEvent', {
      type: 'touchStart',
      touchPoints: [finger],
      timestamp: began + seconds,
    });
    await devtools.send('Input.dispatchTouchEvent', {
      type: 'touchEnd',
      touchPoints: [],
      timestamp: began + seconds + 0.05,
    });
  }
  await devtools.detach();
}
