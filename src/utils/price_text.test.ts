/*
 * Hundredths show only if there are any: 129950 leaves 50, 129900 none.
 */
import { expect, test } from 'vitest';
import { priceText } from './price_text';

test.each([
  [129_900, '1299'],
  [129_950, '1299.50'],
  [100, '1'],
])('%i hundredths read %s', (price, text) => expect(priceText(price)).toBe(text));
