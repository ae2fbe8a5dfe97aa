/*
 * Feeds the anchors from calloutAnchors into calloutLayout and checks the resulting geometry, so
 * both are tested as one path without drawing.
 */
import { expect, test } from 'vitest';
import { calloutAnchors, calloutLayout } from './chat_callout';

const layout = (lng: number, lat: number, text: string) =>
  calloutLayout({ destName: '', destClientCount: 0, text, isSelected: false, ...calloutAnchors({ lat, lng }) });

// At longitude 175 the anchor is 2/3, so the point lies 200 across the bubble and the pin, 140
// wide, starts at 130. A chat line adds 60 to the height.
test.each([
  ['with a line', layout(10, 50, '你好'), { left: 0, pinLeft: 80, width: 300, height: 269, anchorX: 0.5 }],
  ['without one', layout(10, 50, ''), { height: 209, anchorY: (69 + 0.2 * 140) / 209 }],
  ['near the right edge of the map', layout(175, 50, ''), { left: 0, pinLeft: 130, width: 300, anchorX: 2 / 3 }],
  ['near the left edge', layout(-175, 50, ''), { left: 0, pinLeft: 30, width: 300, anchorX: 1 / 3 }],
  ['near the north pole', layout(10, 86, ''), { anchorY: 1 }],
  ['near the south pole', layout(10, -86, ''), { anchorY: 69 / 209 }],
])('callout %s', (_, drawn, expected) => {
  // Only the named values are compared, and loosely, as the anchors are fractions.
  for (const [name, value] of Object.entries(expected)) expect(drawn).toHaveProperty(name, expect.closeTo(value, 6));
});
