import { TripEditActiveSession } from '../features/itinerary/edit/data/trip_edit_active_session';
import { toast } from '../utils/toast';

/** Asked before a trip is opened or created for editing. While an editor is open it says so to the user, and is true. */
export function blockTripEditEntry(): boolean {
  const isBlocked = TripEditActiveSession.isActive();
  if (isBlocked) toast.text('当前有正在编辑的行程');
  return isBlocked;
}
