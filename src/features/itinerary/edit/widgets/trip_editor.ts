import { createContext, use } from 'react';
import type { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import type { DayPlace, SheetRest } from '../data/edit_view';
import type { OpenSheet } from '../data/open_sheet';
import type { StopPlace } from '../data/stop_changes';

/** What the parts of the editor know about it. They change the trip through `itineraryEditProvider()`. */
export interface TripEditor {
  readonly trip: TripDetail;
  /** The day that shows, or `unplannedDay`. */
  readonly day: number;
  /** Shows a day, or another place of the same day. Clears the selection. */
  readonly openDay: (dayIndex: number, at?: DayPlace) => void;
  /** Where the selected stops are now: first those of the open day, then the unplanned ones. */
  readonly selection: readonly StopPlace[];
  readonly isSelected: (stop: TripPoiItem) => boolean;
  readonly toggleStop: (stop: TripPoiItem) => void;
  readonly clearSelection: () => void;
  /** Known once the sheet has been laid out. Changes each time the sheet comes to rest. */
  readonly sheet: SheetRest | undefined;
  /**
   * Each sheet above the editor calls this when it opens and with every change, and without an argument when it closes.
   * If the system ends the app, `reopenSheet` brings the sheet back with all that was entered.
   */
  readonly keepSheet: (sheet?: OpenSheet) => void;
  /** Stores unsaved changes at once. */
  readonly store: () => void;
  /** The trip that offers its pictures as covers: this one, or the one that it was copied from. */
  readonly coverSourceTripUid: string;
}
export const TripEditorContext = createContext<TripEditor | null>(null);
export const useTripEditor = () => use(TripEditorContext) as TripEditor;
