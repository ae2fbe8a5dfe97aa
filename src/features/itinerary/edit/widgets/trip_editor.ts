import { createContext, use } from 'react';
import type { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import type { DayPlace, SheetRest } from '../data/edit_view';
import type { OpenSheet } from '../data/open_sheet';
import type { StopPlace } from '../data/stop_changes';

/** What the parts of the editor know of it. They change the trip through `itineraryEditProvider()`. */
export interface TripEditor {
  readonly trip: TripDetail;
  /** The day that shows, or `unplannedDay`. */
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
  /** Whose pictures may become the cover: those of the trip itself, or of the one that it is a copy of. */
  readonly coverSourceTripUid: string;
}
export const TripEditorContext = createContext<TripEditor | null>(null);
export const useTripEditor = () => use(TripEditorContext) as TripEditor;
