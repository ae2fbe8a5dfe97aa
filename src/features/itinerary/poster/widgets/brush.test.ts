import { expect, test } from 'vitest';
import { linesOf, oneLineOf } from './brush';

test.each([
  ['一二三四五，六', 5, ['一二三四五，', '六']],
  ['Ring Road', 4, ['Ring', 'Road']],
  ['Reykjavík', 5, ['Reykj', 'avík']],
  ['', 5, ['']],
])('"%s" in lines of %d', (text, room, lines) => {
  expect(linesOf(text, room, part => part.length)).toEqual(lines);
});

test('a text that is too long for one line ends in "…"', () => {
  const cut = (text: string) => oneLineOf(text, 5, part => part.length);
  expect(['一二三四', '一二三四五六'].map(cut)).toEqual(['一二三四', '一二三四…']);
});
