/*
 * Checks that a shape turns loose server JSON into typed values and writes them back under the
 * fields' own names. The two shapes cover nesting, alternative keys, defaults and values that may
 * be missing; the type checks cover what a caller may leave out.
 */
import { expect, expectTypeOf, test } from 'vitest';
import { parseJson, writeJson } from './json';
import {
  computed,
  count,
  decimal,
  flag,
  integer,
  list,
  part,
  type RecordOf,
  record,
  strictFlag,
  text,
  texts,
} from './record';

const Stop = record({
  name: text(''),
  city: text().fromFilled('cityName', 'cityCnName'),
  tips: texts().from('tipList', 'tips'),
  lat: decimal(),
});
const Trip = record({
  uid: text(''),
  type: integer(0),
  pv: count(),
  isOwn: flag(),
  diy: strictFlag(),
  stops: list(Stop),
  author: part(record({ name: text() })),
  isLong: computed(json => Number(json['days']) > 9),
});
interface Trip extends RecordOf<typeof Trip> {}

test('a record is read as its fields say, whatever the server sent', () => {
  const json = `{"uid":1798234567890123456,"type":"3","pv":"7","isOwn":"TRUE","diy":1,"days":12,"author":"我",
    "stops":[{"cityName":"","cityCnName":"京都","tipList":[],"tips":["早到"],"lat":"35.0"},null,"金阁寺"]}`;
  // `toEqual` takes an undefined value for an absent one. That is why `pv`, a text where only a
  // number counts, and `author`, a text instead of an object, are not listed. An empty `tipList`
  // still wins over `tips`, while an empty `cityName` gives way to `cityCnName`.
  expect(Trip.fromJson(parseJson(json) as never)).toEqual({
    uid: '1798234567890123456',
    type: 3,
    isOwn: true,
    diy: false,
    stops: [{ name: '', city: '京都', tips: [], lat: 35 }],
    isLong: true,
  });
  expectTypeOf<Trip>().toHaveProperty('pv').toEqualTypeOf<number | undefined>();
  expectTypeOf<{ name: string; tips: string[] }>().toExtend<RecordOf<typeof Stop>>();
});

test('what is written reads the same again', () => {
  const read = Trip.fromJson({ uid: 'a', stops: [{ name: '金阁寺', cityName: '京都' }], author: { name: '阿青' } });
  // `pv`, `lat` and the computed `isLong` are left out because they write undefined; defaults such
  // as `type` are written.
  expect(writeJson(Trip.toJson(read))).toBe(
    '{"uid":"a","type":0,"isOwn":false,"diy":false,"stops":[{"name":"金阁寺","city":"京都","tips":[]}],"author":{"name":"阿青"}}',
  );
});
