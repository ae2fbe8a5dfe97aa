/*
 * Checks that `editMapData` and `mapIndexOf` agree on where unplanned places are found: behind the
 * last day if one of them has a position, otherwise nowhere, with the overview shown instead.
 */
import { expect, test } from 'vitest';
import { overview } from '../../../../widgets/journey_tabs';
import { TripDetail } from '../../trip/data/trip_models';
import { tripLines, tripMarkers } from '../../trip/map/trip_markers';
import { editMapData, mapIndexOf } from './edit_map_data';

globalThis.innerWidth = 375;
/**
 * Without `lat` a stop has no position, and the map leaves it out.
 */
const stop = (cnName: string, lat?: number) => ({ cnName, lat, lng: 100, type: 3 });
const tripOf = (...unplanned: object[]) =>
  TripDetail.fromJson({ dayList: [{ dayPoiList: [stop('甲', 30)] }], planPoiList: unplanned } as never);

test('places that are not planned yet follow the days, numbered and without ways', () => {
  const trip = tripOf(stop('乙（东）', 31), stop('无'), stop('丙', 32));
  const data = editMapData(trip);
  const index = mapIndexOf(trip, -1);
  const choice = { index, showsSights: false, hidesNames: false };
  const markers = tripMarkers(data, choice, { loopColor: 'red', mostNumbered: 80 });
  // The trip has one day at index 0, so the unplanned places are at 1.
  expect(index).toBe(1);
  expect(markers.map(({ title }) => title).sort()).toEqual(['丙', '乙（东）']);
  // `%3E` and `%3C` are the encoded `>` and `<` around the number in the icon. Only 1 and 2 occur,
  // because the place without a position uses up no number.
  expect(markers.every(({ iconAsset }) => /%3E[12]%3C/.test(iconAsset ?? ''))).toBe(true);
  expect(tripLines(data, index)).toEqual([]);
});

test('when the map can show none of them, it shows the whole trip', () => {
  const trip = tripOf(stop('无'));
  expect(mapIndexOf(trip, -1)).toBe(overview);
  expect(editMapData(trip).dayPoints).toHaveLength(1);
  expect(mapIndexOf(trip, 0)).toBe(0);
});
