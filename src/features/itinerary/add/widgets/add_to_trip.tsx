import { nav } from '../../../../navigation/navigator';
import { toast } from '../../../../utils/toast';
import { showDialog, showSheet } from '../../../../widgets/dialog';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { TripEditActiveSession } from '../../edit/data/trip_edit_active_session';
import { emptyTrip } from '../../trip/data/trip_models';
import styles from './add_to_trip.module.css';
import { type Addition, type Additions, type Outcome, perform } from './additions';
import { TripChooser } from './trip_chooser';

/** Adds to one of the user's trips, or makes the first trip. Returns the trip's uid, or nothing when the user left. */
export async function addToTrip(additions: Additions, first: Addition): Promise<string | undefined> {
  if (!(await ensureLoggedIn())) return undefined;
  const choose = (close: (outcome?: Outcome) => void) => <TripChooser additions={additions} onClose={close} />;
  const chosen = await showSheet(choose, { title: '加入路书' });
  const outcome = chosen === 'noTrips' ? await perform(first, emptyTrip) : chosen;
  if (outcome === 'loggedOut') return addToTrip(additions, first); // which asks for the login
  return typeof outcome === 'object' ? outcome.tripUid : undefined;
}

/** Lets the user look at the trip, or go on where they are. */
export async function offerTrip(tripUid: string) {
  const wantsTrip = await showDialog({
    role: 'dialog',
    title: '添加成功',
    message: <img src="/images/trip_saved.svg" alt="" className={styles.picture} />,
    choices: [
      { label: '继续添加', value: false },
      { label: '查看路书', value: true },
    ],
    hasButtons: true,
  });
  if (wantsTrip) openTrip(tripUid);
}
/** Goes back to the trip's page if it is open below, unless that would close an open editor. */
function openTrip(tripUid: string) {
  if (!tripUid) return toast.text('路书信息缺失');
  const isIts = ({ path, args }: (typeof nav.entries)[number]) =>
    ['/trip/detail', '/trip/detail/browse'].includes(path) && (args as { tripUid?: string }).tripUid === tripUid;
  if (nav.entries.some(isIts) && !TripEditActiveSession.isActive()) nav.popUntil(isIts);
  else nav.push('/trip/detail/browse', { tripUid });
}
