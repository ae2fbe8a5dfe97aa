/*
 * Starts overlapping runs on one LatestWork and records which of them get past their first step.
 */
import { expect, test } from 'vitest';
import { LatestWork } from './latest_work';

test('only the latest work goes on past its next step, whatever the earlier one waited for', async () => {
  const latest = new LatestWork();
  const reached: string[] = [];
  const load = (name: string, answer: Promise<string>) =>
    latest.run(async step => {
      try {
        reached.push(`${name}: ${await step(answer)}`);
      } catch (error) {
        reached.push(`${name}: ${error}`);
      } finally {
        reached.push(`${name} done`);
      }
      return name;
    });
  // Each load calls run at once, so the second outdates the first, and the third outdates both
  // before any answer arrives.
  const earlier = [load('first', Promise.resolve('answer')), load('second', Promise.reject('failure'))];
  expect(await load('third', Promise.reject('failure'))).toBe('third');
  expect(await Promise.all(earlier)).toEqual([undefined, undefined]);
  // An outdated step never settles, so not even the catch and finally blocks of the earlier runs
  // are reached.
  expect(reached).toEqual(['third: failure', 'third done']);

  const last = load('last', Promise.resolve('answer'));
  latest.end();
  expect(await last).toBeUndefined();
  expect(reached).toHaveLength(2);
});
