/*
 * Opens the shared sheet of further actions for the page's trip. A trip of the own kind also
 * passes the detail notifier as travelMode; for other kinds it is undefined.
 */
import { showJourneyMoreSheet } from '../../../../widgets/journey_more';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { tripKind } from '../../trip/data/trip_kinds';
import { shareTrip } from './share_trip';
import type { TripPage } from './trip_page';

/** Further actions for a trip. */
export const showMoreSheet = ({ trip }: TripPage) =>
  showJourneyMoreSheet({
    travelMode: trip.type === tripKind.own ? itineraryDetailProvider() : undefined,
    share: () => shareTrip(trip),
    source: `行程详情-${trip.name.trim() || trip.tripUid}`,
  });
