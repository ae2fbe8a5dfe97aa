import { networkPoorOf } from '../../../services/copied_data';
import { latestCollaboratorApplyProvider } from './latest_collaborator_apply';
import { likedTripPagedListProvider } from './liked_trip_list';
import { myTripListProvider } from './my_trip_list';

/** Brings the list of the user's trips up to date, and who wants to join one; what shows stays meanwhile. */
export const refreshMyTrips = () =>
  Promise.all([myTripListProvider().refresh(), latestCollaboratorApplyProvider().refresh()]);

/** The same for all that the my-trips tab shows. */
export const refreshMyTripsTab = () => Promise.all([refreshMyTrips(), likedTripPagedListProvider().refresh()]);

/** The hints below the two lists of the tab. */
export const myTripNetworkPoor = networkPoorOf(() => [myTripListProvider(), latestCollaboratorApplyProvider()]);
export const likedTripNetworkPoor = networkPoorOf(() => [likedTripPagedListProvider()]);
