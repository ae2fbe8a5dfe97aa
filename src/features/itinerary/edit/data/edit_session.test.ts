import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import type { TripEditArgs } from '../../../../navigation/route_types';
import { ApiException } from '../../../../network/api_exception';
import { RestoreCoordinator, rootUidOf } from '../../../../services/restore_coordinator';
import { ArrivedBefore } from '../../../../services/send_once';
import { answer, later } from '../../../../testing/answers';
import { freshDevice, logInAs } from '../../../../testing/device';
import { resetProviders } from '../../../../utils/notifier';
import { StorageUtil } from '../../../../utils/storage_util';
import { TripDetail } from '../../trip/data/trip_models';
import { saveChange } from '../../trip/data/trip_saving';
import { ItineraryEditDraftStorage } from './edit_drafts';
import { EditSession } from './edit_session';
import { itineraryEditProvider } from './itinerary_edit_notifier';

const { api, leaving } = vi.hoisted(() => ({
  api: {
    getTripMainDetail: vi.fn(),
    getTripDetail: vi.fn(),
    getLegs: vi.fn(async () => []),
    getPoiDirectionInfo: vi.fn(async () => ({ data: {} })),
    getWeather: vi.fn(async () => ({ data: {} })),
    saveTrip: vi.fn(),
  },
  leaving: new Set<() => void>(),
}));
vi.mock('../../trip/data/itinerary_api', () => ({ itineraryApiProvider: () => api }));
vi.mock('../../../../platform/other_tabs', () => ({
  reserve: async () => () => {},
  whileNoOtherTab: (_: string, work: () => Promise<unknown>) => work(),
}));
vi.mock('../../../../platform/lifecycle', () => ({
  isInForeground: () => true,
  onLeavingForeground: (listener: () => void) => {
    leaving.add(listener);
    return () => leaving.delete(listener);
  },
}));

const trip = (json: object = {}) =>
  TripDetail.fromJson({
    tripUid: 'T',
    name: '环湖',
    type: 3,
    diy: true,
    dayList: [{ dayPoiList: [{ cnName: '甲' }, { cnName: '乙' }] }, { dayPoiList: [{ cnName: '丙' }] }],
    ...json,
  } as never);
/** What the server has. */
let stored: TripDetail;
const offer = vi.fn<(savedAt: Date) => Promise<boolean | undefined>>();
const offerNewTrip = vi.fn<(refusal: string) => Promise<boolean | undefined>>();
let session: EditSession;

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  await freshDevice();
  leaving.clear();
  stored = trip();
  offer.mockReset().mockResolvedValue(true);
  api.getTripMainDetail.mockReset().mockImplementation(async () => answer(stored));
  api.getTripDetail.mockReset().mockImplementation(async () => answer(stored));
  api.saveTrip.mockReset().mockImplementation(async (saved: TripDetail) => {
    stored = { ...saved, tripUid: saved.tripUid || 'N', diy: true };
    return stored.tripUid;
  });
});
afterEach(() => {
  session.end();
  vi.useRealTimers();
});

const own: TripEditArgs = { tripUid: 'T' };
const fresh: TripEditArgs = { tripUid: '', createDraft: true };
const copy: TripEditArgs = { tripUid: 'T', useCreateDraftCache: true };
async function open(args = own) {
  session = new EditSession(args, offer, offerNewTrip);
  session.begin();
  await vi.advanceTimersByTimeAsync(0);
  return itineraryEditProvider();
}
/** The app ends at once, and starts again with the editor. */
async function killAndOpen(args = own) {
  const now = Date.now();
  vi.clearAllTimers();
  vi.setSystemTime(now);
  resetProviders();
  await RestoreCoordinator.instance.resume(rootUidOf(args));
  return open(args);
}
const note = (text: string) => itineraryEditProvider().updateDayInfo(0, { dayTips: text });
const noteIn = (detail?: TripDetail) => detail?.dayList[0]?.dayTips;
const draftOf = (tripUid: string) => noteIn(ItineraryEditDraftStorage.load(tripUid)?.detail);

describe('changes', () => {
  test('are stored as a draft after a pause; the draft is deleted once they are undone', async () => {
    await open();
    note('带伞');
    await vi.advanceTimersByTimeAsync(800);
    note('带伞和雨鞋');
    await vi.advanceTimersByTimeAsync(800);
    expect(draftOf('T')).toBeUndefined();
    await vi.advanceTimersByTimeAsync(100);
    expect(draftOf('T')).toBe('带伞和雨鞋');
    itineraryEditProvider().updateDayInfo(0, { dayTips: undefined });
    expect(StorageUtil.keysFrom('itinerary_edit_draft_')).toEqual([]);
  });

  test('are stored at once when the app may end or the page closes', async () => {
    await open();
    note('带伞');
    for (const leave of leaving) leave();
    expect(draftOf('T')).toBe('带伞');
    note('带伞和雨鞋');
    session.end();
    expect(draftOf('T')).toBe('带伞和雨鞋');
  });

  test('that are discarded or saved leave no draft', async () => {
    const editor = await open(fresh);
    note('带伞');
    session.store();
    expect(draftOf('')).toBe('带伞');
    expect(await editor.saveTrip()).toBe('saved');
    expect(StorageUtil.containsKey('itinerary_create_draft')).toBe(false);
    note('带伞和雨鞋');
    session.store();
    expect([draftOf(''), draftOf('N')]).toEqual([undefined, '带伞和雨鞋']);
    session.discard();
    session.end();
    expect(StorageUtil.keysFrom('itinerary_edit_draft_')).toEqual([]);
  });

  test.each([
    ['are gone once they are saved', false, undefined],
    ['stay when that fails', true, '带伞'],
  ])('whose editor was closed while they were being saved %s', async (_, fails, left) => {
    const editor = await open(fresh);
    note('带伞');
    const saved = later<string>();
    api.saveTrip.mockReturnValueOnce(saved.promise);
    const saving = editor.saveTrip();
    session.end();
    expect(draftOf('')).toBe('带伞');
    await open(fresh); // waits for the save that is still running
    await vi.advanceTimersByTimeAsync(6000);
    if (fails) saved.fail(new Error('offline'));
    else saved.give('N');
    await saving;
    await vi.waitFor(() => expect(editor.state.editMode).toBe(true));
    expect([draftOf(''), offer.mock.calls.length]).toEqual([left, left ? 1 : 0]);
  });

  test('of one user are not written for the next', async () => {
    await logInAs(7);
    await open();
    note('带伞');
    session.store();
    await logInAs(7);
    note('带伞和雨鞋');
    session.store();
    expect(draftOf('T')).toBe('带伞和雨鞋');
    await logInAs(8);
    note('带伞、雨鞋和茶');
    session.store();
    expect(StorageUtil.keysFrom('itinerary_edit_draft_')).toEqual([]);
    expect(StorageUtil.containsKey('app_restore_snapshot')).toBe(false);
  });

  test('of one user are gone when the next one leaves', async () => {
    await logInAs(7);
    await open();
    note('带伞');
    await logInAs(8);
    session.end();
    expect(StorageUtil.keysFrom('itinerary_edit_draft_')).toEqual([]);
  });
});

describe('a draft of an earlier edit', () => {
  beforeEach(async () => {
    await open();
    note('带伞');
    session.end();
  });

  test('is offered, and stays untouched until the user has chosen', async () => {
    const choice = later<boolean>();
    offer.mockReturnValue(choice.promise);
    const editor = await open();
    expect(offer).toHaveBeenCalledOnce();
    note('别的');
    await vi.advanceTimersByTimeAsync(2000);
    expect(draftOf('T')).toBe('带伞');
    choice.give(true);
    await vi.advanceTimersByTimeAsync(0);
    expect(noteIn(editor.state.detail)).toBe('带伞');
    expect(editor.hasUnsavedChanges()).toBe(true);
  });

  test('is deleted if the user refuses it, or if the server has the same content', async () => {
    offer.mockResolvedValue(false);
    expect(noteIn((await open()).state.detail)).toBeUndefined();
    expect(draftOf('T')).toBeUndefined();
    note('带伞');
    session.end();
    offer.mockClear();
    stored = trip({ dayList: [{ dayTips: '带伞', dayPoiList: trip().dayList[0]?.dayPoiList }, trip().dayList[1]] });
    await open();
    expect(offer).not.toHaveBeenCalled();
    expect(draftOf('T')).toBeUndefined();
  });

  test('is not offered if the server had it before a later save', async () => {
    stored = ItineraryEditDraftStorage.load('T')?.detail as TripDetail; // a save whose answer was lost
    await saveChange(api as never, 'T', now => ({ ...now, name: '环湖七日' }));
    await open();
    expect(offer).not.toHaveBeenCalled();
  });

  test('does not silently take away what was saved elsewhere since it was made', async () => {
    stored = trip({ name: '环湖七日' });
    const editor = await open();
    expect(await editor.saveTrip()).toBe('changedElsewhere');
  });
});

describe('trips that were never saved', () => {
  const leftIn = async (args: TripEditArgs, text: string) => {
    await open(args);
    note(text);
    session.end();
  };

  test('come back when the user opens the same template, or begins another new trip', async () => {
    stored = trip({ diy: false });
    await leftIn(fresh, '带伞');
    await leftIn(copy, '带茶');
    expect(offer).not.toHaveBeenCalled();
    for (const [args, text] of [[fresh, '带伞'] as const, [copy, '带茶'] as const]) {
      expect(noteIn((await open(args)).state.detail)).toBe(text);
      session.end();
    }
    offer.mockResolvedValue(false);
    await open(copy);
    expect([draftOf(''), draftOf('T')]).toEqual(['带伞', undefined]);
    expect(StorageUtil.keysFrom('itinerary_edit_draft_')).toEqual([]);
  });
});

test('a new trip that needs a second save is not offered when the user begins another one meanwhile', async () => {
  const editor = await open(fresh);
  note('带伞');
  const second = later<string>();
  api.saveTrip.mockRejectedValueOnce(new ArrivedBefore({ tripUid: 'N' })).mockReturnValueOnce(second.promise);
  editor.saveTrip();
  session.end();
  await open(fresh);
  second.give('N');
  await vi.advanceTimersByTimeAsync(0);
  expect([offer.mock.calls, noteIn(editor.state.detail)]).toEqual([[], '']);
});

describe('after the app was ended', () => {
  const sheet = { kind: 'poiRemark' as const, dayIndex: 1, poiIndex: 0, content: '早点去', images: ['a.png'] };

  test('the editor comes back as it was, also if the app ends again at once', async () => {
    const editor = await open();
    note('带伞');
    session.view.open(1);
    const [stop] = editor.state.detail.dayList[1]?.dayPoiList ?? [];
    if (stop) session.view.toggle(stop);
    session.view.scrollTop = 80;
    session.view.restAt({ top: 200, height: 800, isHigh: true });
    session.keepSheet(sheet);
    await vi.advanceTimersByTimeAsync(900);

    for (const _ of ['once', 'again']) {
      const { state } = await killAndOpen();
      expect(noteIn(state.detail)).toBe('带伞');
      const { opened, selected, sheetToReopen } = session.view.state;
      expect(opened).toEqual({ dayIndex: 1, at: { scrollTop: 80 } });
      expect([...selected]).toEqual([state.detail.dayList[1]?.dayPoiList[0]?.editId]);
      expect([session.view.startsAt, sheetToReopen]).toEqual([0.25, sheet]);
    }
    expect(offer).not.toHaveBeenCalled();
  });

  test.each<[string, TripEditArgs]>([
    ['a new trip', fresh],
    ['a copy', copy],
  ])('%s that had been saved is changed, not created again', async (_, args) => {
    stored = trip({ diy: false });
    const editor = await open(args);
    note('带伞');
    await editor.saveTrip();
    for (const again of [false, true]) {
      if (again) note('带伞和雨鞋');
      session.store();
      await vi.advanceTimersByTimeAsync(0);
      const { state } = await killAndOpen(args);
      expect([state.detail.tripUid, noteIn(state.detail)]).toEqual(['N', again ? '带伞和雨鞋' : '带伞']);
      expect(itineraryEditProvider().hasUnsavedChanges()).toBe(again);
    }
  });

  test.each([
    ['is replaced by the next save', true, 'restored', ['', 'first']],
    ['is replaced, also if it had no changes', false, 'restored', ['', 'first']],
    ['is replaced when its draft is continued', true, 'offered', ['', 'first']],
    ['is not replaced by another new trip', true, 'refused', ['']],
  ])('a new trip whose save got no answer %s', async (_, isChanged, how, uids) => {
    const editor = await open(fresh);
    if (isChanged) note('带伞');
    session.store();
    await vi.advanceTimersByTimeAsync(0);
    const { draftId } = editor;
    api.saveTrip.mockImplementationOnce(async (_, id) => {
      if (id === draftId) throw new ArrivedBefore({ tripUid: 'first' });
      return 'second';
    });
    if (how !== 'restored') await StorageUtil.remove('app_restore_snapshot');
    offer.mockResolvedValue(how === 'offered');
    const again = await killAndOpen(fresh);
    note('带伞和雨鞋');
    expect(await again.saveTrip()).toBe('saved');
    expect(api.saveTrip.mock.calls.map(([{ tripUid }]) => tripUid)).toEqual(uids);
  });

  test('the edited trip counts as the user’s own, also if the login has ended meanwhile', async () => {
    await open();
    note('带伞');
    await vi.advanceTimersByTimeAsync(900);
    stored = trip({ diy: false }); // as the server describes it to a stranger
    const { state } = await killAndOpen();
    expect([state.detail.tripUid, noteIn(state.detail)]).toEqual(['T', '带伞']);
  });

  test('changes come back even if the device had no room for their draft', async () => {
    await open();
    const { put } = IDBObjectStore.prototype;
    const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, ...item) {
      if (String(item[1]).includes('_draft_')) throw new DOMException('full', 'QuotaExceededError');
      return put.apply(this, item);
    });
    onTestFinished(() => full.mockRestore());
    note('带伞');
    await vi.advanceTimersByTimeAsync(900);
    for (const _ of ['once', 'again']) {
      const { state } = await killAndOpen();
      expect(noteIn(state.detail)).toBe('带伞');
      await vi.advanceTimersByTimeAsync(0);
    }
  });

  test('if the draft is newer than the stored page, the draft counts', async () => {
    const { state } = await open();
    session.store();
    await vi.advanceTimersByTimeAsync(0);
    await ItineraryEditDraftStorage.save({ detail: { ...state.detail, name: '环湖七日' } });
    const again = await killAndOpen();
    expect([again.state.detail.name, again.hasUnsavedChanges()]).toEqual(['环湖七日', true]);
  });

  test.each([
    ['counts neither as unsaved nor', '带伞', false],
    ['that the user changed before the end does not count', '带伞和手套', true],
  ])('a save that was cut short %s as somebody else’s change', async (_, last, isUnsaved) => {
    const editor = await open();
    note('带伞');
    await vi.advanceTimersByTimeAsync(900);
    api.saveTrip.mockImplementationOnce(async (saved: TripDetail) => {
      stored = saved;
      return new Promise(() => {}); // the app ends before the answer comes
    });
    editor.saveTrip();
    await vi.advanceTimersByTimeAsync(0);
    note(last);
    await vi.advanceTimersByTimeAsync(900);
    const again = await killAndOpen();
    expect([noteIn(again.state.detail), again.hasUnsavedChanges()]).toEqual([last, isUnsaved]);
    note('带伞和雨鞋');
    expect(await again.saveTrip()).toBe('saved');
  });

  test('a trip without changes shows what the server has by now', async () => {
    await open();
    session.store();
    await vi.advanceTimersByTimeAsync(0);
    stored = trip({ name: '环湖七日' });
    const editor = await killAndOpen();
    expect(editor.state.detail.name).toBe('环湖七日');
    expect(editor.hasUnsavedChanges()).toBe(false);
  });

  test.each([
    ['come back', trip(), 1],
    ['are dropped when a friend has changed the trip', trip({ dayList: trip().dayList.toReversed() }), 0],
  ])('an open sheet and selected stops without changes %s', async (_, now, count) => {
    const { state } = await open();
    const [stop] = state.detail.dayList[0]?.dayPoiList ?? [];
    if (stop) session.view.toggle(stop);
    session.keepSheet({ kind: 'poiRemark', dayIndex: 0, poiIndex: 0, content: '', images: [] });
    await vi.advanceTimersByTimeAsync(900);
    stored = now;
    await killAndOpen();
    const { selected, sheetToReopen } = session.view.state;
    expect([selected.size, sheetToReopen ? 1 : 0]).toEqual([count, count]);
  });

  test('the changes come back once the network does; if the editor is closed before, the next edit is stored as usual', async () => {
    await open();
    note('带伞');
    await vi.advanceTimersByTimeAsync(900);
    api.getTripMainDetail.mockRejectedValueOnce(new Error('offline'));
    const editor = await killAndOpen();
    expect(session.view.state.phase).toBe('failed');
    await session.open();
    expect(noteIn(editor.state.detail)).toBe('带伞');

    session.store();
    await vi.advanceTimersByTimeAsync(0);
    api.getTripMainDetail.mockRejectedValueOnce(new Error('offline'));
    await killAndOpen();
    session.end();
    await open();
    session.store();
    await vi.advanceTimersByTimeAsync(0);
    expect(StorageUtil.containsKey('app_restore_snapshot')).toBe(true);
  });
});

test('a text in an open sheet is kept in the draft, also if the editor could not open again', async () => {
  await open();
  session.keepSheet({ kind: 'poiRemark', dayIndex: 1, poiIndex: 0, content: '早点去', images: [] });
  await vi.advanceTimersByTimeAsync(900);
  api.getTripMainDetail.mockRejectedValueOnce(new Error('offline'));
  await killAndOpen();
  session.end();

  const { state } = await open();
  expect(offer).toHaveBeenCalledOnce();
  expect(state.detail.dayList[1]?.dayPoiList[0]?.tripRemarkVo?.content).toBe('早点去');
  itineraryEditProvider().updatePoiRemark({ dayIndex: 1, poiIndex: 0 }, '', []);
  session.end();
  expect(StorageUtil.keysFrom('itinerary_edit_draft_')).toEqual([]);
});

describe('of a trip that was deleted elsewhere, the changes', () => {
  beforeEach(async () => {
    await open();
    note('带伞');
    await vi.advanceTimersByTimeAsync(900);
    api.getTripMainDetail.mockRejectedValue(new ApiException('路书不存在或已删除', { status: 200, code: 500 }));
  });

  test('can become a new trip, also when the app ends again', async () => {
    offerNewTrip.mockResolvedValue(true);
    for (const _ of ['once', 'again']) {
      const { state } = await killAndOpen();
      expect([session.view.state.phase, state.detail.tripUid, noteIn(state.detail)]).toEqual(['open', '', '带伞']);
      await vi.waitFor(() => expect(StorageUtil.keysFrom('itinerary_edit_draft_')).toHaveLength(1));
    }
    expect(await itineraryEditProvider().saveTrip()).toBe('saved');
    expect([stored.tripUid, noteIn(stored)]).toEqual(['N', '带伞']);
    expect(StorageUtil.keysFrom('itinerary_edit_draft_')).toEqual([]);
  });

  test.each([
    ['go when the user does not want that', false, undefined],
    ['stay until the user has decided', undefined, '带伞'],
  ])('%s', async (_, choice, left) => {
    offerNewTrip.mockResolvedValue(choice);
    const { state } = await killAndOpen();
    expect([session.view.state.phase, state.refusal]).toEqual(['failed', '路书不存在或已删除']);
    expect(draftOf('T')).toBe(left);
  });
});

test('a second editor does not open, and leaves the first one alone', async () => {
  await open();
  const second = new EditSession({ tripUid: 'X' }, offer, offerNewTrip);
  expect(await second.begin()).toBe(false);
  second.end();
  note('带伞');
  session.store();
  expect(draftOf('T')).toBe('带伞');
});
