/*
 * Checks where the sheet can rest at three body heights, and where it settles after release.
 */
import { expect, test } from 'vitest';
import { nearestPlace } from '../../../../widgets/resting_places';
import { sheetPlaces } from './sheet_places';

/**
 * At width 375 the overlap is 39.5, so the usual first place is 379 - 39.5.
 */
const places = (body: number, height = body + 44) => sheetPlaces(body, { width: 375, height, insetTop: 24 });

test.each([
  ['the sheet’s resting places on a usual phone', 800, { highest: 81.5, first: 339.5, lowest: 560 }],
  ['on a small phone, the sheet first lies at its lowest place', 540, { highest: 81.5, first: 300, lowest: 300 }],
  ['on half a screen, the sheet cannot move', 300, { highest: 81.5, first: 81.5, lowest: 81.5 }],
])('%s', (_, body, expected) => {
  expect(places(body)).toEqual(expected);
});

// The last two rows are exact midpoints, 210.5 and 449.75: a tie goes to the upper place.
test.each([
  [200, 81.5],
  [460, 560],
  [(81.5 + 339.5) / 2, 81.5],
  [(339.5 + 560) / 2, 339.5],
])('let go at %d the sheet rests at %d', (top, rest) => {
  expect(nearestPlace(places(800), top)).toBe(rest);
});
