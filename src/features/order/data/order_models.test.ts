import { expect, test } from 'vitest';
import type { JsonObject } from '../../../utils/json';
import { isPayInfoValid, OrderDetail, orderAmount, WeChatPayInfo } from './order_models';

test.each([
  [true, true],
  [2, true],
  ['true', true],
  ['1', true],
  ['TRUE', false],
  ['2', false],
  [null, false],
])('an order whose payState is %o is paid: %o', (payState, isPaid) => {
  expect(OrderDetail.fromJson({ payState }).payState).toBe(isPaid);
});

test('values that the order lacks are read from its price details', () => {
  const priceDetailInfo = { totalPrice: '1999', paperBookNum: 2 };
  const order = OrderDetail.fromJson({ totalPrice: '19.99', paperBookNum: 0, priceDetailInfo, clientList: ['x', {}] });
  expect(orderAmount(order)).toBe(1999);
  expect(order).toMatchObject({ totalPrice: 0, paperBookNum: 2, clientList: [{ name: '' }] });
});

const aliases = {
  appid: 'a',
  partnerid: 'b',
  prepayid: 'c',
  package: 'd',
  noncestr: 'e',
  timestamp: 'soon',
  timeStamp: '1798761600',
  paySign: 'f',
};
test.each<[JsonObject, boolean]>([
  [{}, true],
  [{ appId: '' }, false], // the first existing key counts
  [{ appId: null }, true],
  [{ timestamp: 0 }, false],
  [{ paySign: undefined }, false],
])('a payment with %o can be made: %o', (change, isValid) => {
  expect(isPayInfoValid(WeChatPayInfo.fromJson({ ...aliases, ...change }))).toBe(isValid);
});
