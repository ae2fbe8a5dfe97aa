import { whileBlocked } from '../../../../navigation/block_taps';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { stillHere } from '../../../../navigation/still_here';
import { toast } from '../../../../utils/toast';
import { whileLoggedIn } from '../../../auth/widgets/log_in_first';
import { routebookMyTripFocusTargetProvider } from '../../../my_trips/data/my_trip_focus';
import { myTripListProvider } from '../../../my_trips/data/my_trip_list';
import { refreshMyTripsTab } from '../../../my_trips/data/my_trips_tab';
import { renew } from '../../add/data/trip_saves';
import type { EditSession } from '../data/edit_session';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { openInfo } from './edit_links';
import { askBeforeLeaving, confirmOverwrite, offerNewTrip, showSaved } from './prompts';
import type { TripEditor } from './trip_editor';

/** Saves the trip. Returns false when that failed; the user has been told why. */
export async function saveTrip(editor: TripEditor, { overwrite = false } = {}): Promise<boolean> {
  const notifier = itineraryEditProvider();
  const isHere = stillHere();
  editor.store(); // if the app ends before the answer comes, the next start must know which trip was sent
  const save = () => whileBlocked(withLoadingToast(notifier.saveTrip({ overwrite }), '保存中'));
  const result = await whileLoggedIn(save, end => end !== 'failed' && end !== 'gone');
  if (result === 'changedElsewhere' && isHere())
    return (await confirmOverwrite()) && saveTrip(editor, { overwrite: true });
  if (result === 'gone' && isHere()) {
    if (!(await offerNewTrip(notifier.state.refusal ?? ''))) return false;
    notifier.becomeNew();
    return saveTrip(editor);
  }
  if (result === 'needsInfo') {
    editor.openDay(editor.day, 'panel');
    openInfo(editor);
  }
  const { saved } = notifier;
  if (result !== 'saved' || !saved) {
    if (result && !isHere()) toast.text('路书保存失败，更改已暂存');
    return false;
  }
  myTripListProvider().showSaved({ ...saved, isCollaborativeTrip: saved.isCollaborator });
  if (!isHere()) {
    renew(saved.tripUid);
    toast.text('保存成功');
  }
  return true;
}

/** Saves. Then the user goes on editing, or sees the trip among the others. */
export async function saveAndGoOn(editor: TripEditor) {
  const isHere = stillHere();
  if (!(await saveTrip(editor)) || !isHere() || (await showSaved()) !== 'viewTrip') return;
  routebookMyTripFocusTargetProvider().focus(itineraryEditProvider().state.detail.tripUid);
  refreshMyTripsTab();
  nav.go('/routebook');
}

/** Leaves the editor. First asks about unsaved changes, but not about those that are being saved. */
export async function leave(editor: TripEditor, session: EditSession, close: () => void) {
  if (itineraryEditProvider().sending) return close();
  if (itineraryEditProvider().hasUnsavedChanges()) {
    const choice = await askBeforeLeaving();
    if (!choice || (choice === 'saveAndExit' && !(await saveTrip(editor)))) return;
    if (choice === 'directExit') session.discard();
  }
  close();
}
