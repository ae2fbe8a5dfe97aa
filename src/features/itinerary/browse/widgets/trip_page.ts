import { createContext, use } from 'react';
import type { OpenTab } from '../../../../widgets/use_journey_tab';
import type { ItineraryDetailState } from '../../trip/data/itinerary_detail_notifier';
import type { TripDetail } from '../../trip/data/trip_models';

/** What the parts of a trip's page know of it. */
export interface TripPage {
  /** As the page shows it, see `shownTrip`. */
  readonly trip: TripDetail;
  /** What is known beside the trip. The notifier itself may hold another page's trip by now. */
  readonly state: ItineraryDetailState;
  /** `overview` or a day, counted from 0. */
  readonly tab: number;
  readonly openTab: OpenTab;
  /** While an editor or another page with a map lies above, the page's own map is put away. */
  readonly isMapSuspended: boolean;
  readonly suspendMap: <T>(visit: Promise<T>) => Promise<T>;
}
export const TripPageContext = createContext<TripPage | null>(null);
export const useTripPage = () => use(TripPageContext) as TripPage;
