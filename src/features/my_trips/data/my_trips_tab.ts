import { derived } from '../../../utils/notifier';
import { latestCollaboratorApplyProvider } from './latest_collaborator_apply';
import { likedTripPagedListProvider } from './liked_trip_list';
import { myTripListProvider } from './my_trip_list';

/** Loads the list of the user's trips and the newest application again. The old content stays until then. */
export const refreshMyTrips = () =>
  Promise.all([myTripListProvider().refresh(), latestCollaboratorApplyProvider().refresh()]);

/** Loads everything on the my-trips tab again. */
export const refreshMyTripsTab = () => Promise.all([refreshMyTrips(), likedTripPagedListProvider().refresh()]);

/** Whether the network hints below the two lists are shown. Where a list is missing, its place already says so. */
export const myTripNetworkPoor = derived(
  () => [myTripListProvider(), latestCollaboratorApplyProvider()],
  () => {
    const { value: trips = [], isNetworkPoor } = myTripListProvider().state;
    return isNetworkPoor ? trips.length > 0 : latestCollaboratorApplyProvider().state.isNetworkPoor;
  },
);
export const likedTripNetworkPoor = derived(
  () => [likedTripPagedListProvider()],
  () => {
    const { value, isNetworkPoor } = likedTripPagedListProvider().state;
    return isNetworkPoor && Boolean(value?.items.length);
  },
);
