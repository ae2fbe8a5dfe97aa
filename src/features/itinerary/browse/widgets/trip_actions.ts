import { nav } from '../../../../navigation/navigator';
import type { TripPage } from './trip_page';

/** What can be done with a trip from everywhere on its page. */

/** Opens the editor, at a day or at a stop of it when one is given. */
export async function editTrip({ trip, suspendMap }: TripPage, dayIndex?: number, poiIndex?: number) {
  const scrollTarget = dayIndex === undefined || poiIndex === undefined ? undefined : { dayIndex, poiIndex };
  await suspendMap(nav.push('/trip/edit', { tripUid: trip.tripUid, initialDayIndex: dayIndex, scrollTarget }));
}
/** Lets the user write the day's note. */
export const editDayRemark = (page: TripPage, dayIndex: number) => editTrip(page, dayIndex);
/** Lets the user write about a stop. */
export const editPoiRemark = (page: TripPage, dayIndex: number, poiIndex: number) => editTrip(page, dayIndex, poiIndex);

/** Opens the trip's expense book: to write down something, or to read it. */
export async function openBookkeeping({ trip }: TripPage, initialTab: 'add' | 'bills') {
  await nav.push('/itinerary/bookkeeping', {
    sourceType: 'trip',
    sourceUid: trip.tripUid,
    sourceName: trip.name,
    coverImage: trip.coverImage ?? '',
    initialTab,
    notMine: false,
  });
}
