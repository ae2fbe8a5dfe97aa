import { createContext, use } from 'react';
import type { OpenTab } from '../../../../widgets/use_journey_tab';
import type { ItineraryDetailState } from '../../trip/data/itinerary_detail_notifier';
import type { TripDetail } from '../../trip/data/trip_models';

/** What the parts of a trip's page know about the page. */
export interface TripPage {
  /** As the page shows it, see `shownTrip`. */
  readonly trip: TripDetail;
  /** What was loaded besides the trip. Use this one: the notifier may already hold the trip of another page. */
  readonly state: ItineraryDetailState;
  /** `overview` or a day, counted from 0. */
  readonly tab: number;
  readonly openTab: OpenTab;
  /** The page removes its map while the editor or another page with a map is open above. */
  readonly isMapSuspended: boolean;
  readonly suspendMap: <T>(visit: Promise<T>) => Promise<T>;
}
export const TripPageContext = createContext<TripPage | null>(null);
export const useTripPage = () => use(TripPageContext) as TripPage;
