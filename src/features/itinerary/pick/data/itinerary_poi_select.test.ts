import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { ItineraryPoiSelectArgs } from '../../../../navigation/route_types';
import { answer, later } from '../../../../testing/answers';
import { freshDevice } from '../../../../testing/device';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { stopsOf } from '../../edit/data/stop_changes';
import { ItineraryDestCity, ItineraryDestItem, ItineraryPoiSearchItem } from '../../trip/data/editor_lists';
import { emptinessOf, ItineraryPoiSelectNotifier } from './itinerary_poi_select';

const { api } = vi.hoisted(() => ({
  api: {
    getTripEditCountryListV1: vi.fn(),
    getTripEditCityList: vi.fn(),
    getTripPoiList: vi.fn(),
    getTripPoiRecommendList: vi.fn(),
    getPoiDirectionInfo: vi.fn(async () => ({ data: {} })),
    saveTrip: vi.fn(async () => 'N'),
    getTripDetail: vi.fn(async () => Promise.reject(new Error('offline'))),
    getWeather: vi.fn(async () => ({ data: {} })),
  },
}));
vi.mock('../../trip/data/itinerary_api', () => ({ itineraryApiProvider: () => api }));

const dest = (cnName: string, china = false) =>
  ItineraryDestItem.fromJson({ countryUid: `uid ${cnName}`, cnName, china });
const [sichuan, iceland, norway] = [dest('川西', true), dest('冰岛'), dest('挪威')];
const city = (cnName: string) => ItineraryDestCity.fromJson({ cityUid: `uid ${cnName}`, cityName: cnName });
const rowsNamed = (...names: string[]) =>
  names.map(cnName => ItineraryPoiSearchItem.fromJson({ cnName, poiUid: `uid ${cnName}` }));
const namesOf = (list: readonly { cnName?: string }[]) => list.map(({ cnName }) => cnName);
const failure = () => Promise.reject(new Error('offline'));

let picker: ItineraryPoiSelectNotifier;
const open = async (args: Partial<ItineraryPoiSelectArgs> = {}) => {
  picker = new ItineraryPoiSelectNotifier({ tripUid: '', mode: 'add', dayIndex: 0, ...args });
  await picker.open();
  await vi.waitFor(() => expect(picker.state.loading).toBe(false));
};
/** Opens the picker for a city with these places. */
const openCity = async (names: string[], args: Partial<ItineraryPoiSelectArgs> = {}) => {
  api.getTripPoiList.mockResolvedValueOnce(answer(rowsNamed(...names), { total: names.length }));
  await open({ destUid: iceland.uid, cityUid: city('维克').uid, ...args });
  await vi.waitFor(() => expect(namesOf(picker.state.poiList)).toEqual(names));
};

beforeEach(async () => {
  await freshDevice();
  for (const call of [api.getTripPoiList, api.getTripPoiRecommendList])
    call.mockReset().mockResolvedValue(answer([], { total: 0 }));
  api.getTripEditCountryListV1
    .mockReset()
    .mockImplementation(async region => answer(region === 'cn' ? [sichuan] : [iceland, norway]));
  api.getTripEditCityList
    .mockReset()
    .mockImplementation(async uid => answer(uid === iceland.uid ? [city('维克'), city('米湖')] : [city('奥斯陆')]));
  itineraryEditProvider().initDraft();
});

describe('the picker opens', () => {
  test.each([
    ['the city of the replaced stop', { cityUid: 'uid 米湖', destUid: iceland.uid }, '冰岛/米湖'],
    ['all of the destination when that city is unknown', { cityUid: 'uid 月亮', destUid: iceland.uid }, '冰岛/'],
    ['where the trip leads', { destUid: iceland.uid, place: '挪威' }, '冰岛/'],
    ['the first place that the trip names', { place: ' 挪威 ,冰岛' }, '挪威/'],
    ['nothing when that is not offered', { destUid: 'uid 月亮', place: '挪威' }, 'undefined/'],
  ])('on %s', async (_, args, shown) => {
    await open(args);
    const { destPrimary, destSecondary, mustChooseDest } = picker.state;
    expect([`${destPrimary?.cnName}/${destSecondary?.cnName ?? ''}`, mustChooseDest]).toEqual([shown, false]);
  });

  test('on what was searched for the trip before, without asking again; a new trip keeps it when it is saved', async () => {
    await openCity(['黑沙滩']);
    itineraryEditProvider().addFirstDay();
    await itineraryEditProvider().saveTrip();
    await open({ tripUid: 'N', destUid: norway.uid });
    expect(picker.state).toMatchObject({ destSecondary: { cnName: '维克' }, poiList: [{ cnName: '黑沙滩' }] });
    expect(api.getTripPoiList).toHaveBeenCalledOnce();
    await open();
    expect(picker.state).toMatchObject({ mustChooseDest: true, poiList: [] });
  });

  test('on nothing after a new trip was given up, whatever still arrives for it', async () => {
    await openCity(['黑沙滩']);
    const late = later<unknown>();
    api.getTripPoiList.mockReturnValueOnce(late.promise);
    picker.getList();
    itineraryEditProvider().exitEditMode();
    late.give(answer(rowsNamed('瀑布'), { total: 1 }));
    await vi.waitFor(() => expect(picker.state.arrivals).toBe(2));
    itineraryEditProvider().initDraft();
    await open();
    expect(picker.state).toMatchObject({ mustChooseDest: true, poiList: [] });
  });

  test('with what was typed while the destinations were loading', async () => {
    const destinations = later<unknown>();
    api.getTripEditCountryListV1.mockReturnValueOnce(destinations.promise);
    const opened = open({ destUid: iceland.uid });
    picker.updateKeyword('瀑布');
    destinations.give(answer([]));
    await opened;
    expect(picker.state).toMatchObject({ destPrimary: { cnName: '冰岛' }, keyword: '瀑布' });
  });

  test('again after the destinations did not come', async () => {
    api.getTripEditCountryListV1.mockImplementationOnce(failure);
    await open({ place: '挪威' });
    expect(picker.state.destPrimary).toBeUndefined();
    await picker.open();
    expect(picker.state.destPrimary?.cnName).toBe('挪威');
  });
});

describe('a search', () => {
  test('also loads recommended places if it finds few, and only then counts as complete', async () => {
    const recommendation = later<unknown>();
    api.getTripPoiRecommendList.mockReturnValueOnce(recommendation.promise);
    await openCity(['黑沙滩']);
    expect(picker.state).toMatchObject({ gettingMoreRecommend: true, arrivals: 0 });
    recommendation.give(answer(rowsNamed('瀑布'), { total: 1 }));
    await vi.waitFor(() => expect(picker.state.arrivals).toBe(1));
    expect(namesOf(picker.state.recommendPoiList)).toEqual(['瀑布']);

    picker.updateKeyword('教堂');
    await picker.getList();
    expect([picker.state.arrivals, picker.state.recommendPoiList]).toEqual([2, []]);
    expect(api.getTripPoiRecommendList).toHaveBeenCalledOnce();
  });

  test('of which the user no longer waits changes nothing', async () => {
    await openCity(['黑沙滩']);
    const [first, second] = [later<unknown>(), later<unknown>()];
    api.getTripPoiList.mockReturnValueOnce(first.promise).mockReturnValueOnce(second.promise);
    picker.selectType(1);
    picker.selectType(3);
    second.give(answer(rowsNamed('羊肉汤'), { total: 1 }));
    await vi.waitFor(() => expect(picker.state.loading).toBe(false));
    first.give(answer(rowsNamed('瀑布'), { total: 1 }));
    await picker.getMore();
    expect(namesOf(picker.state.poiList)).toEqual(['羊肉汤']);

    const third = later<unknown>();
    api.getTripPoiList.mockReturnValueOnce(third.promise);
    const refreshed = picker.getList();
    picker.updateKeyword('教');
    third.fail(new Error('offline'));
    await refreshed;
    expect(picker.state).toMatchObject({ loading: false, hasFailed: false, errorMessage: undefined });
    api.getTripPoiList.mockResolvedValueOnce(answer(rowsNamed('羊肉汤'), { total: 1 }));
    picker.updateKeyword(''); // the user clears the field and does not start a search
    await vi.waitFor(() => expect(namesOf(picker.state.poiList)).toEqual(['羊肉汤']));
  });

  test('asks for a failed page again; an empty one is the last', async () => {
    api.getTripPoiList.mockResolvedValueOnce(answer(rowsNamed('甲', '乙'), { total: 60 }));
    await open({ destUid: iceland.uid, cityUid: 'uid 维克' });
    await vi.waitFor(() => expect(picker.state.poiList).toHaveLength(2));
    api.getTripPoiList.mockImplementationOnce(failure);
    await picker.getMore();
    expect(picker.state).toMatchObject({ errorMessage: '加载失败，请稍候重试', gettingMore: false });
    picker.updateKeyword('还没有搜索的词');
    await picker.getMore();
    expect(api.getTripPoiList.mock.calls.slice(1).map(([{ keyWord }, page]) => [keyWord, page])).toEqual([
      ['', 2],
      ['', 2],
    ]);
    expect(picker.state.total).toBe(2);
  });

  test('goes on after a word was typed and taken back while a page was on its way', async () => {
    api.getTripPoiList.mockResolvedValueOnce(answer(rowsNamed('甲'), { total: 60 }));
    await open({ destUid: iceland.uid, cityUid: 'uid 维克' });
    await vi.waitFor(() => expect(picker.state.poiList).toHaveLength(1));
    const page = later<unknown>();
    api.getTripPoiList.mockReturnValueOnce(page.promise).mockResolvedValueOnce(answer(rowsNamed('乙'), { total: 60 }));
    picker.getMore();
    picker.updateKeyword('瀑');
    page.give(answer(rowsNamed('乙'), { total: 60 }));
    await new Promise(resolve => setTimeout(resolve));
    picker.updateKeyword('');
    await picker.getMore();
    expect(namesOf(picker.state.poiList)).toEqual(['甲', '乙']);
  });

  test('has found nothing only when nothing is recommended either', async () => {
    const recommendation = later<unknown>();
    api.getTripPoiRecommendList.mockReturnValueOnce(recommendation.promise);
    await openCity([]);
    expect(emptinessOf(picker.state)).toBe('loading');
    recommendation.give(answer(rowsNamed('瀑布'), { total: 1 }));
    await vi.waitFor(() => expect(emptinessOf(picker.state)).toBeUndefined());
    picker.updateKeyword('教堂');
    expect(emptinessOf(picker.state)).toBe('notFound');
  });
});

describe('picked places', () => {
  const pick = (...names: string[]) => {
    const { poiList, recommendPoiList } = picker.state;
    for (const name of names)
      picker.toggleSelection([...poiList, ...recommendPoiList].find(row => row.cnName === name) as never);
  };
  const planned = (dayIndex = 0) => namesOf(stopsOf(itineraryEditProvider().state.detail, dayIndex) ?? []);

  test('are added in the order of the taps, those of both lists together', async () => {
    api.getTripPoiRecommendList.mockResolvedValueOnce(answer(rowsNamed('丙'), { total: 1 }));
    await openCity(['甲', '乙']);
    await vi.waitFor(() => expect(picker.state.arrivals).toBe(1));
    pick('乙', '丙', '甲', '丙', '丙');
    expect(picker.applySelection()).toEqual({ dayIndex: 0, poiIndex: 0 });
    expect(planned()).toEqual(['乙', '甲', '丙']);
    picker.setDayIndex(-1);
    expect(picker.applySelection(picker.state.poiList.slice(0, 1))).toEqual({ dayIndex: -1, poiIndex: 0 });
    expect(planned(-1)).toEqual(['甲']);
  });

  test('replace the chosen stop, even if the map shows another day', async () => {
    await openCity(['甲', '乙']);
    itineraryEditProvider().addFirstDay();
    itineraryEditProvider().addDayAfter(0);
    pick('甲');
    picker.applySelection();
    await openCity(['甲', '乙'], { tripUid: 'other', mode: 'replace', replacePoiIndex: 0 });
    picker.setDayIndex(1);
    pick('甲', '乙');
    expect(picker.applySelection()).toEqual({ dayIndex: 0, poiIndex: 0 });
    expect([planned(0), planned(1)]).toEqual([['乙'], []]);
  });

  test.each([
    ['请先选择地点', {}, []],
    ['添加位置无效', { dayIndex: 9 }, ['甲']],
    ['未选择素材', { mode: 'replace', replacePoiIndex: 0 }, []],
    ['替换位置无效', { mode: 'replace' }, ['甲']],
    ['替换位置无效', { mode: 'replace', replacePoiIndex: 7 }, ['甲']],
  ] as const)('that cannot be put anywhere stay picked: %s %j', async (message, args, names) => {
    await openCity(['甲'], args);
    pick(...names);
    expect(picker.applySelection()).toBeUndefined();
    expect([picker.state.errorMessage, namesOf(picker.state.selectedList)]).toEqual([message, names]);
  });
});
