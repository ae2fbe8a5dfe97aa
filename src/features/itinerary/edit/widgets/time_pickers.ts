/*
 * Opens wheel pickers for the time a day begins and for the length of a stay, and writes the
 * confirmed choice to the trip. While a picker is open, each turn of a wheel is reported to
 * keepSheet, so that reopening can start from the unsaved rows. The order matters: keep the
 * starting value, wait for the picker, clear what was kept, then store the choice.
 */
import { hideKeyboard } from '../../../../platform/keyboard';
import { twoDigits } from '../../../../utils/two_digits';
import { longDuration } from '../../../../utils/way_texts';
import { showPicker } from '../../../../widgets/show_picker';
import { clockText, minutesOf } from '../../browse/data/clock';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { type StopPlace, stopAt, unplannedDay } from '../data/stop_changes';
import type { TripEditor } from './trip_editor';

/**
 * The value of a row is its index, so hour 9 is row 9 and a chosen value can be used as a number
 * directly.
 */
const wheel = (count: number, label: (row: number) => string) =>
  Array.from({ length: count }, (_, row) => ({ value: row, label: label(row) }));

/** Lets the user choose a time to leave, as "09:05". */
export async function pickTime(
  current: string | undefined,
  onChange?: (time: string) => void,
): Promise<string | undefined> {
  hideKeyboard();
  // Passing through minutes fills in a default: "09:05" becomes 545 and then the rows [9, 5],
  // while a missing time becomes 540 and so [9, 0].
  const value = clockText(minutesOf(current) ?? 9 * 60)
    .split(':')
    .map(Number);
  const textOf = (rows: readonly unknown[]) => rows.map(row => twoDigits(Number(row))).join(':');
  const columns = [wheel(24, twoDigits), wheel(60, twoDigits)];
  const chosen = await showPicker({ title: '出发时间', columns, value, onChange: rows => onChange?.(textOf(rows)) });
  return chosen && textOf(chosen);
}

/** Lets the user choose when the day begins. */
export async function pickStartTime({ trip, keepSheet }: TripEditor, dayIndex: number, unsaved?: string) {
  const day = trip.dayList[dayIndex];
  if (!day) return;
  const current = unsaved ?? day.startTime;
  const keep = (value: string) => keepSheet({ kind: 'startTimePicker', dayIndex, value });
  // Kept before the picker opens, so the sheet can be restored even if no wheel was turned.
  keep(current ?? '09:00');
  const startTime = await pickTime(current, keep);
  keepSheet();
  // A dismissed picker gives no time and leaves the day as it was.
  if (startTime) itineraryEditProvider().updateDayInfo(dayIndex, { startTime });
}

/** The chosen rows of the two wheels: hours, and minutes in steps of five. */
interface StayRows {
  hourIndex: number;
  minuteIndex: number;
}
const minutesAt = ({ hourIndex, minuteIndex }: StayRows) => hourIndex * 60 + minuteIndex * 5;
/**
 * Rounds down to the step of the wheel: 97 minutes give hour row 1 and minute row 7, which
 * minutesAt turns back into 95.
 */
const rowsFor = (minutes: number): StayRows => ({
  hourIndex: Math.floor(minutes / 60),
  minuteIndex: Math.floor((minutes % 60) / 5),
});
const rowWithin = (count: number, row: number) => Math.min(Math.max(0, row), count - 1);

/** Lets the user choose how long to stay at a stop. */
export async function pickStay({ trip, keepSheet }: TripEditor, place: StopPlace, unsaved?: StayRows) {
  const stop = stopAt(trip, place);
  // Unplanned stops belong to no day and have no stay to set.
  if (!stop || place.dayIndex === unplannedDay) return;
  hideKeyboard();
  const columns = [wheel(13, hours => `${hours}小时`), wheel(12, row => `${row * 5}分钟`)];
  const read = ([hourIndex, minuteIndex]: readonly unknown[]): StayRows => ({
    hourIndex: Number(hourIndex),
    minuteIndex: Number(minuteIndex),
  });
  const keep = (rows: StayRows) => keepSheet({ kind: 'useTimePicker', ...place, ...rows });
  const { hourIndex, minuteIndex } = unsaved ?? rowsFor(Math.max(0, stop.useTime ?? 0));
  // Each row is limited separately to its wheel. A stay of 800 minutes gives rows 13 and 4, and
  // the hour is cut to 12, so the picker starts at 12 hours 20 minutes. Restored rows pass through
  // the same limits.
  const value = [rowWithin(13, hourIndex), rowWithin(12, minuteIndex)];
  keep(read(value));
  const chosen = await showPicker({
    title: rows => [stop.cnName?.trim(), longDuration(minutesAt(read(rows))) || '0分钟'].filter(Boolean).join(' '),
    columns,
    value,
    onChange: rows => keep(read(rows)),
  });
  keepSheet();
  if (chosen) itineraryEditProvider().updatePoiUseTime(place, minutesAt(read(chosen)));
}
