/*
 * Pins how a place gets its stop type: a non-blank poiUid keeps the given type, otherwise a type
 * from 1 to 5 stands, and only then does the name decide between 2 and 5.
 */
import { expect, test } from 'vitest';
import { ItineraryPoiSearchItem, toTripPoiItem } from './editor_lists';
import { resolveType, shouldSuggestHotelType } from './type_inference';

// In the fourth row the blank poiUid counts as none and 7 is out of range, so the hotel name gives
// 2.
test.each([
  [9, { poiUid: 'p1', type: 9 }],
  [0, { poiUid: 'p1', cnName: '全季酒店' }],
  [3, { type: 3, cnName: '酒店里的餐厅' }],
  [2, { poiUid: ' ', type: 7, cnName: '格林豪泰（北京店）' }],
  [2, { enName: 'HOLIDAY INN Express' }],
  [5, { cnName: '故宫' }],
])('a place becomes a stop of type %i: %j', (type, place) => {
  expect(resolveType(place)).toBe(type);
});

test('whoever enters a place with the name of a hotel is asked, unless it is a stay already', () => {
  expect(shouldSuggestHotelType({ cnName: '亚朵', type: 5 })).toBe(true);
  expect(shouldSuggestHotelType({ cnName: '亚朵', type: 2 })).toBe(false);
  expect(shouldSuggestHotelType({ cnName: ' ', type: 5 })).toBe(false);
});

test('a picked city without the name of a place is called after the city', () => {
  const row = ItineraryPoiSearchItem.fromJson({ cityCnName: '维克', cityEn: 'Vík', countryUid: '', useTime: '90' });
  expect(toTripPoiItem(row)).toMatchObject({ cnName: '维克', enName: 'Vík', type: 5, useTime: 90, travelMode: 1 });
  expect(toTripPoiItem(row).countryUid).toBeUndefined();
});
