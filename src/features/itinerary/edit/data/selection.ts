import type { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import { pendingDay, type StopPlace, stopsOf } from './stop_changes';

/** The day to show when one is wanted that the trip may no longer have, or not yet. */
export const shownDay = ({ dayList }: TripDetail, wanted: number): number =>
  wanted < 0 ? pendingDay : Math.min(wanted, dayList.length - 1);

/** Where the stops with these ids stand: first those of the day, then those that are not planned yet. */
export function selectedPlaces(trip: TripDetail, day: number, editIds: ReadonlySet<number>): StopPlace[] {
  const isSelected = ({ editId }: TripPoiItem) => editId !== undefined && editIds.has(editId);
  return [...new Set([day, pendingDay])].flatMap(dayIndex =>
    (stopsOf(trip, dayIndex) ?? []).flatMap((stop, poiIndex) => (isSelected(stop) ? [{ dayIndex, poiIndex }] : [])),
  );
}
