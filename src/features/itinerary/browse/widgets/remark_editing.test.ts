/*
 * Checks what becomes of a note's text when saving goes wrong or the user leaves early. The editor
 * sheet and the notifier's save are replaced, so a test plays the user through the sheet's props
 * and the server through the mock's answers. Calling writeRemark again stands for opening the note
 * anew, and sheet.unsaved then shows what was kept.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { later } from '../../../../testing/answers';
import { freshDevice, logInAs } from '../../../../testing/device';
import { type ItineraryDetailNotifier, itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { TripDetail } from '../../trip/data/trip_models';
import type { Remark } from '../../trip/data/trip_notes';
import { TripPoiRemarkEditorSheet } from '../../trip/widgets/trip_poi_remark_editor_sheet';
import { writeRemark } from './remark_editing';

/**
 * Each string is a day and each character the poiUid of one stop: trip('丙', '甲乙') has a day with
 * one stop and a day with two.
 */
const trip = (...days: string[]) => {
  const dayList = days.map(day => ({ dayPoiList: [...day].map(poiUid => ({ poiUid })) }));
  return TripDetail.fromJson({ tripUid: 'T', dayList } as never);
};
const texts = { heading: '', title: '', hint: '' };
const remark = (content: string): Remark => ({ content, imageList: [] });

type Save = ItineraryDetailNotifier['saveRemarkFromView'];
const save = vi.fn<Save>();
/** The sheet that was opened last, and what closes it. */
let sheet: Parameters<typeof TripPoiRemarkEditorSheet.show>[0];
let close: (isDone?: true) => void;

beforeEach(async () => {
  await freshDevice();
  await logInAs(1);
  // Also drops the recorded calls and any queued answers, so lastCall cannot come from an earlier
  // test.
  save.mockReset();
  vi.spyOn(itineraryDetailProvider(), 'saveRemarkFromView').mockImplementation(save);
  vi.spyOn(TripPoiRemarkEditorSheet, 'show').mockImplementation(props => {
    sheet = props;
    // Stays pending until close is called, as an open sheet does. That is why the tests do not
    // simply await writeRemark.
    return new Promise(resolve => {
      close = resolve;
    });
  });
});

test('a note whose answer was lost counts as the user’s own when it is found in the trip later', async () => {
  // Not awaited: writeRemark reaches the sheet without pausing, so sheet is already set on the
  // next line.
  writeRemark(trip('甲乙'), { dayIndex: 0 }, texts);
  save.mockResolvedValue({ failure: '保存失败' });
  expect(await sheet.onSave(remark('一'))).toBe(false);
  sheet.onChange?.(remark('二'));

  // A new day now comes first, so the note's day has moved from index 0 to 1. The kept text must
  // follow it there and not turn up at the old index.
  writeRemark(trip('丙', '甲乙'), { dayIndex: 0 }, texts);
  expect(sheet.unsaved).toBeUndefined();
  writeRemark(trip('丙', '甲乙'), { dayIndex: 1 }, texts);
  expect(sheet.unsaved?.content).toBe('二');
  await sheet.onSave(remark('二'));
  // The empty note is what the trip had at first; 一 was added by the failed save, and 二 by this
  // one. The list survives the reopening because it is kept with the text.
  expect(save.mock.lastCall?.[1].known.map(({ content }) => content)).toEqual(['', '一', '二']);
});

test('a user who leaves while a note is being saved gets the text back only if saving fails', async () => {
  const open = () => {
    const end = later<Awaited<ReturnType<Save>>>();
    save.mockReturnValueOnce(end.promise);
    const left = writeRemark(trip('甲'), { dayIndex: 0, poiIndex: 0 }, texts);
    const saved = sheet.onSave(remark('一'));
    // Closes without isDone while the answer is still outstanding, so writeRemark itself does not
    // forget the text.
    close();
    return { left, saved, end };
  };
  // In the second case another note is in the way. With the sheet closed, save shows a message
  // instead of asking whether to replace it, and gives false.
  const ends = [{ failure: '保存失败' }, { theirs: remark('朋友') }, { isSaved: true }] as const;
  for (const result of ends) {
    const { left, saved, end } = open();
    await left;
    end.give(result);
    expect(await saved).toBe('isSaved' in result);
    writeRemark(trip('甲'), { dayIndex: 0, poiIndex: 0 }, texts);
    expect(sheet.unsaved?.content).toBe('isSaved' in result ? undefined : '一');
  }
});
