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
 * server gave none to a new trip. If a stop is added to the day `dayIndex`, or another day after it, the editor's unsaved
 * changes get that, too.
 */
export function saveAddition(trip: TripDetail, change: Change, dayIndex?: number): Promise<string> {
  const asSameUser = forUserOfNow();
  return inTurn(workOn(trip.tripUid), async () => {
    const changed = (await hasArrived(trip, change)) ? trip : await change(trip);
    asSameUser();
    const saved = changed === trip ? trip : await send(trip, changed);
    const before = Unanswered.of(trip.tripUid) ?? trip; // an earlier try may have arrived, so `trip` has the addition
    if (dayIndex !== undefined) changeDraft(before, saved, draft => withAddition(draft, before, saved, dayIndex));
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

/** Adds to unsaved changes what the saved trip got: a stop at the end of the day, or another day after it. */
function withAddition(draft: TripDetail, before: TripDetail, saved: TripDetail, dayIndex: number): TripDetail {
  const plan = toPlan(draft);
  const { dayList } = toPlan(saved);
  const moved = placeIn(draft, notePlace(before, { dayIndex }));
  const at = moved?.dayIndex ?? Math.min(dayIndex, draft.dayList.length - 1);
  const changed =
    dayList.length > before.dayList.length
      ? { ...plan, dayList: plan.dayList.toSpliced(at + 1, 0, ...dayList.slice(dayIndex + 1, dayIndex + 2)) }
      : addStops(plan, at, dayList[dayIndex]?.dayPoiList.slice(-1) ?? []);
  return settled(changed, plan);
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
