import { expect, test } from 'vitest';
import { priceIn } from './money_texts';

test.each([
  ['CNY', 123456, '¥1234.56'],
  ['VND', 1200, 'VND12.00'],
  ['HKD', -5, 'HK$-0.05'],
])('%s %d is %s', (currency, hundredths, expected) => {
  expect(priceIn(currency, hundredths)).toBe(expected);
});
