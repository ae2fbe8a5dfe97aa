/*
 * Checks estimate and label together, from no places up to counts whose sizes are shown in
 * gigabytes.
 */
import { expect, test } from 'vitest';
import { estimateLabel, estimateOf } from './size_estimate';

test.each([
  [0, false, '20MB - 20MB'],
  [5, false, '32.5MB - 42.5MB'],
  [5, true, '47.5MB - 62.5MB'],
  [300, false, '770MB - 1.3GB'],
  [50_000, false, '122GB - 220GB'],
])('%i places, with videos: %s', (count, hasVideos, label) =>
  expect(estimateLabel(estimateOf(count), hasVideos)).toBe(label),
);
