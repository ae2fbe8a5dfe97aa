import { offlineCode } from '../../../../network/api_response';
import { provider } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import { isSameTrip } from '../../edit/data/edit_signature';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import type { TripDetail } from '../../trip/data/trip_models';

/** What is saved now would undo what somebody has written into the trip since it was loaded. */
export class ChangedElsewhere extends Error {}

/**
 * The trip with a change, made in what the server has now. When it has the change already, for only the answer to what
 * was sent before is lost, that is sent once more.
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

/** Saves trips that something was added to, beside the editor. */
class TripSaves {
  private running: Promise<unknown> = Promise.resolve();

  /** Resolves when nothing is being saved any more. */
  async settled() {
    await this.running;
  }
  /** Answers the uid of the trip; '' when it is a new one and the server gave none. */
  save(change: () => Promise<TripDetail> | TripDetail): Promise<string> {
    const save = this.write(change);
    this.running = Promise.allSettled([this.running, save]);
    return save;
  }
  private async write(change: () => Promise<TripDetail> | TripDetail) {
    const trip = await change();
    const tripUid = (await itineraryApiProvider().saveTrip(trip)) || trip.tripUid;
    if (tripUid) renew(tripUid);
    return tripUid;
  }
}

/** For a trip that was saved: neither its page nor its copy on the device must keep the earlier version. */
export function renew(tripUid: string) {
  const browsed = itineraryDetailProvider();
  if (browsed.state.tripUid === tripUid) {
    browsed.resume(browsed.state); // what was asked for before the save may bring the earlier version
    browsed.init(tripUid);
  }
  attempt('The copy of a trip was not renewed', () => itineraryApiProvider().getTripDetail(tripUid));
}

export const tripSavesProvider = provider(() => new TripSaves());
