import { expect, test } from 'vitest';
import { TripDetail } from './trip_models';
import { NotePlace, noteAt, notePlace, type Place, placeIn, withNote } from './trip_notes';

/**
 * A trip written as a line of its stops: "甲 宿 | 宿 乙". The same character is the same place. "*" marks the stop that the
 * note is about. If it stands alone, the note is about the day.
 */
function tripOf(line: string) {
  let at: Place | undefined;
  const dayList = line.split('|').map((day, dayIndex) => {
    const dayPoiList: object[] = [];
    for (const stop of day.split(' ').filter(Boolean)) {
      if (stop === '*') at = { dayIndex };
      else if (stop.endsWith('*')) at = { dayIndex, poiIndex: dayPoiList.length };
      if (stop !== '*') dayPoiList.push({ poiUid: stop.replace('*', '') });
    }
    return { dayPoiList };
  });
  return { trip: TripDetail.fromJson({ dayList } as never), at };
}
const found = (before: string, after: string) => {
  const { trip, at } = tripOf(before);
  return placeIn(tripOf(after).trip, notePlace(trip, at as Place));
};

test.each([
  ['nothing has changed', '宿 甲 宿 | 宿 甲 宿* | 宿 甲 宿', '宿 甲 宿 | 宿 甲 宿* | 宿 甲 宿'],
  ['a day that begins at the same hotel comes before it', '甲 宿 | 宿* 乙', '甲 宿 | 宿 丙 宿 | 宿* 乙'],
  ['a day that ends at the same hotel comes after it', '甲 宿* | 宿 乙', '甲 宿* | 宿 丙 宿 | 宿 乙'],
  ['a stop comes before it', '甲 乙* 丙', '丁 甲 乙* 丙'],
  [
    'its neighbour has changed, but the stop beyond is the same',
    '宿 甲 宿 | 宿 乙 宿* | 宿 丙',
    '宿 甲 宿 | 宿 丁 宿* | 宿 丙',
  ],
  ['it has moved to another day', '甲 乙* | 丙', '甲 | 丙 乙*'],
  ['the other stops of its day have another order', '宿 甲 乙 宿* | 宿 丙', '宿 乙 甲 宿* | 宿 丙'],
  ['both neighbours are the same, but later stops fit another one', '甲 乙* 丙', '丁 甲 乙* 丙 戊 | 己 乙 丙'],
  ['it is gone', '甲 乙* | 丙', '甲 | 丙'],
  ['it is gone, but the same hotel is still on the next day', '甲 宿* | 宿 乙', '甲 | 宿 乙'],
  ['it is gone, and the same hotel on the next day has a new neighbour', '甲 宿* | 宿 乙 丙', '甲 | 宿 丁 丙'],
  ['the place is there twice, and both fit equally well', '甲 乙* 丙', '甲 乙 | 乙 丙'],
])('the stop of a note is found in the changed trip, or not: %s', (_, before, after) => {
  expect(found(before, after)).toEqual(tripOf(after).at);
});

test.each([
  ['nothing has changed', '宿 | * 宿 | 宿', '宿 | * 宿 | 宿'],
  [
    'a day that begins at the same hotel comes before it',
    '甲 宿 | * 宿 乙 宿 | 宿 丙',
    '甲 宿 | 宿 丁 宿 | * 宿 乙 宿 | 宿 丙',
  ],
  ['all days are much alike', '宿 馆 甲 | * 宿 馆 乙 | 宿 馆 丙', '宿 馆 丁 | 宿 馆 甲 | * 宿 馆 乙 | 宿 馆 丙'],
  ['the days were put into another order', '* 甲 乙 | 丙 丁', '丙 丁 | * 甲 乙'],
  ['most of its stops are still there', '甲 | * 乙 丙 丁', '甲 戊 | 己 | * 丙 庚 乙'],
  ['many stops were added to it', '甲 | * 乙 丙', '甲 | * 乙 丙 丁 戊 己'],
  ['half of its stops are gone', '甲 | * 乙 丙', '甲 | 乙 丁'],
  ['only its hotel is left', '甲 | * 宿 乙 宿', '甲 | 宿 丙 宿'],
  ['it was copied', '甲 | * 乙 丙 | 丁', '甲 | 乙 丙 | 乙 丙 | 丁'],
  [
    'the same day stands elsewhere, but this one was changed',
    '* 甲 乙 丙 | 丁 | 甲 乙 丙',
    '* 甲 乙 戊 | 丁 | 甲 乙 丙',
  ],
  ['a day without stops between the same days', '甲 | * | 乙 丙 丁', '戊 | 甲 | * | 乙 丙'],
  ['a day without stops that was filled, while another one came', '甲 | * | 乙', '甲 | 丙 | 乙 | '],
])('the day of a note is found in the changed trip, or not: %s', (_, before, after) => {
  expect(found(before, after)).toEqual(tripOf(after).at);
});

test('a place keeps its identity when its name changes; places of the user’s own are told apart by name and position', () => {
  const [known, own, other] = [
    { poiUid: ' 7 ', cnName: '寺', lat: 30, lng: 100 },
    { cnName: '营地', lat: 31, lng: 101 },
    { cnName: '营地', lat: 32, lng: 101 },
  ];
  const trip = (...dayPoiList: object[]) => TripDetail.fromJson({ dayList: [{ dayPoiList }] } as never);
  const now = trip({ ...own, address: '新' }, { ...known, poiUid: '7', cnName: '塔尔寺' }, other);
  const before = trip(known, own, other);
  const places = [0, 1, 2].map(poiIndex => placeIn(now, notePlace(before, { dayIndex: 0, poiIndex }))?.poiIndex);
  expect(places).toEqual([1, 0, 2]);
});

test.each([
  ['a text', { content: ' 早点去 ', imageList: ['1.jpg'] }],
  ['photos only', { content: '', imageList: ['1.jpg', '2.jpg'] }],
])('a note with %s shows only where it was written, and an empty note deletes it', (_, note) => {
  const { trip } = tripOf('甲 乙 | 丙');
  const places = [{ dayIndex: 0, poiIndex: 1 }, { dayIndex: 1 }];
  const noted = places.reduce((trip, at) => withNote(trip, at, note), trip);
  for (const at of places) expect(noteAt(noted, at)).toEqual(note);
  for (const at of [{ dayIndex: 0, poiIndex: 0 }, { dayIndex: 0 }, { dayIndex: 1, poiIndex: 0 }])
    expect(noteAt(noted, at)).toEqual({ content: '', imageList: [] });
  const cleared = withNote(noted, places[0] as Place, { content: '', imageList: [] });
  expect(cleared.dayList[0]?.dayPoiList[1]?.tripRemarkVo).toBeUndefined();
});

test('a broken stored place of a note is ignored', () => {
  const { trip } = tripOf('甲 | ');
  const kept = notePlace(trip, { dayIndex: 0, poiIndex: 0 });
  expect(placeIn(trip, NotePlace.fromJson(NotePlace.toJson(kept)))).toEqual({ dayIndex: 0, poiIndex: 0 });
  for (const json of [{}, { poiIndex: 3 }, { poiIndex: 0, days: ['甲'] }])
    expect(placeIn(trip, NotePlace.fromJson(json))).toBeUndefined();
});
