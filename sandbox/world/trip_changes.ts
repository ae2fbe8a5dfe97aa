import { randomUUID } from 'node:crypto';
import { uid } from './ids';
import type { Trip, User, World } from './types';

/** A trip of the user's own with the days of another. */
export function copyTrip(world: World, trip: Trip, { clientId, nickName }: User): Trip {
  const copy: Trip = {
    ...structuredClone(trip),
    tripUid: uid('trip', randomUUID()),
    name: `${trip.name}（副本）`,
    type: 3,
    clientId,
    author: nickName,
    earlierLikes: 0,
    pv: 0,
    recommendInfo: undefined,
    collaborators: [],
  };
  world.trips.set(copy.tripUid, copy);
  return copy;
}

/** Deletes a trip with all that was said, spent and asked about it. */
export function deleteTrip(world: World, tripUid: string) {
  const isOfOther = (record: { tripUid?: string }) => record.tripUid !== tripUid;
  world.trips.delete(tripUid);
  world.likes = world.likes.filter(isOfOther);
  world.feeds = world.feeds.filter(isOfOther);
  world.applications = world.applications.filter(isOfOther);
  world.messages = world.messages.filter(isOfOther);
  world.bills = world.bills.filter(bill => bill.sourceUid !== tripUid);
}
