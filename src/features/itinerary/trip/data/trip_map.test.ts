/*
 * Checks the map data made from a trip and the lines drawn from it. Small lists of stops go
 * through the real trip reader and `buildItineraryMapData`, and the results are reduced to names
 * or longitudes for comparison.
 */
import { expect, test } from 'vitest';
import { buildDayRouteSegments, buildItineraryMapData, buildOverviewRouteSegments, hasAnyRoute } from './trip_map';
import { TripDetail } from './trip_models';

type Stop = [name: string, lng: number, more?: object];
/**
 * The second day's title is blank, which brings out the fallback title. Type 3 is not a sight, so
 * only stops that override it get a highlighted copy.
 */
const mapOf = (...days: Stop[][]) =>
  buildItineraryMapData(
    TripDetail.fromJson({
      dayList: days.map((stops, i) => ({
        cnName: i === 1 ? ' ' : `第${i + 1}天`,
        dayPoiList: stops.map(([cnName, lng, more]) => ({ cnName, lat: 30, lng, type: 3, ...more })),
      })),
    } as never),
  );
const names = (points: readonly { name: string; isDayLabel: boolean; isHighlight: boolean }[]) =>
  points.map(({ name, isDayLabel, isHighlight }) => `${isHighlight ? '*' : ''}${isDayLabel ? '#' : ''}${name}`);

test('the overview labels where the trip begins and each later day ends; nights at one place share a label', () => {
  const map = mapOf(
    [
      ['甲（东）', 100, { type: 1 }],
      ['乙(老城)店', 101],
    ],
    [
      ['丙', 102],
      ['宿', 103],
    ],
    [
      ['无', 0, { lat: 0 }],
      ['丁', 104],
      ['宿', 103],
    ],
  );
  // Day three ends where day two did, so its label joins the existing point, which therefore
  // stands before 丁. The stop at 0, 0 is dropped first.
  expect(names(map.overviewPoints)).toEqual(['*甲', '#D1 第1天', '乙店', '丙', '#D2 暂无标题\nD3 第3天', '丁']);
  expect(names(map.dayPoints[2] ?? [])).toEqual(['丁', '宿']);
  expect([hasAnyRoute(map), hasAnyRoute(mapOf([['错', 200]]))]).toEqual([true, false]);
});

test('ways follow their course, else go straight; what is no line is left out', () => {
  const path = [
    [100, 30],
    [0, 0],
    [100.5, 31],
    [100.5, 31],
    [101, 30],
  ];
  const map = mapOf(
    [
      ['甲', 100, { path }],
      [
        '乙',
        101,
        {
          path: [
            [1, 1],
            [1, 1],
          ],
        },
      ],
      ['丙', 102],
      ['丙', 102],
      [
        '丁',
        103,
        {
          path: [
            [1, 95],
            [2, 96],
          ],
        },
      ],
    ],
    [['独', 100]],
  );
  const ways = buildDayRouteSegments(map.dayPoints[0] ?? []);
  // Colours follow the stop's index, even when a way is left out. The two equal 丙 give no line at
  // index 2, so the last way has the fourth colour. The path of 丁 has impossible latitudes and
  // disappears.
  expect(ways.map(way => [way.color, way.points.map(point => point.lng)])).toEqual([
    ['#7fd38c', [100, 100.5, 101]],
    ['#5f84f4', [101, 102]],
    ['#f78077', [102, 103]],
  ]);
  // The ways are joined before repetitions are removed, so shared ends such as 101 appear once.
  // The day with one stop gives no line.
  expect(buildOverviewRouteSegments(map).map(way => way.points.map(point => point.lng))).toEqual([
    [100, 100.5, 101, 102, 103],
  ]);
});
