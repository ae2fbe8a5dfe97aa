import { networkPoorOf } from '../../../services/copied_data';
import { latestCollaboratorApplyProvider } from './latest_collaborator_apply';
import { likedTripPagedListProvider } from './liked_trip_list';
import { myTripListProvider } from './my_trip_list';

/** Brings all that the my-trips tab shows up to date; what shows stays meanwhile. */
export const refreshMyTripsTab = () =>
  Promise.all([
    myTripListProvider().refresh(),
    likedTripPagedListProvider().refresh(),
    latestCollaboratorApplyProvider().refresh(),
  ]);

/** The hints below the two lists of the tab. */
export const myTripNetworkPoor = networkPoorOf(() => [myTripListProvider(), latestCollaboratorApplyProvider()]);
export const likedTripNetworkPoor = networkPoorOf(() => [likedTripPagedListProvider()]);
