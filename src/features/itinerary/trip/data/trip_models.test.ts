/*
 * Checks how trip records are read from loosely typed server JSON, written back and shown as text.
 * The first table feeds single odd values to the readers. A larger trip then goes through the two
 * ways of writing it, the device copy and the save payload, which keep different fields. The
 * remaining tests cover the weather and the line of text under a stop.
 */
import { expect, test } from 'vitest';
import { type JsonObject, parseJson, writeJson } from '../../../../utils/json';
import type { Shape } from '../../../../utils/record';
import { buildTripSavePayload, tripDetailToJson, tripFromOwnJson } from './trip_json';
import {
  displaySketch,
  emptyTrip,
  hasData,
  PoiDirectionInfo,
  TripDayItem,
  TripDayWeather,
  TripDetail,
  TripPoiItem,
  tempText,
} from './trip_models';

type Case = [json: JsonObject, shape: Pick<Shape<object>, 'fromJson'>, record: object];

// Whole numbers are read strictly from text but loosely from numbers: "3.9" gives 0 or undefined,
// 3.9 gives 3. For fields with several keys, null moves on to the next key, while false and an
// empty list count as answers and stay. Unusable list entries are dropped one by one, so a bad
// point does not lose the whole path.
test.each<Case>([
  [{ type: '3', pv: 'abc', dayNumber: '3.9' }, TripDetail, { type: 3, pv: undefined, dayNumber: 0 }],
  [{ type: 3.9, likeCount: true, avgMileage: '' }, TripDetail, { type: 3, likeCount: 0, avgMileage: undefined }],
  [{ diy: 'true', isLike: 'TRUE', inChina: 0 }, TripDetail, { diy: false, isLike: true, inChina: false }],
  [{ isCollaborator: null, isCollaborativeTrip: '1' }, TripDetail, { isCollaborator: true, inChina: undefined }],
  [{ isCollaborator: false, isCollaborativeTrip: true }, TripDetail, { isCollaborator: false }],
  [{ collaborationsList: [], collaborationsListVos: [{ status: true }] }, TripDetail, { collaborationsList: [] }],
  [{ goodsInfo: '7', recommendInfo: [] }, TripDetail, { goodsInfo: { destUid: '' }, recommendInfo: undefined }],

  [{ tipList: [], tips: ['早到'], cityName: '', cityCnName: '京都' }, TripPoiItem, { tipList: [], cityName: '京都' }],
  [{ tips: [' ', { text: '早到' }, 5, true, null, {}, ['x']] }, TripPoiItem, { tipList: [' ', '早到', '5', 'true'] }],
  [
    { explainList: ['abc', 12, '', { title: '冰川', name: '', url: '', voiceUrl: 'a.mp3' }] },
    TripPoiItem,
    { explainList: [{ uid: '', name: 'abc', url: '' }, { name: '12' }, { name: '', url: 'a.mp3' }] },
  ],
  [{ poiParkList: [{}] }, TripPoiItem, { hasParking: true }],
  [{ poiParkList: [], hasParking: true }, TripPoiItem, { hasParking: false }],
  [
    { path: [[116.4, 39.9], [1], { longitude: '1', latitude: 2 }, { lng: 'x', lat: 2 }], distance: '1.5' },
    PoiDirectionInfo,
    {
      path: [
        [116.4, 39.9],
        [1, 2],
      ],
      distance: 1.5,
    },
  ],
  [
    { clientImageList: [{ url: ' a.jpg ' }, ' ', 'b.jpg', {}, null] },
    TripDayItem,
    { clientImageList: ['a.jpg', 'b.jpg'] },
  ],
])('%j is read', (json, shape, record) => {
  // Only the listed fields are compared, but arrays must also agree in length, so a dropped entry
  // is really checked.
  expect(shape.fromJson(json)).toMatchObject(record);
});

/**
 * The trip is parsed from text because its id has 19 digits, more than a JavaScript number can
 * hold exactly. Written as an object literal it would already be rounded before the reader saw it.
 */
const trip = TripDetail.fromJson(
  parseJson(`{
    "tripUid": 1798234567890123456, "name": "冰岛环岛", "type": 3, "inChina": false, "topImage": "top.jpg",
    "recommendInfo": {"nickName": "阿青"}, "randomExplain": {"name": "蓝冰洞", "url": "a.mp3"},
    "collaborationsList": [{"status": true}], "bookkeepingPreview": {"total": 5},
    "dayList": [{"dayDate": "2027-03-05", "clientImageList": ["a.jpg"], "dayPoiList": [
      {"cnName": "黑沙滩", "lat": 63.4, "lng": -19.0, "path": [[-19.0, 63.4]], "poiParkList": [{"name": "P1"}],
       "explainList": ["玄武岩"], "tripRemarkVo": {}}
    ]}],
    "planPoiList": [{"cnName": "蓝湖", "poiParkList": [{}]}]
  }`) as JsonObject,
);

test('a copy on the device reads as the trip that it was made of', () => {
  // Going through real text shows what survives storage. The car park list is reduced to a flag on
  // writing, so the copy needs `tripFromOwnJson`, which accepts that flag.
  const copy = JSON.parse(writeJson(tripDetailToJson(trip, { offlineCacheV1: true })));
  // Two fields are expected to be lost, since the copy does not carry them. `toEqual` treats an
  // undefined field like an absent one.
  expect(tripFromOwnJson(copy)).toEqual({
    ...trip,
    offlineCacheV1: true,
    recommendInfo: undefined,
    bookkeepingPreview: undefined,
  });
  expect(copy.collaborationsList).toEqual([{ avatar: null, status: true }]);
  // The mark is false by default and is then not written at all.
  expect(tripDetailToJson(trip)).not.toHaveProperty('offlineCacheV1');
});

// The two lists are taken out first so that the rest can be compared as exact text, including the
// order of keys. The id appears there as a string with all its digits, and counts and flags with
// default values are still sent.
test('the server gets the trip without what it finds out by itself', () => {
  const { dayList, planPoiList, ...rest } = buildTripSavePayload({ ...trip, offlineCacheV1: true });
  expect(writeJson(rest)).toBe(
    '{"tripUid":"1798234567890123456","name":"冰岛环岛","type":3,"inChina":false,"dayNumber":0,"isLike":false,"likeCount":0,"diy":false,"tripImageList":[]}',
  );
  // Pictures are held as plain strings in the record but sent as objects with a `url`, and car
  // parks are sent only as a flag.
  expect(dayList).toMatchObject([{ clientImageList: [{ url: 'a.jpg' }], dayPoiList: [{ hasParking: true }] }]);
  expect(planPoiList).toHaveLength(1);
});

test.each([
  [{ tempMin: ' 12 ', tempMax: 20 }, '12°/20°'],
  [{ tempMin: '', maxTemp: 20 }, '/20°'],
  [{ tempMinC: '12' }, '12°'],
  [{ icon: '100' }, ''],
])('the weather %j shows "%s"', (json, text) => {
  const weather = TripDayWeather.fromJson(json);
  // Having data and having a temperature are separate questions: an icon alone counts as data
  // although its text is empty.
  expect([hasData(weather), tempText(weather)]).toEqual([true, text]);
  expect(hasData(TripDayWeather.fromJson({ tempMin: '' }))).toBe(false);
});

test('under a stop stands its short description, but the address if the user has entered the place', () => {
  const place = TripPoiItem.fromJson({ poiUid: '7', sketch: '黑色的沙滩', address: 'Vík' });
  // Both records have a description and an address and differ only in `poiUid`, so that field
  // alone decides which text is shown.
  expect([displaySketch(place), displaySketch({ ...place, poiUid: '' })]).toEqual(['黑色的沙滩', 'Vík']);
  expect(emptyTrip.tripUid).toBe('');
});
