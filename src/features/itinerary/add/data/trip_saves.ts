import { inTurn } from '../../../../services/in_turn';
import { forUserOfNow } from '../../../../services/same_user';
import { unsavedInput } from '../../../../services/unsaved_input';
import { attempt } from '../../../../utils/promises';
import { isSameTrip } from '../../edit/data/edit_signature';
import { addStops } from '../../edit/data/stop_changes';
import { settled, toPlan } from '../../edit/data/trip_plan';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { tripDetailToJson, tripFromOwnJson } from '../../trip/data/trip_json';
import type { TripDetail } from '../../trip/data/trip_models';
import { notePlace, placeIn } from '../../trip/data/trip_notes';
import { changeDraft, saveChange, workOn } from '../../trip/data/trip_saving';

/** Somebody else has changed the trip since it was loaded. Saving now would undo that change. */
export class ChangedElsewhere extends Error {}

/** Trips as they were before an addition that may have arrived although its answer is missing. */
const Unanswered = unsavedInput('addition', { fromJson: tripFromOwnJson, toJson: tripDetailToJson });

type Change = (trip: TripDetail) => Promise<TripDetail> | TripDetail;

/**
 * Saves an addition to a trip that is not open in the editor. `trip` is what the user sees. Returns its uid, or '' if the
 * server gave none to a new trip.
 */
export function saveAddition(trip: TripDetail, change: Change): Promise<string> {
  const asSameUser = forUserOfNow();
  return inTurn(workOn(trip.tripUid), async () => {
    const changed = (await hasArrived(trip, change)) ? trip : await change(trip);
    asSameUser();
    const saved = changed === trip ? trip : await send(trip, changed);
    const before = Unanswered.of(trip.tripUid) ?? trip;
    changeDraft(before, saved, draft => withAddition(draft, before, saved));
    await Unanswered.forget(trip.tripUid);
    if (saved.tripUid) renew(saved.tripUid);
    return saved.tripUid;
  });
}

/** Whether the trip that the user sees already has this addition, from an earlier try without an answer. */
async function hasArrived(trip: TripDetail, change: Change): Promise<boolean> {
  const before = Unanswered.of(trip.tripUid);
  return before !== undefined && !isSameTrip(before, trip) && isSameTrip(await change(before), trip);
}

async function send(seen: TripDetail, changed: TripDetail): Promise<TripDetail> {
  await Unanswered.keep(seen.tripUid, seen);
  const isKnown = (now: TripDetail) => isSameTrip(now, seen) || isSameTrip(now, changed);
  const saved = await saveChange(itineraryApiProvider(), seen.tripUid, now => (isKnown(now) ? changed : undefined));
  if (!saved) throw new ChangedElsewhere();
  return saved;
}

/** Makes the same addition to unsaved changes. Returns nothing if they have no such day, or if a day was replaced. */
function withAddition(draft: TripDetail, before: TripDetail, saved: TripDetail): TripDetail | undefined {
  const { dayList } = toPlan(saved);
  const isNewDay = dayList.length > before.dayList.length;
  /** Adds the last stop of the saved day `from` to the day `at`, or puts the saved day after `from` behind it. */
  const add = (trip: TripDetail, from: number, at = from): TripDetail =>
    isNewDay
      ? { ...trip, dayList: trip.dayList.toSpliced(at + 1, 0, ...dayList.slice(from + 1, from + 2)) }
      : addStops(trip, at, dayList[from]?.dayPoiList.slice(-1) ?? []);
  const dayIndex = before.dayList.findIndex((_, i) => isSameTrip(add(before, i), saved));
  const day = placeIn(draft, notePlace(before, { dayIndex }));
  const plan = toPlan(draft);
  return day && settled(add(plan, dayIndex, day.dayIndex), plan);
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
