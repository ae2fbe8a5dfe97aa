import { beforeEach, expect, test, vi } from 'vitest';
import type { ItineraryPoiEditArgs } from '../../../../navigation/route_types';
import { answer, later } from '../../../../testing/answers';
import { freshDevice } from '../../../../testing/device';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { TripDetail } from '../../trip/data/trip_models';
import { ItineraryPoiEditNotifier } from './itinerary_poi_edit';
import { emptyForm, minutesText, mistakeIn } from './place_form';

const { api } = vi.hoisted(() => ({
  api: {
    getTripMainDetail: vi.fn(),
    getLegs: vi.fn(async () => []),
    getPoiDirectionInfo: vi.fn(async () => ({ data: {} })),
    getWeather: vi.fn(async () => ({ data: {} })),
    uploadCustomizedPoiCover: vi.fn(),
    searchTripGeometry: vi.fn(),
  },
}));
vi.mock('../../trip/data/itinerary_api', () => ({ itineraryApiProvider: () => api }));

const trip = TripDetail.fromJson({
  tripUid: 'T',
  name: '环湖',
  type: 3,
  diy: true,
  dayList: [
    {
      dayPoiList: [
        { cnName: '青海湖', poiUid: '1', cityUid: 'c', cityName: '西宁', lat: 36.5, lng: 100.1 },
        {
          cnName: '营地',
          cityUid: 'd',
          cityName: '茶卡',
          cityEnName: 'Chaka',
          sketch: '湖边',
          tripRemarkVo: { content: '带头灯', imageList: ['/1.jpg'] },
          travelMode: 3,
          duration: 20,
          travelInfoEdited: true,
        },
        { cnName: '加油站' },
      ],
    },
  ],
} as never);
const stops = () => itineraryEditProvider().state.detail.dayList[0]?.dayPoiList ?? [];
const open = (args: Partial<ItineraryPoiEditArgs> = {}) =>
  new ItineraryPoiEditNotifier({ mode: 'add', dayIndex: 0, ...args });

beforeEach(async () => {
  await freshDevice();
  api.getTripMainDetail.mockResolvedValue(answer(trip));
  await itineraryEditProvider().initForEdit('T');
  itineraryEditProvider().enterEditMode(false);
});

test('the map to pick a point on opens near a stop in the same city, else near those of the day or of the trip', () => {
  const editor = open();
  const trip = itineraryEditProvider();
  const lake = { latitude: 36.5, longitude: 100.1 };
  const camp = { latitude: 36.8, longitude: 99.1 };
  expect(editor.likelyPlace).toEqual(lake);
  trip.updatePoi({ dayIndex: 0, poiIndex: 2 }, { lat: 36.8, lng: 99.1 });
  expect(editor.likelyPlace).toEqual(lake);
  editor.change({ cityUid: 'elsewhere' });
  expect(editor.likelyPlace).toEqual(camp);
  editor.setDayIndex(-1);
  expect(editor.likelyPlace).toEqual(lake);
});

test.each([
  ['中文名不能为空', { cnName: ' ' }],
  ['请输入正确经度', { lat: '30' }],
  ['请输入正确经度', { lat: '90', lng: '180' }],
  ['请输入正确纬度', { lat: '90', lng: '179.9' }],
  ['请输入正确纬度', { lat: '39度', lng: '-100' }],
  [undefined, { lat: ' -33.8688', lng: '151.2093' }],
  [undefined, {}],
])('the user reads %j after entering %j', (mistake, entered) => {
  expect(mistakeIn({ ...emptyForm, cnName: '营地', ...entered })).toBe(mistake);
});

test('minutes are whole numbers without leading zeros, at most five digits long', () => {
  expect(['0120分', '000', '0', 'a', '9'.repeat(24)].map(minutesText)).toEqual(['120', '0', '0', '', '99999']);
});

test('a new place is in the city of the day’s last stop, and goes to the end of the day', async () => {
  const editor = open();
  expect(editor.state.form).toMatchObject({ cityUid: 'c', cityName: '西宁' });
  editor.change({ cnName: ' 面馆 ', useTime: '45', lat: '36.0', lng: '101' });
  expect(await editor.save()).toEqual({ dayIndex: 0, poiIndex: 3 });
  expect(stops()[3]).toMatchObject({ cnName: '面馆', useTime: 45, lat: 36, type: 5, cityUid: 'c' });
  editor.setDayIndex(7);
  expect([await editor.save(), editor.state.errorMessage]).toEqual([undefined, '添加位置无效']);
});

test('a changed place keeps what the form does not ask for, and its ways while it stays where it is', async () => {
  const editor = open({ mode: 'edit', poiIndex: 1 });
  editor.change({ cnName: '湖边营地', phone: '0977 1' });
  await editor.save();
  expect(stops()[1]).toMatchObject({
    cnName: '湖边营地',
    sketch: '湖边',
    cityEnName: 'Chaka',
    duration: 20,
    travelMode: 3,
  });
  expect(stops()[1]?.tripRemarkVo).toEqual({ content: '电话：0977 1\n带头灯', imageList: ['/1.jpg'] });

  const again = open({ mode: 'edit', poiIndex: 1 });
  expect(again.state.form.phone).toBe('0977 1');
  again.change({ phone: '', cityUid: 'e', cityName: '敦煌', countryUid: 'x', lat: '40.1', lng: '94.7' });
  await again.save();
  expect(stops()[1]).toMatchObject({ cityName: '敦煌', countryUid: 'x', cityEnName: undefined, duration: undefined });
  expect(stops()[1]?.tripRemarkVo?.content).toBe('带头灯');
});

test('the place waits for its picture; one that fails keeps the page open, and who leaves cancels it', async () => {
  const [first, second] = [later<string>(), later<string>()];
  api.uploadCustomizedPoiCover.mockReturnValueOnce(first.promise).mockReturnValueOnce(second.promise);
  const editor = open();
  editor.change({ cnName: '面馆' });
  editor.uploadCover('/1.jpg');
  const refused = editor.save();
  first.fail(new Error('offline'));
  expect([await refused, editor.state.errorMessage]).toEqual([undefined, '上传失败，请稍候重试']);

  editor.uploadCover('/1.jpg');
  const cancelled = editor.save();
  editor.forget();
  editor.end();
  second.give('https://pictures/1.jpg');
  expect(await cancelled).toBeUndefined();
  expect(stops()).toHaveLength(3);
  await open().save();
  expect(await editor.save()).toEqual({ dayIndex: 0, poiIndex: 3 });
});

test('unsaved text about a stop comes back for that stop only, also after the stops were moved', () => {
  open({ mode: 'edit', poiIndex: 1 }).change({ cnName: '湖边营地' });
  const { editor, place } = { editor: itineraryEditProvider(), place: { dayIndex: 0, poiIndex: 1 } };
  editor.movePois([place], { dayIndex: 0, poiIndex: 3 });
  const other = open({ mode: 'edit', poiIndex: 1 });
  expect(other.state.form.cnName).toBe('加油站');
  other.forget();
  editor.movePois([{ dayIndex: 0, poiIndex: 2 }], place);
  expect(open({ mode: 'edit', poiIndex: 1 }).state.form.cnName).toBe('湖边营地');
});

test('an address fills in coordinates and a name, but replaces no name of the user, nor what was typed meanwhile', async () => {
  const found = later<unknown>();
  api.searchTripGeometry.mockReturnValueOnce(found.promise);
  const editor = open();
  editor.change({ address: '湖滨路' });
  const search = editor.parseAddress();
  editor.change({ cnName: '我的面馆' });
  found.give(answer({ cnName: '面馆', address: '湖滨路1号', lat: 30, lng: 116.5 }));
  expect(await search).toBe(true);
  expect(editor.state.form).toMatchObject({ cnName: '我的面馆', address: '湖滨路1号', lat: '30.0', lng: '116.5' });

  const nameAfter = async (cnName: string) => {
    api.searchTripGeometry.mockResolvedValueOnce(answer({ cnName, lat: 30, lng: 116 }));
    await editor.parseAddress();
    return editor.state.form.cnName;
  };
  expect(await nameAfter('酒店')).toBe('我的面馆');
  editor.change({ cnName: ' ' });
  expect([await nameAfter('酒店'), await nameAfter('宾馆')]).toEqual(['酒店', '宾馆']);
  editor.change({ cnName: '宾馆旁边' });
  expect(await nameAfter('酒店')).toBe('宾馆旁边');

  api.searchTripGeometry.mockResolvedValueOnce(answer({ lat: 95, lng: 1 }));
  expect(await editor.parseAddress()).toBe(false);
  expect(editor.state.errorMessage).toBe('地址解析失败，请尝试地图选点，或自行填写经纬度。');
});
