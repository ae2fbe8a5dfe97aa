import { isOnEarth } from '../../../../utils/map_point';
import { overview } from '../../../../widgets/journey_tabs';
import { buildItineraryMapData, type ItineraryMapData, mapPoiOf } from '../../trip/data/trip_map';
import type { TripDetail } from '../../trip/data/trip_models';
import { unplannedDay } from '../data/stop_changes';

/** The trip's days and, as a last entry, the unplanned places if the map can show any. */
export function editMapData({ dayList, planPoiList }: TripDetail): ItineraryMapData {
  const data = buildItineraryMapData({ dayList });
  const unplanned = planPoiList.filter(isOnEarth).map(stop => ({
    ...mapPoiOf(stop, unplannedDay),
    name: stop.cnName?.trim() ?? '',
    path: [],
  }));
  return unplanned.length ? { ...data, dayPoints: [...data.dayPoints, unplanned] } : data;
}

/** The index in `editMapData` of the day that the editor shows. */
export function mapIndexOf({ dayList, planPoiList }: TripDetail, day: number): number {
  if (day !== unplannedDay) return day;
  return planPoiList.some(isOnEarth) ? dayList.length : overview;
}
