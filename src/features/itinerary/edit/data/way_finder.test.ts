/*
 * Drives a `WayFinder` with fake timers and a search that the tests answer by hand, so they decide
 * what happens between a question and its answer. The finder reports each changed draft to `told`.
 * Each call of `findWay` adds a function to `answers`, so an index there is the order of the
 * search within its test. All of these start afresh before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { toast } from '../../../../utils/toast';
import type { PoiDirectionInfo } from '../../trip/data/trip_models';
import type { TravelLegDraft } from './open_sheet';
import { WayFinder } from './way_finder';

const drive: TravelLegDraft = { travelMode: 1, duration: 43, distance: 30.68, travelInfoEdited: false, path: [[1, 2]] };
const [car, bus, bike, plane] = [1, 2, 4, 5];

let told: TravelLegDraft | undefined;
let answers: ((info?: Partial<PoiDirectionInfo>) => Promise<void>)[];
/**
 * Leaves each promise open until its entry in `answers` is called. No argument resolves it to
 * undefined, which stands for a failed search, while `{}` gives an empty path without time or
 * distance.
 */
const findWay = vi.fn(
  () =>
    new Promise<PoiDirectionInfo | undefined>(resolve => {
      answers.push(async info => {
        resolve(info && { path: [], ...info });
        // Lets the waiting promise callbacks run, so that `find` has dealt with the answer before
        // the test goes on.
        await vi.advanceTimersByTimeAsync(0);
      });
    }),
);
let finder: WayFinder;
let close: () => void;

beforeEach(() => {
  vi.useFakeTimers();
  findWay.mockClear();
  answers = [];
  told = undefined;
  finder = new WayFinder(drive, findWay, way => {
    told = way;
  });
  close = finder.open();
});

test('only the last mode that was chosen is looked for', async () => {
  finder.choose(bus);
  // 400 ms is less than the pause of 500, so choosing the bike still cancels the timer of the bus.
  await vi.advanceTimersByTimeAsync(400);
  finder.choose(bike);
  expect(told).toEqual({ ...drive, travelMode: bike });
  await vi.advanceTimersByTimeAsync(500);
  expect(findWay.mock.calls).toEqual([[bike]]);
  await answers[0]?.({ duration: 90, distance: 29 });
  expect(told).toEqual({ ...drive, travelMode: bike, duration: 90, distance: 29, path: [] });
  expect(toast.state.shown?.text).toBe('更新成功');
});

test('an answer for another mode, or after the sheet was closed, changes nothing', async () => {
  finder.find();
  finder.choose(plane);
  const flight = { travelMode: plane, duration: 0, distance: 0, travelInfoEdited: false, path: [] };
  expect(told).toEqual(flight);
  await answers[0]?.({ duration: 50 });
  expect(told).toEqual(flight);

  // `choose` starts a timer and `find` searches at once. Closing has to cancel the first and make
  // the answer to the second be ignored.
  finder.choose(car);
  finder.find();
  close();
  await answers[1]?.({ duration: 50 });
  await vi.advanceTimersByTimeAsync(500);
  expect(told).toEqual({ ...flight, travelMode: car });
  expect(findWay).toHaveBeenCalledTimes(2);
});

test('what is typed while the way is looked for stays; what was typed before is replaced', async () => {
  finder.enter({ duration: 60 });
  finder.find();
  finder.enter({ distance: 31 });
  await answers[0]?.({ duration: 45, distance: 30, path: [[3, 4]] });
  expect(told).toEqual({ ...drive, duration: 60, distance: 31, travelInfoEdited: true, path: [[3, 4]] });
  // This search starts from 60 and 31 and nothing is typed before its answer, so 45 and 30 replace
  // them.
  finder.find();
  await answers[1]?.({ duration: 45, distance: 30 });
  expect(told).toEqual({ ...drive, duration: 45, distance: 30, path: [] });

  // The delayed search compares with the draft of this moment, whose duration is 45. The 80 typed
  // later differs from it, so the 90 is dropped.
  finder.choose(bike);
  finder.enter({ duration: 80 }); // typed before the search begins
  await vi.advanceTimersByTimeAsync(500);
  await answers[2]?.({ duration: 90, distance: 29 });
  expect(told).toMatchObject({ travelMode: bike, duration: 80, travelInfoEdited: true });
});

test('if the search fails, time and distance stay; if it finds no way, both become 0', async () => {
  finder.find();
  await answers[0]?.();
  expect(told).toBeUndefined();
  expect(toast.state.shown?.text).toBe('获取路线信息失败，请稍候重试');
  finder.find();
  await answers[1]?.({});
  expect(told).toMatchObject({ duration: 0, distance: 0 });
  expect(toast.state.shown?.text).toBe('暂无数据，请自行填写');
});
