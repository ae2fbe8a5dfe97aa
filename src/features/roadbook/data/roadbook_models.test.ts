/*
 * Checks how the roadbook records read irregular server data and how the map data is built from
 * them. Each case feeds JSON through fromJson and compares only the fields of interest, since
 * toMatchObject ignores the rest.
 */
import { expect, test } from 'vitest';
import { parseJson } from '../../../utils/json';
import { buildRoadbookMapData } from './roadbook_map';
import { RoadbookDayPoi, RoadbookDetail, RoadbookImageGallery, RoadbookMapOverview } from './roadbook_models';

// Counts take numbers only and drop the fraction: "3" as a text becomes 0, while 2.9 becomes 2.
// Packing items without a usable name disappear, so one of three remains.
test.each([
  ['{"bookUid":12,"type":"3","travelLevel":2.9}', { bookUid: '12', type: 0, travelLevel: 2 }],
  ['{"allMileage":1200.0,"aveMileage":12.50}', { allMileage: '1200.0', aveMileage: '12.5' }],
  ['{"allMileage":1200,"aveMileage":"100"}', { allMileage: '1200', aveMileage: undefined }],
  ['{"bookLabel":" 环岛, ,亲子，温泉 "}', { bookLabel: ['环岛', '亲子，温泉'] }],
  ['{"tipList":["a",1,null],"bookOffer":"x"}', { tipList: ['a', '1', 'null'], bookOffer: { avePrice: undefined } }],
  ['{"dayInfoList":[1,{"dayName":"D1"}]}', { dayInfoList: [expect.objectContaining({ dayName: 'D1' })] }],
  [
    '{"packingList":[{"value":"","name":" 伞 "},{"value":" ","name":"帽"},{"remark":"轻"}]}',
    { packingList: [{ name: '伞', remark: undefined }] },
  ],
])('a roadbook like %s is read', (json, book) => {
  expect(RoadbookDetail.fromJson(parseJson(json) as never)).toMatchObject(book);
});

test('places and pictures are read as servers of different age send them', () => {
  // An empty uid still counts as present, so articleUid is not used. An explanation's name must be
  // filled, so there the title steps in.
  const articleList = [{ uid: '', articleUid: '7' }];
  const explainList = [{ name: '', title: '冰川', voiceUrl: 'a.mp3' }];
  expect(RoadbookDayPoi.fromJson({ type: '3', lat: ' 64.1 ', cityID: '5', articleList, explainList })).toMatchObject({
    type: 3,
    lat: 64.1,
    cityId: '5',
    cityUid: '5',
    articleList: [{ uid: '', name: '' }],
    explainList: [{ uid: '', name: '冰川', url: 'a.mp3' }],
  });
  // A null under the newer key does not hide the list under the other one.
  const pictures = { scenicImage: null, scenicImages: [{ poiImage: 'a.jpg' }] };
  expect(RoadbookImageGallery.fromJson(pictures).scenicImage).toMatchObject([{ poiImage: 'a.jpg' }]);
});

test('the map shows the names of days without the text in brackets, and no places without a position', () => {
  const place = (name: string, lng: number, more = {}) => ({ name, lat: 64, lng, ...more });
  // Of five entries three are points: number pairs, numeric texts and named coordinates are read,
  // while [4] and "x" are dropped.
  const path = '[[1,64],["2","64.5"],{"longitude":3,"lat":64},[4],"x"]';
  // Latitude 95 is not on earth, so that place is left out. The third day has no fields and must
  // still give an empty list, to keep the day indexes aligned.
  const dayList = [
    { dayName: '抵达(含接机)（上海）', dayPoiList: [place('机场', 1, { path }), place('宿（东）', 2)] },
    { dayName: '（上海）', dayPoiList: [place('错', 9, { lat: 95 }), place('甲', 3), place('宿', 2)] },
    {},
  ];
  const { overviewPoints, dayPoints } = buildRoadbookMapData(RoadbookMapOverview.fromJson({ dayList }));
  // The second title consists only of bracketed text, so nothing remains of it and the placeholder
  // is shown after D2.
  expect(overviewPoints.map(({ name }) => name)).toEqual(['D1 抵达', '宿', '甲', 'D2 暂无标题']);
  expect(dayPoints.map(points => points.map(({ name }) => name))).toEqual([['机场', '宿'], ['甲', '宿'], []]);
  expect(dayPoints[0]?.[0]?.path.map(({ lat, lng }) => [lng, lat])).toEqual([
    [1, 64],
    [2, 64.5],
    [3, 64],
  ]);
});
