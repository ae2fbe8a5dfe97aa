/*
 * Runs the chat ticker by hand, without React or a timer, and watches which destinations move.
 */
import { expect, test } from 'vitest';
import { type ChatTicker, nextLines } from './chat_lines';

/** The destinations whose line changed at each of the next ticks. */
function movesOf(lineCounts: number[], ticks: number) {
  let ticker: ChatTicker = { group: -1, shown: lineCounts.map(() => 0) };
  return Array.from({ length: ticks }, () => {
    const before = ticker;
    ticker = nextLines(ticker, lineCounts);
    // Indexes come out in ascending order, whatever order the group had.
    return ticker.shown.flatMap((line, i) => (line === before.shown[i] ? [] : [i]));
  });
}

test('a quarter of the destinations with several lines moves on at a time', () => {
  // Five destinations rotate, two at a time, in three groups. The last group has only 6 left and
  // is filled up with 0, which therefore moves again on the fourth tick.
  expect(movesOf([3, 3, 1, 3, 0, 3, 3], 4)).toEqual([
    [0, 1],
    [3, 5],
    [0, 6],
    [0, 1],
  ]);
  expect(movesOf([2], 2)).toEqual([[0], [0]]);
});

test('after the last line comes the first', () => {
  const ticker = { group: -1, shown: [1, 0] };
  expect(nextLines(ticker, [2, 1]).shown).toEqual([0, 0]);
});
