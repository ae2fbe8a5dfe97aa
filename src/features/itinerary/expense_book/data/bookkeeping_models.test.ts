import { expect, test } from 'vitest';
import type { Json } from '../../../../utils/json';
import { BookkeepingItem, BookkeepingPreview } from './bookkeeping_models';

test.each<[Json, number]>([
  ['7.1', 7.1],
  ['0', 1],
  [-2, 1],
  ['abc', 1],
  [null, 1],
])('the rate %j counts as %d', (rate, expected) => {
  expect(BookkeepingItem.fromJson({ rate }).rate).toBe(expected);
});

test('a preview reads the same bare and wrapped', () => {
  const bare = { previewList: [{ val: '1250' }, { val: '12.5' }, 'x'], settlementCurrency: 'CNY', total: 12.9 };
  const preview = BookkeepingPreview.fromJson(bare);
  expect(preview).toMatchObject({ previewList: [{ val: 1250 }, { val: 0 }], settlementCurrency: 'CNY', total: 12 });
  expect(BookkeepingPreview.fromJson({ bookkeepingPreview: { bookkeepingPreview: bare } })).toEqual(preview);
});

test('a new bill is saved without an id', () => {
  const bill = BookkeepingItem.fromJson({ type: 'food', val: 1250, currency: 'JPY', rate: 0.048, desc: '拉面' });
  expect(JSON.stringify(BookkeepingItem.toJson(bill))).toBe(
    '{"type":"food","val":1250,"currency":"JPY","spentAt":"","rate":0.048,"desc":"拉面"}',
  );
});
