import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { ignoreHastyTaps } from './hasty_taps';
import { nav, type RouteTable } from './navigator';

const listeners = new Map<string, (event: unknown) => void>();
const page = { closest: () => null };
const question = { closest: () => question };

/** Touches the screen at that time, at this distance from its left edge. Returns whether the tap counts. */
function tap(time: number, target: object, x = 0) {
  vi.advanceTimersByTime(time - performance.now());
  const preventDefault = vi.fn();
  const event = { timeStamp: time, clientX: x, clientY: 0, target, detail: 1, preventDefault, stopPropagation() {} };
  for (const type of ['pointerdown', 'click']) listeners.get(type)?.(event);
  return preventDefault.mock.calls.length === 0;
}
/** Opens a question above the page. */
const ask = () => {
  nav.show(() => 'question');
};

beforeAll(() => {
  vi.stubGlobal('Element', class {});
  vi.stubGlobal('addEventListener', (type: string, listener: () => void) => listeners.set(type, listener));
  vi.stubGlobal('requestAnimationFrame', (draw: () => void) => setTimeout(draw, 16));
});
afterAll(() => {
  vi.unstubAllGlobals();
});
beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
  nav.start({ tabs: ['/home'], pages: {} } as unknown as RouteTable, '/home');
  ignoreHastyTaps();
  return () => vi.useRealTimers();
});

test.each<[string, [time: number, x?: number][], boolean[]]>([
  ['a second tap at the same place does not answer it', [[1300]], [false]],
  ['nor does one that slips', [[1300, 45]], [false]],
  ['nor do further ones without a pause', [[1600], [2200], [2800]], [false, false, false]],
  ['a tap at another place answers it as soon as it is drawn', [[1100, 90]], [true]],
  ['a tap close by answers it a little later', [[1500, 45]], [true]],
  ['a later tap at the same place answers it', [[1900]], [true]],
])('after a tap has opened a question, %s', async (_, taps, expected) => {
  expect(tap(1000, page)).toBe(true);
  ask();
  await vi.advanceTimersByTimeAsync(50);
  expect(taps.map(([time, x]) => tap(time, question, x))).toEqual(expected);
});

test.each<[string, [time: number, x?: number][], boolean[]]>([
  ['taps go on at the place of those before', [[1500], [2100], [2700]], [false, false, false]],
  [
    'a tap that was meant for something else does not answer it, but the next one does',
    [
      [1500, 90],
      [2000, 90],
    ],
    [false, true],
  ],
  [
    'quick taps that begin too early do not answer it',
    [
      [1600, 90],
      [1900, 90],
      [2200, 90],
    ],
    [false, false, false],
  ],
  ['it can be answered once the user has noticed it', [[2000, 90]], [true]],
])('if a question opens by itself, %s', async (_, taps, expected) => {
  expect(tap(1000, page)).toBe(true);
  await vi.advanceTimersByTimeAsync(200);
  ask();
  await vi.advanceTimersByTimeAsync(50);
  expect(taps.map(([time, x]) => tap(time, question, x))).toEqual(expected);
});

test('after the back button has opened a question, it can be answered at once', async () => {
  nav.guard(nav.top, ask);
  await vi.advanceTimersByTimeAsync(1000);
  nav.back();
  await vi.advanceTimersByTimeAsync(50);
  expect(tap(1200, question)).toBe(true);
});
