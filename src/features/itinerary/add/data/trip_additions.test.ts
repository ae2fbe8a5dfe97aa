import { beforeEach, describe, expect, test, vi } from 'vitest';
import { answer } from '../../../../testing/answers';
import { freshDevice } from '../../../../testing/device';
import { DestinationPoiDetail } from '../../../poi/data/poi_models';
import { PoiDirectionInfo, TripDayItem, TripDetail, type TripPoiItem } from '../../trip/data/trip_models';
import { fromDestinationDetail, stopOf } from './poi_add_payload';
import { tripWithDay, tripWithPlace, withDay, withPlace } from './trip_additions';

/** A stop. Without a longitude it has no position. */
const stop = (cnName: string, lng?: number, way: Partial<TripPoiItem> = {}) => ({
  cnName,
  ...(lng && { lat: 30, lng }),
  ...way,
});
const day = (...dayPoiList: object[]) => TripDayItem.fromJson({ dayDate: '2024-01-01', dayPoiList } as never);
const tripOf = (...dayList: TripDayItem[]): TripDetail => ({
  ...TripDetail.fromJson({ tripUid: 'T', name: '环湖', startDate: '2024-02-28' }),
  dayList,
});
const way = PoiDirectionInfo.fromJson({
  distance: 10,
  duration: 20,
  path: [
    [1, 2],
    [3, 4],
  ],
});
const api = { getPoiDirectionInfo: vi.fn(async () => answer(way)) };
beforeEach(async () => {
  api.getPoiDirectionInfo.mockClear();
  await freshDevice();
});
/** "甲 1:20" means: from 甲 by car (mode 1) in 20 minutes. "?" is an unknown time, "-" a missing path. */
const ways = (trip: TripDetail, index = 0) =>
  trip.dayList[index]?.dayPoiList.map(
    ({ cnName, travelMode, duration, path }) => `${cnName} ${travelMode}:${duration ?? '?'}${path.length ? '' : '-'}`,
  );

describe('a place', () => {
  const place = { cnName: '新', lat: 30, lng: 109 };

  test.each([
    ['by the way of the stop before', [stop('甲', 101, { travelMode: 3 }), stop('乙', 102)], '乙 3:20', 1],
    ['by car where nobody says otherwise', [stop('乙', 102, { duration: 99, travelInfoEdited: true })], '乙 1:20', 1],
    ['without a way from where nobody knows', [stop('乙')], '乙 1:?-', 0],
    ['after a flight that keeps its time', [stop('乙', 102, { travelMode: 5, duration: 90 })], '乙 5:90-', 0],
  ] as const)('is reached %s', async (_, stops, last, calls) => {
    const trip = await withPlace(api, tripOf(day(...stops)), 0, place);
    expect(ways(trip)?.slice(-2)).toEqual([last, '新 1:?-']);
    expect(api.getPoiDirectionInfo).toHaveBeenCalledTimes(calls);
  });

  test('is saved without the way that did not come; days begin at some time, and nothing else changes', async () => {
    api.getPoiDirectionInfo.mockRejectedValueOnce(new Error('offline'));
    const before = tripOf(day(stop('甲', 101)), { ...day(stop('乙', 102)), startTime: ' ', dayDistance: 7 });
    const trip = await withPlace(api, before, 0, place);
    expect(ways(trip)).toEqual(['甲 1:?-', '新 1:?-']);
    expect(trip.dayList[1]).toMatchObject({ startTime: '09:00', dayDistance: 7, dayDate: '2024-01-01' });
    expect(trip.dayList[1]?.dayPoiList[0]?.useTime).toBe(0);
    expect(trip).toMatchObject({ startDate: '2024-02-28', endDate: undefined, author: undefined });
  });

  test('of the operator comes with its first picture, but not with one that lies on this phone', () => {
    const poi = { poiUid: 'p', cnName: '塔', type: 1, hotelStar: '4', countryCnName: ' 冰岛 ', poiParkList: [{}] };
    const payloadOf = (json: object) =>
      fromDestinationDetail(DestinationPoiDetail.fromJson({ ...poi, ...json } as never));
    expect(stopOf(payloadOf({ bookingInfo: { imageList: ['https://a/1.jpg'] } }))).toMatchObject({
      coverImage: 'https://a/1.jpg',
      hotelStar: 4,
      hasParking: true,
      type: 1,
    });
    expect(stopOf(payloadOf({ imageList: ['/data/1.jpg'] })).coverImage).toBeUndefined();
    expect(tripWithPlace(payloadOf({ cityCnName: '维克' }))).toMatchObject({
      name: '我的旅行路书',
      place: '冰岛',
      dayList: [{ cnName: '维克', dayPoiList: [{ cnName: '塔' }] }],
    });
  });
});

describe('the copy of a day', () => {
  const trip = tripOf(day(stop('一', 1)), day(stop('二', 2)), day(stop('三', 3)));
  const titles = ({ dayList }: TripDetail) => dayList.map(each => each.dayPoiList[0]?.cnName).join('');
  const copy = day(stop('新', 9));

  test.each([
    ['instead', 0, '新二三'],
    ['instead', 7, '一二新'],
    ['after', 0, '一新二三'],
    ['after', 2, '一二三新'],
    ['after', 7, '一二三新'],
  ] as const)('put "%s" day %i gives %s', async (place, index, expected) => {
    expect(titles(await withDay(api, trip, index, copy, place))).toBe(expected);
    expect(titles(await withDay(api, tripOf(), index, copy, place))).toBe('新');
  });

  test('gives all days new dates', async () => {
    const changed = await withDay(api, trip, 0, copy, 'instead');
    expect(changed).toMatchObject({ startDate: '2024-02-28', endDate: '2024-03-01', dayNumber: 3 });
    expect(changed.dayList.map(each => `${each.dayDate} ${each.dayWeek}`)).toEqual([
      '2024-02-28 周三',
      '2024-02-29 周四',
      '2024-03-01 周五',
    ]);
  });

  test('gets new ways, but typed times stay; the way after the last stop does not count', async () => {
    const source = day(
      stop('甲', 101, { distance: 99, duration: 99 }),
      stop('乙', 102, { distance: 1, duration: 5, travelInfoEdited: true, travelMode: 3 }),
      stop('丙', 103, { travelMode: 7, duration: 60 }),
      stop('丁', 104, { travelMode: 2 }),
      stop('戊', 105, { distance: 50, duration: 40, travelInfoEdited: true }),
      stop('己'),
    );
    const changed = await withDay(api, tripOf(), 0, source, 'after');
    expect(ways(changed)).toEqual(['甲 1:20', '乙 3:5', '丙 7:60-', '丁 2:20', '戊 1:40-', '己 undefined:0-']);
    expect(changed.dayList[0]).toMatchObject({ dayDistance: 11, dayDuration: 25 });
    api.getPoiDirectionInfo.mockRejectedValueOnce(new Error('offline'));
    await expect(withDay(api, tripOf(), 0, source, 'after')).rejects.toThrow('offline');
  });

  test('may be the first day of a new trip, which begins today', () => {
    expect(tripWithDay(copy)).toMatchObject({
      name: '我的旅游路书',
      dayNumber: 1,
      dayList: [{ dayDate: '2024-01-01', startTime: '09:00' }],
    });
  });
});
