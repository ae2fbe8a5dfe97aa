import { expect, test } from 'vitest';
import { BookkeepingItem } from './bookkeeping_models';
import {
  buildBookkeepingBreakdown,
  calcBookkeepingTotalVal,
  calcSettlementVal,
  collectNonSettlementCurrencies,
  groupBySpentAt,
} from './spending';

const bill = (val: number, rest: Partial<BookkeepingItem> = {}) => ({
  ...BookkeepingItem.fromJson({ val, type: 'food', currency: 'CNY' }),
  ...rest,
});

test.each([
  [bill(0), 'CNY', 0],
  [bill(1000, { currency: 'USD', rate: 7.1234 }), 'CNY', 7123],
  [bill(5, { currency: 'USD', rate: 0.1 }), 'CNY', 1],
  [bill(85, { currency: 'USD', rate: 5.1 }), 'CNY', 434], // JavaScript computes 433.49999999999994
  [bill(1000, { rate: 3 }), 'CNY', 1000],
  [bill(1000, { currency: 'USD', rate: 7.1 }), '', 1000],
])('%o is worth in %s: %d', (item, settlement, worth) => {
  expect(calcSettlementVal(item, settlement)).toBe(worth);
});

test('categories come by their size; what belongs to none counts in the total only', () => {
  const bills = [
    bill(500, { type: 'hotel' }),
    bill(500, { type: 'food' }),
    bill(1, { type: '?' }),
    bill(99, { type: '' }),
    bill(200, { type: 'hotel', currency: 'USD', rate: 0.5 }),
  ];
  expect(calcBookkeepingTotalVal(bills, 'CNY')).toBe(1200);
  const rows = buildBookkeepingBreakdown(bills, 'CNY');
  expect(rows.map(({ label, val, percent, opacity, labelFits }) => [label, val, percent, opacity, labelFits])).toEqual([
    ['住宿', 600, '54.5%', 100, true],
    ['餐饮', 500, '45.4%', 52, true],
    ['其他', 1, '0.1%', 12, false],
  ]);
});

test.each([
  [1, [100]],
  [2, [100, 12]],
  [4, [100, 64, 48, 12]],
  [5, [100, 86, 52, 36, 12]],
  [8, [100, 86, 64, 52, 48, 36, 24, 12]],
])('the colours of %d categories get paler from the largest to the smallest', (count, expected) => {
  const bills = Array.from({ length: count }, (_, i) => bill(100, { type: `${i}` }));
  expect(buildBookkeepingBreakdown(bills, 'CNY').map(({ opacity }) => opacity)).toEqual(expected);
});

test('bills are grouped as they follow each other, and their currencies by first use', () => {
  const bills = ['05', '06', '06', '05'].map((day, i) =>
    bill(1, { spentAt: `2027-03-${day}`, currency: ['USD', 'CNY', 'EUR', 'USD'][i] }),
  );
  expect(groupBySpentAt(bills).map(group => group.length)).toEqual([1, 2, 1]);
  expect(collectNonSettlementCurrencies('CNY', bills)).toEqual(['USD', 'EUR']);
});
