/*
 * Checks which characters are dropped when an edit exceeds the limit, and where the caret then
 * stands. Lengths count what the user sees as one character, so a family emoji takes one place.
 */
import { expect, test } from 'vitest';
import { type FieldValue, limitingFormatter } from './text_length';

/** "12|3" is the text 123 with the caret behind the 2. */
const field = (drawn: string): FieldValue => {
  const caret = drawn.indexOf('|');
  return { text: drawn.replace('|', ''), start: caret, end: caret };
};

// In the row with "1xyz234", seven characters are two too many. The old "234" is recognised at the
// end, so "yz" is cut from the new part and the caret moves from 7 to 5.
test.each([
  ['typed in the middle of a full text', '12345', '12x|345', '12|345'],
  ['typed among equal characters', '哈哈哈哈哈', '哈哈|哈哈哈哈', '哈|哈哈哈哈'],
  ['pasted, as much as fits', '123', '1xyz|23', '1xy|23'],
  ['pasted over a selection', '12345', '1xyz|45', '1xy|45'],
  ['pasted over everything', '123', 'abcdefg|', 'abcde|'],
  ['a word that ends with a tap elsewhere', '1234', '1xyz234|', '1x234|'],
  ['an emoji of several parts', '👨‍👩‍👧‍👦2345', '👨‍👩‍👧‍👦🇮🇸|2345', '👨‍👩‍👧‍👦|2345'],
  ['shorter, but still too long', '12345678', '123x|678', '123x|678'],
  ['typed into what was too long before', '12345678', '12x|345678', '12|345678'],
])('a text of at most five characters takes what has room: %s', (_, before, after, left) => {
  expect(limitingFormatter(5)(field(before), field(after))).toEqual(field(left));
});
