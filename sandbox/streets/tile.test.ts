/*
 * Checks tiles by their bytes and a route by its shape. A route's inner turns must lie on street
 * crossings computed here from the same town.
 */
import { expect, test } from 'vitest';
import { distanceOf, placeOf } from '../world/geometry';
import { legBetween } from '../world/roads';
import { tileAt } from './tile';
import { spotOnStreet, townAt } from './towns';

test('draws a tile anywhere and at every zoom, the same again when asked again', () => {
  for (const path of ['/tiles/8/199/107', '/tiles/15/25507/13821', '/tiles/19/229000/138000', '/tiles/10/0/0']) {
    // In a WebP file, bytes 8 to 11 spell the format's name.
    const tile = tileAt(path);
    expect([tile?.type, tile?.bytes.subarray(8, 12).toString()]).toEqual(['image/webp', 'WEBP']);
    // `toBe` compares identity, so the second call must return the very same buffer from the
    // cache.
    expect(tileAt(path)?.bytes).toBe(tile?.bytes);
  }
});

test('a way through a town keeps to its streets', () => {
  const [from, to] = [
    { lng: 100.235, lat: 26.872 },
    { lng: 100.228, lat: 26.879 },
  ];
  const town = townAt(from);
  if (!town) throw new Error('no town');
  // Lists 60 by 60 crossings, -30 to 29 each way: i = 61 gives column -29, row -29.
  const corners = Array.from({ length: 3600 }, (_, i) => spotOnStreet(town, (i % 60) - 30, Math.floor(i / 60) - 30));
  const { path, distance } = legBetween(from, to, 3);
  // At each end, `streetWay` puts the place and a spot beside it, which need not be crossings.
  const turns = path.slice(2, -2);
  expect(turns.length).toBeGreaterThan(2);
  for (const turn of turns)
    expect(Math.min(...corners.map(corner => distanceOf(placeOf(corner), placeOf(turn))))).toBeLessThan(0.001);
  expect(distance).toBeLessThan(distanceOf(from, to) * 2);
});
