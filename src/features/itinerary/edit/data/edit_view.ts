import { Notifier } from '../../../../utils/notifier';
import type { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import type { ViewSnapshot } from './edit_snapshot';
import type { OpenSheet } from './open_sheet';
import { type StopPlace, stopAt, stopsOf, unplannedDay } from './stop_changes';

/** What is brought to the screen: the panel above the tabs, the day's top, its last stop, or the stop with that index. */
export type DayPlace = 'panel' | 'top' | 'end' | number;

/** Where the sheet lies over the map, in pixels. */
export interface SheetRest {
  /** From the upper edge of the map to that of the sheet. */
  top: number;
  /** Of the map, which goes on behind the sheet. */
  height: number;
  /** The sheet covers most of the map, which then need not show the trip. */
  isHigh: boolean;
}

interface EditViewState {
  phase: 'loading' | 'failed' | 'open';
  /** A new object for each time that something is brought to the screen. */
  opened: { dayIndex: number; at: DayPlace | { scrollTop: number } };
  /** Stops by their `editId`, which follows them through all changes. */
  selected: ReadonlySet<number>;
  /** Once the sheet has found its place. */
  sheet: SheetRest | undefined;
  /** To be opened again, as it was when the app ended. */
  sheetToReopen: OpenSheet | undefined;
}

const none: ReadonlySet<number> = new Set();

/** What the editor shows of the trip. */
export class EditView extends Notifier<EditViewState> {
  /** Where the sheet is laid first, as a part of the map's height. */
  startsAt: number | undefined;
  scrollTop = 0;
  openSheet: OpenSheet | undefined;

  constructor(dayIndex = 0) {
    super({
      phase: 'loading',
      opened: { dayIndex, at: 'top' },
      selected: none,
      sheet: undefined,
      sheetToReopen: undefined,
    });
  }

  show(phase: EditViewState['phase']) {
    this.set({ phase });
  }
  open(dayIndex: number, at: DayPlace = 'top') {
    this.set({ opened: { dayIndex, at }, selected: none });
  }
  toggle({ editId }: TripPoiItem) {
    const { selected } = this.state;
    if (editId === undefined) return;
    this.set({
      selected: new Set(selected.has(editId) ? [...selected].filter(id => id !== editId) : [...selected, editId]),
    });
  }
  clearSelection() {
    if (this.state.selected.size) this.set({ selected: none });
  }

  restAt(sheet: SheetRest) {
    this.set({ sheet });
  }

  capture(trip: TripDetail): ViewSnapshot {
    const { scrollTop, openSheet } = this;
    const { opened, selected, sheet } = this.state;
    const sheetTop = sheet ? sheet.top / sheet.height : this.startsAt;
    const day = shownDay(trip, opened.dayIndex);
    return { day, selection: selectedPlaces(trip, day, selected), scrollTop, sheetTop, openSheet };
  }
  /** The trip is already the one that was left. */
  restore(trip: TripDetail, { day, selection, scrollTop, sheetTop, openSheet }: ViewSnapshot) {
    const dayIndex = day < unplannedDay || day >= trip.dayList.length ? 0 : day;
    const selected = new Set(selection.flatMap(place => stopAt(trip, place)?.editId ?? []));
    this.startsAt = sheetTop;
    this.scrollTop = scrollTop;
    this.openSheet = openSheet;
    this.set({ opened: { dayIndex, at: { scrollTop } }, selected, sheetToReopen: openSheet });
  }
  sheetReopened() {
    this.set({ sheetToReopen: undefined });
  }
}

/** The day to show when one is wanted that the trip may no longer have, or not yet. */
export const shownDay = ({ dayList }: TripDetail, wanted: number): number =>
  wanted < 0 ? unplannedDay : Math.min(wanted, dayList.length - 1);

/** Where a swipe leads: through the days, behind the last of which lies what is not planned yet. */
export function dayBeside({ dayList }: TripDetail, day: number, step: 1 | -1): number {
  const places = [...dayList.keys(), unplannedDay];
  return places[places.indexOf(day) + step] ?? day;
}

/** Where the selected stops stand: first those of the day, then those that are not planned yet. */
export function selectedPlaces(trip: TripDetail, day: number, selected: ReadonlySet<number>): StopPlace[] {
  const isSelected = ({ editId }: TripPoiItem) => editId !== undefined && selected.has(editId);
  return [...new Set([day, unplannedDay])].flatMap(dayIndex =>
    (stopsOf(trip, dayIndex) ?? []).flatMap((stop, poiIndex) => (isSelected(stop) ? [{ dayIndex, poiIndex }] : [])),
  );
}
