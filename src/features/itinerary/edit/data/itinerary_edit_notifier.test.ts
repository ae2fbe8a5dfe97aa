import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ApiException } from '../../../../network/api_exception';
import { ArrivedBefore } from '../../../../services/send_once';
import { later, offline } from '../../../../testing/answers';
import { freshDevice } from '../../../../testing/device';
import { StorageUtil } from '../../../../utils/storage_util';
import type { ItineraryApi } from '../../trip/data/itinerary_api';
import { legAnswers } from '../../trip/data/trip_legs';
import { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import { ItineraryEditDraftStorage } from './edit_drafts';
import { enteredTrip } from './edit_entry';
import { ItineraryEditNotifier } from './itinerary_edit_notifier';

const stop = (name: string, lng: number) => ({ cnName: name, poiUid: name, lat: 30, lng, cityName: '城' });
const trip = (more: object = {}) =>
  TripDetail.fromJson({
    tripUid: 'T',
    name: '环湖',
    type: 3,
    diy: true,
    dayList: [{ cnName: '城', dayPoiList: [stop('甲', 100), stop('乙', 101), stop('丙', 102)] }],
    ...more,
  } as never);
const answer = <T>(data: T, code = 200) => ({ code, data, raw: undefined });

/** What the server has. */
let stored = trip();
const api = {
  getTripMainDetail: vi.fn(async () => answer(stored)),
  getTripDetail: vi.fn(async () => answer(stored)),
  getLegs: vi.fn(async (stops: readonly TripPoiItem[]) =>
    legAnswers(
      stops,
      [0, 2],
      [
        { distance: 10, duration: 10, path: [] },
        { distance: 20, duration: 20, path: [] },
      ],
    ),
  ),
  getPoiDirectionInfo: vi.fn(async () => answer({ distance: 5, duration: 50, path: [] })),
  getWeather: vi.fn(async () => answer({})),
  saveTrip: vi.fn(async (saved: TripDetail) => {
    stored = saved;
    return 'T';
  }),
};
let editor: ItineraryEditNotifier;

beforeEach(async () => {
  for (const call of Object.values(api)) call.mockReset();
  stored = trip();
  await freshDevice();
  editor = new ItineraryEditNotifier(api as unknown as ItineraryApi);
});
const open = async () => {
  await editor.initForEdit('T');
  editor.enterEditMode(false);
};
const ways = () =>
  editor.state.detail.dayList[0]?.dayPoiList.map(({ cnName, duration }) => `${cnName}${duration ?? ''}`);

test('a trip that was deleted elsewhere can be saved as a new one', async () => {
  await open();
  editor.updateDayInfo(0, { dayTips: '带伞' });
  const refused = new ApiException('路书不存在或已删除', { status: 200, code: 500 });
  api.getTripMainDetail.mockRejectedValueOnce(refused).mockRejectedValueOnce(refused);
  expect([await editor.saveTrip(), editor.state.refusal]).toEqual(['gone', '路书不存在或已删除']);
  editor.becomeNew();
  expect(await editor.saveTrip()).toBe('saved');
  expect(api.saveTrip.mock.calls.map(([{ tripUid }]) => tripUid)).toEqual(['']);
});

test('a server that fails is not taken for one that has deleted the trip', async () => {
  await open();
  const crash = new ApiException('java.lang.NullPointerException', { status: 200, code: 500 });
  api.saveTrip.mockRejectedValueOnce(crash);
  api.getTripMainDetail.mockResolvedValueOnce(answer(stored)).mockRejectedValueOnce(crash);
  expect([await editor.saveTrip(), editor.state.errorMessage]).toEqual(['failed', '保存失败，请稍候重试']);
});

describe('ways', () => {
  test('that the app has looked up do not count as unsaved changes', async () => {
    await open();
    await vi.waitFor(() => expect(ways()).toEqual(['甲10', '乙20', '丙']));
    expect(editor.hasUnsavedChanges()).toBe(false);
    editor.movePois([{ dayIndex: 0, poiIndex: 0 }], { dayIndex: 0, poiIndex: 3 });
    expect(ways()).toEqual(['乙20', '丙', '甲10']);
    await vi.waitFor(() => expect(ways()).toEqual(['乙20', '丙50', '甲10']));
    expect(api.getPoiDirectionInfo).toHaveBeenCalledOnce();
    editor.movePois([{ dayIndex: 0, poiIndex: 2 }], { dayIndex: 0, poiIndex: 0 });
    expect(ways()?.slice(0, 2)).toEqual(['甲10', '乙20']);
  });

  test('of several changes in a row all arrive, though they are late', async () => {
    await open();
    await vi.waitFor(() => expect(ways()).toEqual(['甲10', '乙20', '丙']));
    editor.addPois(0, [TripPoiItem.fromJson(stop('丁', 103))]);
    editor.addPois(0, [TripPoiItem.fromJson(stop('戊', 104))]);
    editor.deletePois([{ dayIndex: 0, poiIndex: 1 }]);
    await vi.waitFor(() => expect(ways()).toEqual(['甲50', '丙50', '丁50', '戊']));
    api.getPoiDirectionInfo.mockImplementationOnce(offline);
    editor.deletePois([{ dayIndex: 0, poiIndex: 1 }]);
    await vi.waitFor(() => expect(editor.state.errorMessage).toBe('获取路线信息失败，请稍候重试'));
  });

  test('that are still being looked up during a save arrive after it', async () => {
    await open();
    await vi.waitFor(() => expect(ways()).toEqual(['甲10', '乙20', '丙']));
    editor.deletePois([{ dayIndex: 0, poiIndex: 1 }]);
    expect(await editor.saveTrip()).toBe('saved');
    expect(ways()).toEqual(['甲', '丙']);
    await vi.waitFor(() => expect(ways()).toEqual(['甲50', '丙']));
    expect(editor.hasUnsavedChanges()).toBe(false);
  });

  test('of a trip that was left do not arrive in the next', async () => {
    await open();
    editor.deletePois([{ dayIndex: 0, poiIndex: 1 }]);
    editor.initDraft();
    await new Promise(resolve => setTimeout(resolve, 10));
    expect(editor.state.detail).toMatchObject({ tripUid: '', dayList: [{ dayPoiList: [], dayDuration: 0 }] });
  });
});

describe('saving', () => {
  test.each([
    [{ name: ' ' }, 'needsInfo', '请输入路书标题'],
    [{ dayList: [] }, 'failed', '行程应当至少包含一天'],
    [
      { dayList: [{}, { dayPoiList: [{ cnName: '营地', lat: 95, lng: 1 }] }] },
      'failed',
      '第2天【营地】的经纬度信息错误，请检查',
    ],
  ])('%j is refused', async (more, result, message) => {
    api.getTripMainDetail.mockResolvedValueOnce(answer(trip(more)));
    await open();
    expect(await editor.saveTrip()).toBe(result);
    expect(editor.state.errorMessage).toBe(message);
    expect(api.saveTrip).not.toHaveBeenCalled();
  });

  test('asks before it takes away what somebody else has written since', async () => {
    await open();
    editor.updatePoiRemark({ dayIndex: 0, poiIndex: 0 }, '早点去', []);
    api.getTripMainDetail.mockResolvedValueOnce(answer(trip({ name: '环湖七日' })));
    expect(await editor.saveTrip()).toBe('changedElsewhere');
    expect(await editor.saveTrip({ overwrite: true })).toBe('saved');
    expect(api.saveTrip.mock.lastCall?.[0].dayList[0]?.dayPoiList[0]?.tripRemarkVo?.content).toBe('早点去');
    expect(editor.hasUnsavedChanges()).toBe(false);
  });

  test('does not take for somebody else’s change what the server stores in another way', async () => {
    editor.initDraft();
    editor.addPois(0, [TripPoiItem.fromJson({ cnName: '面馆', type: 3 })]);
    api.getTripMainDetail.mockImplementationOnce(offline); // so the editor goes on with the trip as it was sent
    expect(await editor.saveTrip()).toBe('saved');
    const dayList = stored.dayList.map(day => ({
      ...day,
      dayPoiList: day.dayPoiList.map(stop => ({ ...stop, enName: '', tripRemarkVo: { content: '', imageList: [] } })),
    }));
    stored = { ...stored, tripUid: 'T', place: '', author: '阿青', dayList };
    editor.addDayAfter(0);
    expect(await editor.saveTrip()).toBe('saved');
  });

  test('that ends when another trip is open does not show there', async () => {
    await open();
    const answer = later<string>();
    api.saveTrip.mockReturnValueOnce(answer.promise);
    const saving = editor.saveTrip();
    await vi.waitFor(() => expect(api.saveTrip).toHaveBeenCalled());
    editor.initDraft();
    answer.give('T');
    await saving;
    expect(editor.state.detail.tripUid).toBe('');
  });

  test('keeps the identity of the stops, and keeps the sent trip if it cannot be loaded again', async () => {
    await open();
    const ids = () => editor.state.detail.dayList[0]?.dayPoiList.map(each => each.editId);
    const before = ids();
    expect(await editor.saveTrip()).toBe('saved');
    expect(ids()).toEqual(before);
    editor.updateRecommendInfo('慢慢走');
    api.getTripMainDetail.mockResolvedValueOnce(answer(stored)).mockImplementationOnce(offline);
    expect(await editor.saveTrip()).toBe('saved');
    expect(editor.state.detail.recommendInfo?.content).toBe('慢慢走');
    api.saveTrip.mockImplementationOnce(offline);
    expect(await editor.saveTrip()).toBe('failed');
    expect(editor.state.errorMessage).toBe('保存失败，请稍候重试');
  });

  test('gives a new trip its uid at once; a save whose answer was lost does not count as a friend’s change', async () => {
    editor.initDraft();
    const readAgain = later<ReturnType<typeof answer<TripDetail>>>();
    api.getTripMainDetail.mockReturnValueOnce(readAgain.promise);
    const saving = editor.saveTrip();
    await vi.waitFor(() => expect(editor.state.detail.tripUid).toBe('T'));
    expect(editor.hasUnsavedChanges()).toBe(false);
    stored = { ...stored, tripUid: 'T' };
    readAgain.give(answer(stored));
    expect(await saving).toBe('saved');

    editor.addDayAfter(0);
    api.saveTrip.mockImplementationOnce(async saved => {
      stored = saved;
      return offline();
    });
    expect(await editor.saveTrip()).toBe('failed');
    editor.addDayAfter(0);
    expect(await editor.saveTrip()).toBe('saved');
  });
});

test('a new trip whose first answer was lost keeps its uid, also if the next save fails', async () => {
  editor.initDraft();
  const arrived = new ArrivedBefore({ tripUid: 'first' });
  api.saveTrip.mockImplementationOnce(offline).mockRejectedValueOnce(arrived).mockImplementationOnce(offline);
  for (const result of ['failed', 'failed', 'saved']) {
    editor.addDayAfter(0);
    expect(await editor.saveTrip()).toBe(result);
  }
  expect(api.saveTrip.mock.calls.map(([{ tripUid }]) => tripUid)).toEqual(['', '', 'first', 'first']);
});

test('a draft comes back as it was, as unsaved changes; a broken one is none', async () => {
  await open();
  editor.updateDayInfo(0, { cnName: '老城', hasAutoTitle: false });
  await ItineraryEditDraftStorage.save(editor.state);
  const draft = ItineraryEditDraftStorage.load('T');
  await open();
  if (draft) editor.restore(draft);
  expect(editor.state.detail.dayList[0]).toMatchObject({ cnName: '老城', hasAutoTitle: false });
  expect(editor.hasUnsavedChanges()).toBe(true);
  for (const text of ['', '[]', '{"detail":{},"savedAt":0}', '{"detail":{}', '{"savedAt":5}']) {
    await StorageUtil.setString('itinerary_create_draft', text);
    expect(ItineraryEditDraftStorage.load('')).toBeUndefined();
  }
});

/** Whether the trip stays the same, who becomes its author, and whether it gets new dates. */
describe('entering the editor', () => {
  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 2, 5, 12) });
    await StorageUtil.setString('user_info', '{"nickName":"小林"}');
  });
  const template = { type: 1, diy: false, place: '杭州,苏州', author: '设计师', dayList: [{}, {}] };
  test.each([
    ['a template', template, false, ['', 3, '小林的杭州&苏州旅行路书-2025/03', '小林', '2025-03-06']],
    ['a template shared with the user', template, true, ['T', 1, '环湖', '设计师', undefined]],
    [
      'a dated professional trip',
      { ...template, startDate: '2025-05-01' },
      false,
      ['T', 1, '环湖', '设计师', '2025-05-02'],
    ],
    ['one’s own trip', { author: '我' }, false, ['T', 3, '环湖', '我', undefined]],
    ['somebody else’s trip', { diy: false, author: '他' }, false, ['', 3, '环湖', '小林', undefined]],
    [
      'somebody else’s shared trip',
      { diy: false, author: '他', isCollaborator: true },
      false,
      ['T', 3, '环湖', '他', undefined],
    ],
  ])('%s', (_, more, isCollaborative, expected) => {
    const friends = [{ status: true }];
    const entered = enteredTrip(trip({ ...more, collaborationsList: friends }), isCollaborative);
    const { tripUid, type, name, author, endDate } = entered;
    expect([tripUid, type, name, author, endDate]).toEqual(expected);
    expect(entered.collaborationsList).toHaveLength(tripUid ? 1 : 0); // a copy has no other planners at first
    vi.useRealTimers();
  });
});
