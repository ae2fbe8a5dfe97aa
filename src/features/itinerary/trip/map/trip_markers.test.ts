/*
 * Checks the markers and lines of small trips that are built from names and longitudes. Trips go
 * through the real model and map data builder, so these tests also depend on how days are joined
 * and labelled there. Markers are compared as ordered lists, because later ones lie above earlier
 * ones.
 */
import { expect, test } from 'vitest';
import { boundsOf } from '../../../../widgets/map/bounds';
import { buildItineraryMapData } from '../data/trip_map';
import { TripDetail } from '../data/trip_models';
import { type MapChoice, tripLines, tripMarkers } from './trip_markers';

globalThis.innerWidth = 375;
/** Each day is a list of stops with a name and a longitude. A name with "景" is a sight. */
const mapOf = (...days: [name: string, lng: number][][]) =>
  buildItineraryMapData(
    TripDetail.fromJson({
      dayList: days.map((stops, i) => ({
        cnName: `第${i + 1}天`,
        dayPoiList: stops.map(([cnName, lng]) => ({ cnName, lat: 30, lng, type: cnName.includes('景') ? 1 : 3 })),
      })),
    } as never),
  );
const look = { loopColor: '#f00', mostNumbered: 80 };
const choice = (change: Partial<MapChoice>): MapChoice => ({
  index: 0,
  showsSights: false,
  hidesNames: false,
  ...change,
});
/** What each marker shows: its number ("●" for a plain circle) and its name. */
const drawn = (data: ReturnType<typeof mapOf>, change: Partial<MapChoice>, most = 80) =>
  tripMarkers(data, choice(change), { ...look, mostNumbered: most }).map(({ iconAsset = '', title }) => {
    // The icon is a percent-encoded SVG, so this looks for the text between an encoded ">" and
    // "</text". Icons without such text fall back to the circle.
    const [, label = '●'] = /%3E([^%]*(?:%[\dA-F]{2})*[^%]*)%3C%2Ftext/.exec(iconAsset) ?? [];
    return `${decodeURIComponent(label)} ${title}`;
  });

test('a day numbers its stops; where it begins and ends lies above the others and keeps its name', () => {
  const day = mapOf([
    ['甲', 1],
    ['乙', 2],
    ['丙', 3],
    ['丁', 4],
  ]);
  // The middle stops come in reverse, then the last stop, then the first, which ends up on top.
  expect(drawn(day, {})).toEqual(['3 丙', '2 乙', '终 丁', '起 甲']);
  expect(drawn(day, { hidesNames: true })).toEqual(['3 ', '2 ', '终 ', '起 ']);
  // Four stops exceed the limit of 3, so all lose their labels, but the order stays.
  expect(drawn(day, {}, 3)).toEqual(['● 丙', '● 乙', '● 丁', '● 甲']);
});

test.each([
  ['one stop', [['甲', 1]], ['起 甲']],
  [
    'a round trip',
    [
      ['甲', 1],
      ['乙', 2],
      ['甲', 1],
    ],
    ['2 乙', '起/终 甲', '起/终 甲'],
  ],
  ['no stop', [], []],
] as [string, [string, number][], string[]][])('a day of %s', (_, stops, marks) => {
  expect(drawn(mapOf(stops), {})).toEqual(marks);
});

test('the overview marks where each day ends, and shows sights only if the user wants them', () => {
  const trip = mapOf(
    [
      ['甲', 1],
      ['景', 2],
    ],
    [
      ['乙', 3],
      ['宿', 4],
    ],
    [
      ['景二', 5],
      ['宿', 4],
    ],
  );
  // Days 2 and 3 end at longitude 4, so they share one marker with a line for each day.
  expect(drawn(trip, { index: -1 })).toEqual(['● D2 第2天\nD3 第3天', '● D1 第1天']);
  expect(drawn(trip, { index: -1, showsSights: true })).toEqual([
    '● 景',
    '● 景二',
    '● D2 第2天\nD3 第3天',
    '● D1 第1天',
  ]);
  expect(tripMarkers(trip, choice({ index: -1 }), look)[0]?.shortTitle).toBe('D2 D3');
});

test('days of one stop each are joined by a straight line', () => {
  const trip = mapOf([['甲', 1]], [['乙', 2]]);
  const [line, ...others] = tripLines(trip, -1);
  expect(others).toEqual([]);
  expect(line).toMatchObject({ color: '#3c90ff', points: [{ longitude: 1 }, { longitude: 2 }] });
  // A single stop has no second point to draw a line to.
  expect(tripLines(trip, 0)).toEqual([]);
  expect(boundsOf(trip.overviewPoints, [])).toEqual({
    northeast: { latitude: 30, longitude: 2 },
    southwest: { latitude: 30, longitude: 1 },
  });
  // Without points there are no bounds, and the map then skips fitting.
  expect(boundsOf([], [])).toBeUndefined();
});
