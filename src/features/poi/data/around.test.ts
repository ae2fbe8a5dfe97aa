import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later } from '../../../testing/answers';
import { PoiAroundNotifier, type PoiAroundQuery, queryKey } from './around';
import { DestinationPoiAroundItem } from './poi_around_models';

const getPoiAroundList = vi.fn();
const getPoiAroundPath = vi.fn();
const found = (...poiUids: string[]) => answer(poiUids.map(poiUid => DestinationPoiAroundItem.fromJson({ poiUid })));
const start = { poiUid: 'a', cnName: '甲', lat: 31, lng: 121 };
const end = { poiUid: 'b', cnName: '乙', lat: 32, lng: 122 };
const around = (args: Partial<Parameters<typeof queryKey>[0]> = {}) => {
  const query = JSON.parse(queryKey({ mode: 'poiAround', start, ...args })) as PoiAroundQuery;
  return new PoiAroundNotifier({ getPoiAroundList, getPoiAroundPath }, query);
};
const shown = ({ state: { status, type, list } }: PoiAroundNotifier) =>
  `${status} ${type}: ${list.map(({ poiUid }) => poiUid || '-').join('')}`;

beforeEach(() => {
  vi.resetAllMocks();
  getPoiAroundList.mockResolvedValue(found('a', 'x', '', 'b'));
});

test('two searches are the same if they differ only in the names of the places', () => {
  const leg = { mode: 'routeAround', start, end, travelMode: 1 } as const;
  const key = queryKey(leg);
  expect(queryKey({ ...leg, start: { ...start, cnName: '别名' }, type: 1 })).toBe(key);
  for (const other of [{ travelMode: undefined }, { type: 3 }, { end: undefined }, { end: { ...end, lat: 33 } }])
    expect(queryKey({ ...leg, ...other })).not.toBe(key);
});

test('a search along a leg also loads the route, and leaves out the two ends of the leg', async () => {
  const leg = around({ mode: 'routeAround', end, travelMode: 3 });
  getPoiAroundPath.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(answer([[121, 31]]));
  leg.open();
  await vi.waitFor(() => expect(shown(leg)).toBe('loaded 1: x-'));
  expect(getPoiAroundList).toHaveBeenCalledWith(1, 31, 121, { tLat: 32, tLng: 122, travelMode: '3' });
  expect(leg.state.path).toEqual([]);

  leg.open(); // only loads what is still missing
  await vi.waitFor(() => expect(leg.state.path).toEqual([[121, 31]]));
  leg.open();
  expect([getPoiAroundList, getPoiAroundPath].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);
});

test('a leg without an end asks for nothing', () => {
  const leg = around({ mode: 'routeAround' });
  leg.open();
  expect(shown(leg)).toBe('loaded 1: ');
  expect(getPoiAroundList).not.toHaveBeenCalled();
});

test('if another kind cannot be loaded, the old list goes; a tap or the next visit tries again', async () => {
  const place = around();
  await place.loadAroundList();
  getPoiAroundList.mockRejectedValueOnce(new Error('500'));
  place.setType(102);
  expect(shown(place)).toBe('loading 102: x-b');
  await vi.waitFor(() => expect(shown(place)).toBe('failed 102: '));

  getPoiAroundList.mockRejectedValueOnce(new Error('500')).mockResolvedValueOnce(found('wc'));
  place.setType(102);
  await vi.waitFor(() => expect(shown(place)).toBe('failed 102: '));
  place.open();
  await vi.waitFor(() => expect(shown(place)).toBe('loaded 102: wc'));
  place.setType(102);
  expect(getPoiAroundList).toHaveBeenCalledTimes(4);
});

test('of two quick taps the last one counts', async () => {
  const late = later<ReturnType<typeof found>>();
  getPoiAroundList.mockReturnValueOnce(late.promise).mockResolvedValueOnce(found('hotel'));
  const place = around();
  place.setType(3);
  place.setType(2);
  await vi.waitFor(() => expect(shown(place)).toBe('loaded 2: hotel'));
  late.give(found('food'));
  await late.promise;
  expect(shown(place)).toBe('loaded 2: hotel');
});
