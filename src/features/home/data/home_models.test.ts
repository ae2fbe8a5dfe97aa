/*
 * Checks how the records of the home page read imperfect JSON: what is converted, what falls back
 * to a default and what is dropped.
 */
import { expect, test } from 'vitest';
import { type JsonObject, parseJson } from '../../../utils/json';
import { ChatGroupPreview, HomeIndexInfo, HotGroup, HotTrip } from './home_models';

test('an index reads what it can', () => {
  // Parsed from text because 1798234567890123456 is above 2^53 and would lose digits as a number
  // literal. Numbers become text, but the text '1' is no count and gives 0. The entry 7 is no
  // object and is left out.
  const index = HomeIndexInfo.fromJson(
    parseJson(
      '{"bannerList":[{"name":12,"type":"1"},7],"chinaList":[{"countryUid":1798234567890123456,"tripCount":4.7}]}',
    ) as JsonObject,
  );
  expect(index).toMatchObject({
    bannerList: [{ name: '12', imageUrl: '', type: 0 }],
    chinaList: [{ countryUid: '1798234567890123456', cnName: '', tripCount: 4 }],
    countryList: [],
  });
});

test('a trip joins its labels; one without labels has none', () => {
  // Only the comma is replaced, so the space after it stays and two follow the bar.
  const trip = HotTrip.fromJson({ label: '伊犁, 草原', dayNumber: 8.9, avgMileage: '120' });
  expect(trip).toMatchObject({ label: '伊犁 |  草原', dayNumber: 8, avgMileage: 0 });
  expect(HotTrip.fromJson({}).label).toBeUndefined();
});

test('a tour keeps its nights as they came, and shortens only whole dates', () => {
  const startDateList = ['2024-05-01', '2024/06/01', '2024-07'];
  const tour = HotGroup.fromJson({ nightNumber: '6晚7天', sellPrice: '100', startDateList });
  expect(tour).toMatchObject({ nightNumber: '6晚7天', sellPrice: undefined });
  expect(tour.startDateList).toEqual(['05/01', '2024/06/01', '2024-07']);
});

// An empty destUid stays empty, but a missing one is taken from countryUid.
test.each([
  [
    { destUid: '', countryUid: '3', lat: '31.2', lng: '' },
    { destUid: '', lat: 31.2, lng: 0 },
  ],
  [
    { countryUid: 3, lat: 31, lng: 'east' },
    { destUid: '3', lat: 31, lng: 0 },
  ],
  [{ chatList: [{ avatar: '', avatarUrl: 'a.jpg' }, 5] }, { chatList: [{ avatar: 'a.jpg', content: undefined }] }],
])('a chat group from %j', (json, expected) => {
  expect(ChatGroupPreview.fromJson({ destChatGroupList: [json] }).destChatGroupList).toEqual([
    expect.objectContaining(expected),
  ]);
});
