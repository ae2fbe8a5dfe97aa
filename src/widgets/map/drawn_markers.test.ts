/*
 * Covers the way from a page's marker to the drawn one and back: defaults and labels, the hiding
 * of repeated names, and the search for the page's marker after a tap.
 */
import { expect, test } from 'vitest';
import { type AppMapMarker, mapIcons } from './app_map';
import { drawnMarker, drawnMarkers, tappedMarker } from './drawn_markers';

const marker = (change: Partial<AppMapMarker>): AppMapMarker => ({
  id: '',
  position: { latitude: 64, longitude: -20 },
  anchorX: 0.5,
  anchorY: 1,
  ...change,
});

// Each case lists only the fields it is about, since toMatchObject ignores the others. A title
// without an icon gets the circle and no label, while a short title adds a second, smaller choice.
test.each<[Partial<AppMapMarker>, object]>([
  [{}, { icon: mapIcons.circle, zIndex: 100, scaleX: 1, labels: [] }],
  [{ title: 'A' }, { icon: mapIcons.circle, title: 'A', labels: [] }],
  [
    { title: '', iconAsset: 'a', zIndex: 10.5 },
    { icon: 'a', zIndex: 11, labels: [] },
  ],
  [{ title: 'A', iconAsset: 'a' }, { labels: [{ text: 'A', isPointed: false }] }],
  [
    { title: 'A', iconAsset: '' },
    { icon: '', labels: [{ text: 'A', isPointed: true }] },
  ],
  [{ title: 'D1 甲', shortTitle: 'D1', iconAsset: 'a' }, { labels: [{ text: 'D1 甲' }, { text: 'D1' }] }],
])('marker %j', (given, drawn) => {
  expect(drawnMarker(marker(given))).toMatchObject(drawn);
});

test('of two markers with the same name and place, only the upper one shows the name', () => {
  const hotel = { title: '甲', iconAsset: 'a' };
  const elsewhere = { ...hotel, position: { latitude: 1, longitude: 1 } };
  const named = (...markers: Partial<AppMapMarker>[]) =>
    drawnMarkers(markers.map(marker)).map(({ labels }) => labels.length);
  // With equal zIndex the later marker counts as the upper one, so the first loses its label. The
  // one elsewhere has its own key and keeps it.
  expect(named(hotel, elsewhere, hotel)).toEqual([0, 1, 1]);
  // A higher zIndex beats the later position in the list.
  expect(named({ ...hotel, zIndex: 200 }, hotel)).toEqual([1, 0]);
});

test('a tap finds the later marker of an id; without an id place and title decide', () => {
  const elsewhere = marker({ title: 'B', position: { latitude: 1, longitude: 1 } });
  const [a, b] = [marker({ title: 'A' }), marker({ title: 'B' })];
  const [first, second] = [marker({ id: 'x' }), marker({ id: 'x' })];
  const markers = [elsewhere, a, b, first, second];
  // Both share an id and a place, so only the search from the end tells them apart.
  expect(tappedMarker(drawnMarker(first), markers)).toBe(second);
  // The first marker is also called B but lies elsewhere: place is compared before title.
  expect(tappedMarker(drawnMarker(marker({ title: 'B' })), markers)).toBe(b);
  // No title fits, so the first marker at that place is taken.
  expect(tappedMarker(drawnMarker(marker({ title: 'gone' })), markers)).toBe(a);
  expect(tappedMarker(drawnMarker(marker({ id: 'gone' })), [elsewhere])).toBeUndefined();
});
