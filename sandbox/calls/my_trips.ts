/*
 * Lists the user's own and liked trips, and copies or deletes one. Both changes go through
 * listedTrip, so a trip outside the user's list is refused before anything happens.
 */
import { type Call, type Calls, failure, pageOf } from '../call';
import { likedTrips, myTrips } from '../world/trip_answers';
import { copyTrip, deleteTrip } from '../world/trip_changes';
import type { Trip } from '../world/types';

/** The trip that the query names, when it is among those the user sees under "我的路书". */
function listedTrip({ world, query, requireUser }: Call): Trip {
  const tripUid = query.text('tripUid');
  const trip = world.trips.get(tripUid);
  // Looking at the list instead of the owner lets a collaborator through as well.
  if (!trip || !myTrips(world, requireUser()).some(each => each.tripUid === tripUid))
    throw failure({ msg: '路书不存在' });
  return trip;
}

export const myTripCalls: Calls = {
  'GET /app/trip/getMyTrip': ({ world, requireUser }) => myTrips(world, requireUser()),
  'GET /app/trip/likes': ({ world, requireUser, query }) => pageOf(likedTrips(world, requireUser()), query),
  'POST /app/trip/copyTrip': call => {
    copyTrip(call.world, listedTrip(call), call.requireUser());
  },
  'DELETE /app/trip/deleteTrip': call => {
    const { tripUid, clientId } = listedTrip(call);
    // Being listed is enough to copy a trip, but deleting needs its owner.
    if (clientId !== call.requireUser().clientId) throw failure({ msg: '只能删除自己的路书' });
    deleteTrip(call.world, tripUid);
  },
};
