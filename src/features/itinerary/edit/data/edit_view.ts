import { Notifier } from '../../../../utils/notifier';
import type { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import type { ViewSnapshot } from './edit_snapshot';
import type { OpenSheet } from './open_sheet';
import { type StopPlace, stopAt, stopsOf, unplannedDay } from './stop_changes';

/** What to scroll to: the panel above the tabs, the day's top, its last stop, or the stop with this index. */
export type DayPlace = 'panel' | 'top' | 'end' | number;

/** Where the sheet has come to rest over the map, in pixels. */
export interface SheetRest {
  /** From the upper edge of the map to the upper edge of the sheet. */
  top: number;
  /** The height of the map, which continues behind the sheet. */
  height: number;
  /** The sheet covers most of the map, so the map need not be updated. */
  isHigh: boolean;
}

interface EditViewState {
  phase: 'loading' | 'failed' | 'open';
  /** A new object here makes the editor scroll to its day and place. */
  opened: { dayIndex: number; at: DayPlace | { scrollTop: number } };
  /** The `editId`s of the selected stops. A stop keeps its `editId` when it is changed or moved. */
  selected: ReadonlySet<number>;
  /** Missing until the sheet has been laid out. */
  sheet: SheetRest | undefined;
  /** The sheet that was open when the app ended. It is opened again. */
  sheetToReopen: OpenSheet | undefined;
}

const none: ReadonlySet<number> = new Set();

/** What the editor shows of the trip. */
export class EditView extends Notifier<EditViewState> {
  /** Where the sheet lies first, as a fraction of the map's height. */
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
  /** The notifier must already hold the restored trip. */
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

/** The day to show. The wanted day may not exist in the trip. */
export const shownDay = ({ dayList }: TripDetail, wanted: number): number =>
  wanted < 0 ? unplannedDay : Math.min(wanted, dayList.length - 1);

/** The day that a swipe leads to. The unplanned places come after the last day. */
export function dayBeside({ dayList }: TripDetail, day: number, step: 1 | -1): number {
  const places = [...dayList.keys(), unplannedDay];
  return places[places.indexOf(day) + step] ?? day;
}

/** Where the selected stops are: first those of the day, then the unplanned ones. */
export function selectedPlaces(trip: TripDetail, day: number, selected: ReadonlySet<number>): StopPlace[] {
  const isSelected = ({ editId }: TripPoiItem) => editId !== undefined && selected.has(editId);
  return [...new Set([day, unplannedDay])].flatMap(dayIndex =>
    (stopsOf(trip, dayIndex) ?? []).flatMap((stop, poiIndex) => (isSelected(stop) ? [{ dayIndex, poiIndex }] : [])),
  );
}
