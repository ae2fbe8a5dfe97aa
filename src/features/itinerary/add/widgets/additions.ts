import { whileBlocked } from '../../../../navigation/block_taps';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { hasLogin } from '../../../../services/stored_login';
import { toast } from '../../../../utils/toast';
import { showConfirm } from '../../../../widgets/dialog';
import { whileLoggedIn } from '../../../auth/widgets/log_in_first';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { blockTripEditEntry } from '../../edit/data/trip_edit_active_session';
import { emptyTrip, type TripDetail } from '../../trip/data/trip_models';
import { saveFailure } from '../../trip/data/trip_saving';
import type { TripChoiceState } from '../data/trip_choice';
import { ChangedElsewhere, saveAddition } from '../data/trip_saves';

/** One way to add something to the user's trips. The user confirms it first. */
export interface Addition {
  title: string;
  message: string;
  confirm?: string;
  /** Returns the changed trip, which is then saved. */
  change: (trip: TripDetail) => Promise<TripDetail> | TripDetail;
  /** The day that gets a stop or is followed by the new day. Missing if the trip gets neither. */
  dayIndex?: number;
  /** Makes a new trip. */
  isNewTrip?: boolean;
  /** Needs an existing day in the trip. */
  needsDay?: boolean;
  failure?: string;
}
/** What can be done with the chosen trip and day, each with the label of its button. */
export type Additions = (choice: TripChoiceState) => readonly (Addition & { label: string })[];

/** The saved trip (no uid if the user has left the page meanwhile), or the reason why nothing was added. */
export type Outcome = { tripUid?: string } | 'noTrips' | 'loggedOut' | 'changedElsewhere';

/** Adds to the chosen trip. When that is impossible, the user is told why. */
export function addTo({ itineraryDetail, dayIndex }: TripChoiceState, addition: Addition) {
  const trip = addition.isNewTrip ? emptyTrip : itineraryDetail;
  if (!trip) return toast.text('路书信息缺失');
  if (addition.needsDay && !trip.dayList[dayIndex]) return toast.text('添加位置无效');
  // The open editor holds an older trip: its next save would undo the addition.
  const isEdited = trip.tripUid !== '' && trip.tripUid === itineraryEditProvider().state.detail.tripUid;
  return isEdited && blockTripEditEntry() ? undefined : perform(addition, trip);
}

/** Returns nothing when the user left. After a failure the user is asked again. */
export async function perform(
  { title, message, confirm = '确认添加', change, dayIndex, failure = '添加失败，请稍候重试' }: Addition,
  trip: TripDetail,
): Promise<Outcome | undefined> {
  const below = nav.top;
  const isHere = () => nav.top === below;
  const save = () => whileBlocked(withLoadingToast(saveAddition(trip, change, dayIndex), '添加中'));
  while (isHere() && (await showConfirm({ title, message, confirm, hasButtons: true, dismissible: false }))) {
    try {
      const tripUid = await whileLoggedIn(save, () => true);
      if (tripUid === undefined) return isHere() && hasLogin() ? 'loggedOut' : undefined; // another user has logged in
      if (isHere()) return { tripUid };
      toast.text('添加成功');
      return {};
    } catch (error) {
      console.debug(`Nothing was added: ${error}`);
      const isChanged = error instanceof ChangedElsewhere;
      toast.text(isChanged ? '行程信息已更新，请重试' : saveFailure(error, failure));
      if (isChanged) return 'changedElsewhere';
    }
  }
  return undefined;
}
