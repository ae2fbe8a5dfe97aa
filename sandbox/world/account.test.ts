/*
 * Checks the account data of a freshly made world through the functions that answer for it. The
 * tests count distinct values, so the sample lists must keep covering every message type, order
 * type and state.
 */
import { expect, test } from 'vitest';
import { couponsOf, messageRecord, messagesOf, ordersOf } from './account_answers';
import type { User } from './types';
import { mainUser, userNamed } from './users';
import { createWorld } from './world';

const world = createWorld();
const viewer = world.users.get(mainUser) as User;

test('tells users what others wrote to them, and nothing of their own', () => {
  for (const { clientId, nickName } of world.users.values())
    for (const message of world.messages.filter(each => each.clientId === clientId)) {
      // A message about someone's writing starts with the writer's name, so the reader's own name
      // would mean a message to oneself.
      expect(message.content.startsWith(`${nickName}：`)).toBe(false);
      const { tripName, poiName } = messageRecord(world, message);
      // System messages are about no trip or place; the others must name one.
      expect(Boolean(tripName || poiName)).toBe(message.type !== 'system');
    }
  const mine = messagesOf(world, viewer);
  expect(new Set(mine.map(message => message.type)).size).toBe(5);
  // Both read and unread messages must occur.
  expect(new Set(mine.map(message => message.isRead)).size).toBe(2);
  expect(messagesOf(world, world.users.get(userNamed('赵同学不迷路')) as User)).not.toEqual([]);
});

test('has orders of every kind and state, whose sums add up', () => {
  const orders = ordersOf(world, viewer);
  expect(new Set(orders.map(order => order.state)).size).toBe(5);
  expect(new Set(orders.map(order => order.orderType)).size).toBe(7);
  for (const { payState, priceDetailInfo: price } of orders) {
    expect(price.totalPrice).toBeGreaterThan(0);
    // Unpaid and cancelled orders have paid 0, even where a discount is set.
    expect(price.payPrice).toBe(payState ? price.totalPrice - (price.discountPrice ?? 0) : 0);
  }
});

test('has coupons to use now, to use later, and past use', () => {
  const { availableList, invalidList } = couponsOf(world, viewer);
  // An unused coupon that starts in 18 days is listed, but with `available` false.
  expect(new Set(availableList.map(coupon => coupon.available)).size).toBe(2);
  expect(invalidList.map(coupon => coupon.available)).not.toContain(true);
});
