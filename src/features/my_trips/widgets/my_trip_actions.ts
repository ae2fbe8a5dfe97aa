import { settings } from '../../../config/settings';
import { whileBlocked } from '../../../navigation/block_taps';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { copyText } from '../../../platform/clipboard';
import { toast } from '../../../utils/toast';
import { showConfirm } from '../../../widgets/dialog';
import { ensureLoggedIn, whileLoggedIn } from '../../auth/widgets/log_in_first';
import { blockTripEditEntry } from '../../itinerary/edit/data/trip_edit_active_session';
import { itineraryDetailProvider } from '../../itinerary/trip/data/itinerary_detail_notifier';
import { likedTripPagedListProvider } from '../data/liked_trip_list';
import type { LikedTripItem } from '../data/liked_trip_models';
import { myTripListProvider } from '../data/my_trip_list';
import { type MyTripItem, readableRoadbook, uidOf } from '../data/my_trip_models';
import { refreshMyTrips } from '../data/my_trips_tab';

// The actions on the my-trips tab. After a page that may have changed a list is closed, the list is loaded again.

const tellMissing = () => toast.text('路书信息缺失');

export async function createTrip() {
  if (blockTripEditEntry() || !(await ensureLoggedIn())) return;
  await nav.push('/trip/edit', { tripUid: '', createDraft: true });
  refreshMyTrips();
}

export async function copyWebAddress() {
  const isCopied = await copyText(settings.webPlanner);
  toast.text(isCopied ? '复制成功' : '复制失败，请稍候重试');
}

export async function openApplications() {
  await nav.push('/itinerary/collaborator/apply');
  refreshMyTrips();
}

export async function openTrip(trip: MyTripItem) {
  const uid = uidOf(trip);
  const { tripType, type, isCollaborativeTrip } = trip;
  if (tripType === 'roadbook' && type !== readableRoadbook) return toast.text('功能开发中');
  if (!uid) return tellMissing();
  if (tripType === 'roadbook') return nav.push('/roadbook/detail', { bookUid: uid });
  await nav.push('/trip/detail/browse', { tripUid: uid, isCollaborativeTrip });
  refreshMyTrips();
}

export async function openLikedTrip({ tripUid }: LikedTripItem) {
  if (!tripUid) return tellMissing();
  await nav.push('/trip/detail/browse', { tripUid });
  const { detail, useOfflineCache } = itineraryDetailProvider().state;
  const trips = likedTripPagedListProvider();
  if (detail.tripUid === tripUid && !detail.isLike && !useOfflineCache) trips.remove(tripUid);
  trips.renew();
}

export async function editTrip(trip: MyTripItem) {
  const tripUid = uidOf(trip);
  if (!tripUid) return tellMissing();
  if (blockTripEditEntry()) return;
  await nav.push('/trip/edit', { tripUid, isCollaborativeTrip: trip.isCollaborativeTrip });
  refreshMyTrips();
}

export async function manageCollaborators(trip: MyTripItem) {
  const tripUid = uidOf(trip);
  if (!tripUid) return tellMissing();
  await nav.push('/itinerary/collaborator/manage', { tripUid });
  refreshMyTrips();
}

export async function copyTrip(trip: MyTripItem) {
  if (!uidOf(trip)) return tellMissing();
  if (!(await confirm('是否复制路书？', '复制'))) return;
  tellEnd('复制', await whileLoggedIn(() => whileBusy(myTripListProvider().copyItinerary(trip))));
}

export async function deleteTrip(trip: MyTripItem) {
  const uid = uidOf(trip);
  if (!uid) return tellMissing();
  const isListed = trip.source === 'remote';
  const question = isListed ? '删除路书后无法恢复，请谨慎操作！' : '删除后将清除本地下载缓存，请谨慎操作！';
  if (!(await confirm(question, '删除'))) return;
  const work = () => whileBusy(remove(trip, uid));
  tellEnd('删除', await (isListed ? whileLoggedIn(work) : work()));
}
/** `undefined`: the user did not log in, so nothing is reported. */
function tellEnd(what: string, isDone: boolean | undefined) {
  if (isDone !== undefined) toast.text(isDone ? `${what}成功` : `${what}失败，请稍候重试`);
}
function remove({ source, tripType }: MyTripItem, uid: string): Promise<boolean> {
  const list = myTripListProvider();
  const isRoadbook = tripType === 'roadbook';
  if (source === 'remote') return isRoadbook ? list.deleteBook(uid) : list.deleteItinerary(uid);
  return isRoadbook ? list.deleteOfflineCachedRoadbook(uid) : list.deleteOfflineCachedItinerary(uid);
}

const confirm = (message: string, label: string) =>
  showConfirm({ message, confirm: label, hasButtons: true, dismissible: false });

/** Blocks taps, so that a second tap does not copy or delete twice. */
const whileBusy = <T>(work: Promise<T>) => whileBlocked(withLoadingToast(work));
