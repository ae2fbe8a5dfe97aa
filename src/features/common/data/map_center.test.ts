import { expect, test } from 'vitest';
import { offsetCenter } from './map_center';

test('the centre lies south of the place by the given pixels', () => {
  const { latitude, longitude } = offsetCenter({ latitude: 0, longitude: 116 }, 256);
  expect(longitude).toBe(116);
  expect(latitude).toBeCloseTo(-360 / 2 ** 15, 6);
  expect(offsetCenter({ latitude: 64, longitude: 0 }, 0).latitude).toBeCloseTo(64, 9);
});

test('beyond the map it stays at its edge', () => {
  expect(offsetCenter({ latitude: 89, longitude: 0 }, 0).latitude).toBeCloseTo(85, 9);
  expect(offsetCenter({ latitude: -90, longitude: 0 }, 200).latitude).toBe(-85);
});
