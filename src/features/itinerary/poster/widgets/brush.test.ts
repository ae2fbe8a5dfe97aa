import { expect, test } from 'vitest';
import { linesOf } from './brush';

test.each([
  ['一二三四五，六', 5, ['一二三四五，', '六']],
  ['Ring Road', 4, ['Ring', 'Road']],
  ['Reykjavík', 5, ['Reykj', 'avík']],
  ['', 5, ['']],
])('"%s" in lines of %d', (text, room, lines) => {
  expect(linesOf(text, room, part => part.length)).toEqual(lines);
});
