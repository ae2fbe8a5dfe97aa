import { expect, test } from 'vitest';
import { CouponItem, couponPriceText, dayOfCoupon } from './coupon_models';

test('coupons are read as generously as the server writes them', () => {
  const read = { price: 12.5, orderLimitPrice: '12.5', transferStatus: '1', available: 'TRUE' };
  expect(CouponItem.fromJson(read)).toMatchObject({
    price: 13,
    orderLimitPrice: 0,
    transferStatus: 1,
    available: true,
  });
  expect([2, '1', 'no', undefined].map(available => CouponItem.fromJson({ available }).available)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

test.each([
  [2000, '20'],
  [1990, '19.9'],
  [1999, '19.99'],
  [5, '0.05'],
])('%d fen are %s yuan', (fen, expected) => {
  expect(couponPriceText(fen)).toBe(expected);
});

test('a coupon shows its dates without the time', () => {
  expect(['2025-03-01 00:00:00', ''].map(dayOfCoupon)).toEqual(['2025/03/01', '']);
});
