import { offlineCode } from '../../../../network/api_response';
import { forUserOfNow } from '../../../../services/same_user';
import { provider } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import { isSameTrip } from '../../edit/data/edit_signature';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import type { TripDetail } from '../../trip/data/trip_models';

/** Somebody else has changed the trip since it was loaded. Saving now would undo that change. */
export class ChangedElsewhere extends Error {}

/**
 * Applies a change to the trip as the server has it now. If the last answer was lost and the server already has the
 * change, the trip is sent once more as it is.
 */
export async function changed(
  trip: TripDetail,
  change: (trip: TripDetail) => Promise<TripDetail> | TripDetail,
  sent?: TripDetail,
): Promise<TripDetail> {
  if (!trip.tripUid) return change(trip);
  const { code, data } = await itineraryApiProvider().getTripMainDetail(trip.tripUid);
  if (code === offlineCode) throw new Error('The server does not answer');
  if (sent && isSameTrip(data, sent)) return sent;
  if (!isSameTrip(data, trip)) throw new ChangedElsewhere();
  return change(data);
}

/** Saves trips that were changed outside the editor. */
class TripSaves {
  private running: Promise<unknown> = Promise.resolve();

  /** Resolves when no save is running. */
  async settled() {
    await this.running;
  }
  /** Returns the uid of the trip, or '' if the server gave none to a new trip. */
  save(change: () => Promise<TripDetail> | TripDetail): Promise<string> {
    const save = this.write(change);
    this.running = Promise.allSettled([this.running, save]);
    return save;
  }
  private async write(change: () => Promise<TripDetail> | TripDetail) {
    const asSameUser = forUserOfNow();
    const trip = await change();
    asSameUser();
    const tripUid = (await itineraryApiProvider().saveTrip(trip)) || trip.tripUid;
    if (tripUid) renew(tripUid);
    return tripUid;
  }
}

/** Call this after a trip was saved: its page and its copy on the device are loaded again. */
export function renew(tripUid: string) {
  const browsed = itineraryDetailProvider();
  if (browsed.state.tripUid === tripUid) {
    browsed.resume(browsed.state); // stops a load that began before the save, because it may bring the old version
    browsed.init(tripUid);
  }
  attempt('The copy of a trip was not renewed', () => itineraryApiProvider().getTripDetail(tripUid));
}

export const tripSavesProvider = provider(() => new TripSaves());
