/*
 * Builds a small map as an SVG fragment. routeMap turns places, given as fractions, into points,
 * has wayThrough join them if they are the built-in loop, and then stacks land, lake, route and
 * pins inside a clip. The land follows the full area, while pins and route follow the part named
 * by within.
 */
import { box, disc, fill, type Spot as Point, stroke } from '../canvas';
import { type Area, blue, panel, words } from './parts';

type Place = [name: string, across: number, down: number];

/** The great loop through Qinghai and Gansu, as it lies on the map. */
const loop: Place[] = [
  ['西宁', 0.86, 0.78],
  ['青海湖', 0.66, 0.74],
  ['茶卡', 0.48, 0.82],
  ['大柴旦', 0.18, 0.6],
  ['敦煌', 0.16, 0.2],
  ['嘉峪关', 0.52, 0.24],
  ['张掖', 0.76, 0.42],
];

/** A soft closed way through all places. */
function wayThrough(points: Point[]): string {
  // Wraps at both ends: -1 gives the last point and an index equal to the length gives the first,
  // so the way closes by itself.
  const at = (i: number) => points.at(i % points.length) as Point;
  // Moves a point along the line between its neighbours. Using 0.17 on leaving and -0.17 on
  // arriving puts both handles on one line, so the way has no corner at a place. On the whole map
  // the first handle of 西宁 is x 206.4 + (158.4 - 182.4) * 0.17, rounded to 202.
  const pull = ([x, y]: Point, [beforeX, beforeY]: Point, [afterX, afterY]: Point, by: number) =>
    `${Math.round(x + (afterX - beforeX) * by)} ${Math.round(y + (afterY - beforeY) * by)}`;
  const bends = points.map(
    (point, i) =>
      `C${pull(point, at(i - 1), at(i + 1), 0.17)} ${pull(at(i + 1), point, at(i + 2), -0.17)} ${at(i + 1)
        .map(Math.round)
        .join(' ')}`,
  );
  return `M${at(0).map(Math.round).join(' ')}${bends.join('')}`;
}

const drawnLand = ([x, y, w, h]: Area) => [
  box(x, y, w, h, '#f1f0e6'),
  fill(`M${x} ${y + h * 0.46}q${w * 0.3} ${-h * 0.2} ${w * 0.55} 0t${w * 0.45} ${-h * 0.1}V${y + h}H${x}z`, '#e0ebd3'),
  stroke(
    `M${x} ${y + h * 0.1}L${x + w} ${y + h * 0.5}M${x + w * 0.3} ${y}L${x + w * 0.42} ${y + h}M${x} ${y + h * 0.92}L${x + w} ${y + h * 0.62}`,
    '#fff',
    2.5,
  ),
];

/** Mountains as seen from above: noise under a light from the north-west. */
const seenLand = ([x, y, w, h]: Area) => [
  '<filter id="relief" x="0" y="0" width="1" height="1"><feTurbulence type="fractalNoise" baseFrequency=".02" numOctaves="6" seed="8"/><feDiffuseLighting surfaceScale="14" lighting-color="#dcc9a0"><feDistantLight azimuth="225" elevation="50"/></feDiffuseLighting></filter>',
  '<linearGradient id="green" x2=".4" y2="1"><stop offset=".3" stop-color="#4d7a3c" stop-opacity="0"/><stop offset=".9" stop-color="#3d6b38" stop-opacity=".55"/></linearGradient>',
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" filter="url(#relief)"/>`,
  box(x, y, w, h, 'url(#green)'),
];

interface Options {
  /** Pins with these names in place of the loop. */
  places?: Place[];
  /** The part of the map that they keep to. */
  within?: Area;
  hasNames?: boolean;
  isSatellite?: boolean;
}

export function routeMap(area: Area, options: Options = {}): string {
  const { places = loop, within = area, hasNames = true, isSatellite = false } = options;
  const [x, y, w, h] = area;
  const [left, top, width, height] = within;
  const spots = places.map(([, across, down]): Point => [left + across * width, top + down * height]);
  // Compares the list itself, not its contents: a copy of loop would get no route, and so no
  // numbers in its pins.
  const way = places === loop ? wayThrough(spots) : '';
  const lake = `<ellipse cx="${left + width * 0.7}" cy="${top + height * 0.64}" rx="${w * 0.08}" ry="${w * 0.045}" fill="${isSatellite ? '#1d5a86' : '#a9d3f5'}"/>`;
  const pins = places.map(([name], i) => {
    const [px, py] = spots[i] as Point;
    if (!hasNames) return disc(px, py, 4, '#fff') + disc(px, py, 3, blue);
    // Allows 9 units a letter and 4 at each end, so a name of two letters gets a panel 26 wide.
    const half = name.length * 4.5 + 4;
    return [
      panel([px - half, py - 22, half * 2, 13], '#fff', 4),
      words(name, px, py - 15.5, { size: 8.5, bold: true, at: 'middle' }),
      disc(px, py, 6.5, '#fff'),
      disc(px, py, 5.5, blue),
      way && words(String(i + 1), px, py, { size: 7, color: '#fff', bold: true, at: 'middle' }),
    ].join('');
  });
  // The clip id is made from y alone, so two maps in one picture need different upper edges. Maps
  // narrower than the page get round corners.
  return [
    `<clipPath id="map${y}">${box(x, y, w, h, '#000', 1, w < 240 ? 8 : 0)}</clipPath><g clip-path="url(#map${y})">`,
    ...(isSatellite ? seenLand(area) : drawnLand(area)),
    lake,
    way && stroke(way, '#fff', 6) + stroke(way, isSatellite ? '#ffb52e' : blue, 3.5),
    ...pins,
    '</g>',
  ].join('');
}
