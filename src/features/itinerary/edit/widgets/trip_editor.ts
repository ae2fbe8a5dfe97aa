import { createContext, use } from 'react';
import type { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import type { OpenSheet } from '../data/open_sheet';
import type { StopPlace } from '../data/stop_changes';

/** What of a day is brought to the screen: its top, its last stop, or the stop with that index. */
export type DayPlace = 'top' | 'end' | number;

/** Where the sheet lies over the map, in pixels. */
export interface SheetRest {
  /** From the upper edge of the map to that of the sheet. */
  top: number;
  /** Of the map, which goes on behind the sheet. */
  height: number;
  /** The sheet is pulled up over most of the map, which then need not show the trip. */
  isHigh: boolean;
}

/** What the parts of the editor know of it. They change the trip through `itineraryEditProvider()`. */
export interface TripEditor {
  readonly trip: TripDetail;
  /** The day that shows, or `pendingDay`. */
  readonly day: number;
  /** Shows a day, or another place of the same; nothing is selected afterwards. */
  readonly openDay: (dayIndex: number, at?: DayPlace) => void;
  /** The selected stops as they stand now: those of the day that shows, then those that are not planned yet. */
  readonly selection: readonly StopPlace[];
  readonly isSelected: (stop: TripPoiItem) => boolean;
  readonly toggleStop: (stop: TripPoiItem) => void;
  readonly clearSelection: () => void;
  /** Once it has found its place, and again each time it comes to rest. */
  readonly sheet: SheetRest | undefined;
  /**
   * Each sheet over the editor tells when it opens, with every change, and with nothing when it closes: the system may
   * end the app at any time, and `reopenSheet` then brings it back with all that was entered.
   */
  readonly keepSheet: (sheet?: OpenSheet) => void;
}
export const TripEditorContext = createContext<TripEditor | null>(null);
export const useTripEditor = () => use(TripEditorContext) as TripEditor;
