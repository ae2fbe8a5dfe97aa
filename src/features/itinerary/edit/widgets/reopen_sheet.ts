import type { OpenSheet } from '../data/open_sheet';
import { editDay, editRemark, editWay } from './day_sheets';
import { pickStartTime, pickStay } from './time_pickers';
import type { TripEditor } from './trip_editor';

type Opener<K> = (editor: TripEditor, sheet: Extract<OpenSheet, { kind: K }>) => unknown;

/** Opens each kind of sheet with what was entered before the app ended. The stop or day may be gone by now. */
const openers: { [K in OpenSheet['kind']]: Opener<K> } = {
  poiTravelEdit: (editor, { dayIndex, poiIndex, draft }) => editWay(editor, { dayIndex, poiIndex }, draft),
  useTimePicker: (editor, { dayIndex, poiIndex, ...rows }) => pickStay(editor, { dayIndex, poiIndex }, rows),
  startTimePicker: (editor, { dayIndex, value }) => pickStartTime(editor, dayIndex, value),
  dayEdit: (editor, { dayIndex, draft }) => editDay(editor, dayIndex, draft),
  poiRemark: (editor, { dayIndex, poiIndex, content, images: imageList }) =>
    editRemark(editor, { dayIndex, poiIndex }, { content, imageList }),
};

/** Opens the sheet that `keepSheet` was told about last. */
export const reopenSheet = (editor: TripEditor, sheet: OpenSheet) =>
  (openers[sheet.kind] as Opener<OpenSheet['kind']>)(editor, sheet);
