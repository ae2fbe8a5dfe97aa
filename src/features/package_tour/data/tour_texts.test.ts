/*
 * Tests sectionAt one pixel before and at each kind of switch.
 */
import { expect, test } from 'vitest';
import { sectionAt } from './tour_texts';

/**
 * With the bar, 1354 + 45 + 1 reaches 1400. From 2310 on, at most 190 remain, so the end rule wins
 * before 2900 is reached.
 */
const tops = { 简介: 600, 行程: 1400, 费用: 2000, 须知: 2900 };
test.each([
  [0, '简介'],
  [1353, '简介'],
  [1354, '行程'],
  [1954, '费用'],
  [2309, '费用'],
  [2310, '须知'],
])('at %i the section %s is read', (offset, section) => {
  expect(sectionAt({ offset, end: 2500, barHeight: 45, tops })).toBe(section);
});
