import { expect, test } from 'vitest';
import { amountAfter, cleanRate, evaluateAmountInput, knownRate, rateAfter, rateOf } from './amount_keypad';

/** The text after each key that is pressed. */
function typed(after: typeof amountAfter, text: string, keys: string): string[] {
  return keys.split(' ').map(key => {
    text = after(text, key);
    return text;
  });
}

test.each([
  ['5 3 . 2 5 9', '5 53 53. 53.2 53.25 53.25'],
  ['0 0 7', '0.00 0.00 7'],
  ['. 0 5 5', '0. 0.0 0.05 0.05'],
  ['. 0 delete delete delete delete', '0. 0.0 0. 0.00 0.00 0.00'],
  ['1 2 3 4 5 6 7 8 .', '1 12 123 1234 12345 123456 1234567 1234567 1234567.'],
  ['1 2 + + - 3 . 5 =', '1 12 12+ 12+ 12+ 12+3 12+3. 12+3.5 15.5'],
  ['1 0 + 5 + 0 8 .', '1 10 10+ 10+5 15+ 15+0 15+8 15+8.'],
  ['1 0 - 2 5 = + 5 =', '1 10 10- 10-2 10-25 -15 -15+ -15+5 -10'],
  ['5 - 5 = +', '5 5- 5-5 0.00 0.00+'],
  ['5 . + 0 =', '5 5. 5. 5.0 5'],
  ['1 0 0 + . =', '1 10 100 100+ 100+0. 100'],
])('the keys %s make the amount', (keys, texts) => {
  expect(typed(amountAfter, '0.00', keys)).toEqual(texts.split(' '));
});

test('sums are exact to the cent', () => {
  expect(['0.1+0.2', '1.15-0.05', '9999999.99+1', '12+', '-'].map(evaluateAmountInput)).toEqual([
    0.3, 1.1, 10000000.99, 12, 0,
  ]);
});

test.each([
  ['1', '7 . 5 . + -', '17 17. 17.5 17.5 17.5 17.5'],
  ['0', '0 . 0 4 7 8 9', '0 0. 0.0 0.04 0.047 0.0478 0.0478'],
  ['0.04', 'delete delete delete delete', '0.0 0. 0 0'],
  ['123456789', '0 1 . =', '1234567890 1234567890 1234567890. 1234567890'],
])('on the rate %s the keys %s write', (rate, keys, texts) => {
  expect(typed(rateAfter, rate, keys)).toEqual(texts.split(' '));
});

test.each([
  [7.123456, '7.1235'],
  [0.00028, '0.0003'],
  [0.00004, '0'],
  [1, '1'],
])('the rate %d shows as %s and counts in full', (rate, text) => {
  expect(knownRate(rate).text).toBe(text);
  expect(rateOf(knownRate(rate))).toBe(rate);
});

test.each([
  ['12.34567', '12.3456'],
  ['1,234.5', '1234.5'],
  ['12345678', '1234567'],
  ['0.0.5元', '0.05'],
])('of %s a rate keeps %s', (text, kept) => {
  expect(cleanRate(text)).toBe(kept);
});
