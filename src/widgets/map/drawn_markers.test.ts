import { expect, test } from 'vitest';
import { type AppMapMarker, mapIcons } from './app_map';
import { drawnMarker, tappedMarker } from './drawn_markers';

const marker = (change: Partial<AppMapMarker>): AppMapMarker => ({
  id: '',
  position: { latitude: 64, longitude: -20 },
  anchorX: 0.5,
  anchorY: 1,
  ...change,
});
const bytes = new Uint8Array([1]);

test.each([
  [{}, { icon: mapIcons.circle, zIndex: 100 }],
  [{ iconAsset: '' }, { icon: mapIcons.circle }],
  [
    { iconAsset: 'a', iconBytes: bytes, zIndex: 10.5 },
    { icon: bytes, zIndex: 11 },
  ],
])('marker %j', (given, drawn) => {
  expect(drawnMarker(marker(given))).toMatchObject({ anchorY: 1, scaleX: 1, ...drawn });
});

test('a label brings its own anchor, so that the icon keeps its place', () => {
  const label = { bytes, anchorX: 0.4, anchorY: 0.9 };
  expect(drawnMarker(marker({ iconAsset: 'a' }), label)).toMatchObject({ icon: bytes, anchorX: 0.4, anchorY: 0.9 });
});

test('a tap finds the later marker of an id; without an id place and title decide', () => {
  const elsewhere = marker({ title: 'B', position: { latitude: 1, longitude: 1 } });
  const [a, b] = [marker({ title: 'A' }), marker({ title: 'B' })];
  const [first, second] = [marker({ id: 'x' }), marker({ id: 'x' })];
  const markers = [elsewhere, a, b, first, second];
  expect(tappedMarker(drawnMarker(first), markers)).toBe(second);
  expect(tappedMarker(drawnMarker(marker({ title: 'B' })), markers)).toBe(b);
  expect(tappedMarker(drawnMarker(marker({ title: 'gone' })), markers)).toBe(a);
  expect(tappedMarker(drawnMarker(marker({ id: 'gone' })), [elsewhere])).toBeUndefined();
});
