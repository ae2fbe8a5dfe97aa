/*
 * Checks how server data becomes trips and how trips are labelled and sorted, with plain values
 * and no mocks. Where a value has an unexpected form, the expected result is a fallback or the
 * text as it came, not an error.
 */
import { expect, test } from 'vitest';
import { parseJson } from '../../../utils/json';
import { LikedTripItem } from './liked_trip_models';
import {
  dateLabel,
  ItineraryItem,
  type MyTripItem,
  type MyTripSource,
  type MyTripType,
  myTripItem,
  RoadbookItem,
  sortTrips,
  timeLabel,
  typeLabel,
} from './my_trip_models';

const trip = (fields: Partial<MyTripItem>) =>
  myTripItem({ tripType: 'itinerary', source: 'remote', name: '', dayNumber: 1, type: 3, ...fields });

test('ids keep their digits; numbers and flags count only as such', () => {
  // The uid is beyond the whole numbers that a JavaScript number holds exactly, so JSON.parse
  // would change its last digits. The other values are near misses: a quoted 3 is no count and
  // gives 0, 7.9 is cut to 7, and neither 1 nor "true" is a flag.
  const json = parseJson(`{"tripUid":1798234567890123456,"name":12,"dayNumber":"3","type":2.0,"likeCount":7.9,
    "isCollaborativeTrip":1,"pv":null,"collaborationsListVos":[{"avatar":"a.jpg","status":true},"x",{"status":"true"}]}`);
  // The entry "x" is dropped from the collaborators, being no object. toEqual ignores undefined
  // fields, so pv may be missing or undefined.
  expect(ItineraryItem.fromJson(json as never)).toEqual({
    tripUid: '1798234567890123456',
    name: '12',
    dayNumber: 0,
    type: 2,
    likeCount: 7,
    isCollaborativeTrip: false,
    collaborators: [{ avatar: 'a.jpg', status: true }, { status: false }],
  });
  expect(RoadbookItem.fromJson({})).toEqual({ name: '', dayNumber: 0, type: 0 });
  expect(LikedTripItem.fromJson({ avgMileage: 12.7, recommendInfo: [] })).toEqual({
    name: '',
    dayNumber: 0,
    avgMileage: 12,
  });
});

// Only a numeric month and day are rewritten, and Number drops their zeros. "2024-03" has no day
// and stays whole.
test.each([
  ['2024-03-05', '3月5日'],
  ['2024-03', '2024-03'],
  ['2024-ab-05', '2024-ab-05'],
  ['', ''],
  [undefined, ''],
])('a trip that starts at %s shows "%s"', (startDate, label) => {
  expect(dateLabel(trip({ startDate }))).toBe(label);
});

// One day has no night, so that part is left out. A download shows no start even if it has one.
test.each([
  ['remote', 5, '2024-03-08', '5天4晚 | 3月8日出发'],
  ['remote', 1, undefined, '1天 | 出发'],
  ['offlineCache', 5, '2024-03-08', '5天4晚'],
] as const)('of a %s trip of %i days from %s the card says "%s"', (source, dayNumber, startDate, label) => {
  expect(timeLabel(trip({ source, dayNumber, startDate }))).toBe(label);
});

// Types count from 1, so type 1 is the first label. Types 0 and 4 of a trip fall outside its three
// labels, and a shared trip ignores its type.
test.each<[MyTripType, number, boolean, string]>([
  ['itinerary', 1, false, '专业路书'],
  ['itinerary', 3, false, '自定义路书'],
  ['itinerary', 4, false, '未知类型'],
  ['itinerary', 2, true, '协作路书'],
  ['roadbook', 5, false, '自由行路书'],
  ['roadbook', 0, false, '未知类型'],
  ['roadbook', 6, false, '未知类型'],
])('%s of type %i, shared: %s, is called %s', (tripType, type, isCollaborativeTrip, label) => {
  expect(typeLabel(trip({ tripType, type, isCollaborativeTrip }))).toBe(label);
});

test('the latest downloads come first, then the latest starts, then what has no date', () => {
  const entry = (name: string, source: MyTripSource, offlineUpdatedAtMs: number, startDate?: string) =>
    trip({ name, source, offlineUpdatedAtMs, startDate });
  // Given out of order on purpose. The older download starts in 2030 and still comes second,
  // because the download time (200 before 100) is compared before the start. A missing date counts
  // as 0 and goes last.
  const sorted = sortTrips([
    entry('undated', 'remote', 0),
    entry('spring', 'remote', 0, '2025-03-01'),
    entry('older download', 'offlineCache', 100, '2030-01-01'),
    entry('autumn', 'remote', 0, '2025-10-01'),
    entry('download', 'offlineCache', 200),
  ]);
  expect(sorted.map(({ name }) => name)).toEqual(['download', 'older download', 'autumn', 'spring', 'undated']);
});
