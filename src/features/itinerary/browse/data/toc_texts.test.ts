/*
 * Checks the plain text of a trip's table of contents and how brackets are cut from the names of
 * stops.
 */
import { expect, test } from 'vitest';
import { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import { tocName, tocText } from './toc_texts';

const stops = (...names: string[]) => names.map(cnName => ({ cnName }));

test('the contents are copied with what is known of each day', () => {
  const days = [
    {
      cnName: '昆明',
      dayDate: '2024-05-01',
      dayDistance: 12.4,
      dayDuration: 95,
      dayPoiList: stops('滇池（海埂大坝）', '（自由活动）', '翠湖(公园)'),
    },
    { dayDate: '2024-05-02', dayWeek: '周四', dayDistance: 3 },
    { cnName: '大理', dayPoiList: stops('古城') },
  ];
  const trip = TripDetail.fromJson({ name: '昆明两日', type: 3, dayList: days });
  // The weekday of the first day follows from its date. The second day's distance is dropped
  // because it has no duration, and its empty list of stops leaves an extra blank line.
  expect(tocText(trip)).toBe(
    '昆明两日\n\nD1 昆明\n05.01 周三 | 12km/1小时35分钟\n滇池 | 翠湖\n\nD2 暂无标题\n05.02 周四\n\n\nD3 大理\n古城',
  );
  expect(tocText({ ...trip, type: 1 })).toContain('D1 昆明\n周三 | 12km');
});

// Brackets of the same kind are tried first, so the second name loses everything up to the far
// bracket. Nested brackets end at the first fitting one, and a pair across two lines is not
// matched.
test.each([
  ['寺（东)', '寺'],
  ['寺（东)和(西）塔', '寺塔'],
  ['湖(北（岸)）', '湖）'],
  ['桥（上\n下）', '桥（上\n下）'],
  ['寺（', '寺（'],
])('%j is listed as %j', (cnName, listed) => {
  expect(tocName(TripPoiItem.fromJson({ cnName }))).toBe(listed);
});
