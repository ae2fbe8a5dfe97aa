/*
 * Checks what the phone number inputs leave of an edit and which finished texts count as a number.
 * Fields are drawn as strings with their caret or selection, so one comparison covers text and
 * position together.
 */
import { expect, test } from 'vitest';
import { digitsInputFormatter, internationalPhoneInputFormatter, isValidInternationalPhone } from './phone_input_util';
import type { FieldValue } from './text_length';

/** "12|3" is the text 123 with the caret behind the 2; "1[2]3" has the 2 selected. */
function field(drawn: string): FieldValue {
  const text = drawn.replace(/[[\]|]/g, '');
  const start = drawn.search(/[[|]/);
  // The index of "]" also counts the "[" before it: in "1[2]3" it is 3, so the selection ends at
  // 2.
  return { text, start, end: drawn.includes(']') ? drawn.indexOf(']') - 1 : start };
}

test.each([
  ['a letter typed in the middle', '12a|34', '12|34'],
  ['a number pasted with its blanks', '+86 138-0013|', '861380013|'],
  ['more than fits, pasted at the front', '987654321|12', '987654321|1'],
  ['a selection behind what is dropped', 'a1[b2]3', '1[2]3'],
  ['digits of another script', '１2|', '2|'],
])('only digits stay: %s', (_, typed, left) => {
  // The field was empty before, so all the text counts as new and is cut at its end: eleven digits
  // lose the last, and the caret stays behind the 9.
  expect(digitsInputFormatter(10)(field('|'), field(typed))).toEqual(field(left));
});

test.each([
  ['1|23', '1+|23', '1|23'],
  ['1[2]3', '1 555|3', '1[2]3'],
  ['|', '+|', '+|'],
  ['+1|', '++1|', '+1|'],
  ['+86[1]', '+862|', '+862|'],
  ['[+86]', '|', '|'],
])('from %s an international number may become %s: %s', (before, after, left) => {
  // A refused edit gives back the whole earlier value, so a selection such as "1[2]3" survives
  // too.
  expect(internationalPhoneInputFormatter(field(before), field(after))).toEqual(field(left));
});

test.each([
  [' +8613800138000 ', true],
  ['+12345', false],
  ['123456', true],
  ['1'.repeat(20), true],
  ['1'.repeat(21), false],
  ['++8613800138000', false],
  ['138 0013 8000', false],
  ['', false],
])('"%s" is a phone number: %s', (text, isValid) => {
  expect(isValidInternationalPhone(text)).toBe(isValid);
});
