import { nav } from '../../../../navigation/navigator';
import { hasLogin, keptOwnerKey } from '../../../../services/stored_login';
import { toast } from '../../../../utils/toast';
import { overview } from '../../../../widgets/journey_tabs';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { isForeign, isWithoutBook } from '../../edit/data/edit_entry';
import { blockTripEditEntry } from '../../edit/data/trip_edit_active_session';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { tripKind } from '../../trip/data/trip_kinds';
import type { TripDetail } from '../../trip/data/trip_models';
import { notePlace, type Place } from '../../trip/data/trip_notes';
import { aboutStop } from '../../trip/widgets/trip_poi_remark_editor_sheet';
import { dayTitle } from '../data/day_header_texts';
import { confirmCopy } from './copy_prompt';
import { writeRemark } from './remark_editing';
import type { TripPage } from './trip_page';

// Actions that several parts of the trip's page offer.

/**
 * Whether it is certain who owns the trip. After the server has ended the login, the user's own trip looks like a
 * stranger's. The user is then asked to log in again, and the trip is loaded anew.
 */
async function isKnownWhose(trip: TripDetail): Promise<boolean> {
  if (!isForeign(trip) || hasLogin() || keptOwnerKey() === undefined) return true;
  if (await ensureLoggedIn()) itineraryDetailProvider().init(trip.tripUid);
  return false;
}

/** Opens the editor at the given day or stop. Without one it opens at the day that is shown. */
export async function editTrip({ trip, tab, suspendMap }: TripPage, dayIndex = tab, poiIndex?: number) {
  const { tripUid, author, type, isCollaborator } = trip;
  if (!(await isKnownWhose(trip))) return;
  if (isForeign(trip) && !(await confirmCopy(author))) return;
  if (!tripUid || blockTripEditEntry()) return;
  const editor = nav.push('/trip/edit', {
    tripUid,
    useCreateDraftCache: isForeign(trip) || (type === tripKind.template && !isCollaborator),
    isCollaborativeTrip: isCollaborator,
    place: dayIndex === overview ? undefined : notePlace(trip, { dayIndex, poiIndex }),
  });
  await suspendMap(editor);
  const notifier = itineraryDetailProvider();
  if (notifier.state.tripUid === tripUid) await notifier.init(tripUid);
}

/** Lets the user write the day's note. */
export async function editDayRemark(page: TripPage, dayIndex: number) {
  const day = page.trip.dayList[dayIndex];
  if (!day) return;
  if (!isEditedInPlace(page.trip)) return editTrip(page, dayIndex);
  const title = `第${dayIndex + 1}天 ${dayTitle(day)}`;
  await editRemark(page, { dayIndex }, { heading: '今日备注', title, hint: '添加今日行程备注、注意事项' });
}
/** Lets the user write about a stop. */
export async function editPoiRemark(page: TripPage, dayIndex: number, poiIndex: number) {
  const stop = page.trip.dayList[dayIndex]?.dayPoiList[poiIndex];
  if (!stop) return;
  if (!isEditedInPlace(page.trip)) return editTrip(page, dayIndex, poiIndex);
  await editRemark(page, { dayIndex, poiIndex }, aboutStop(stop));
}

/** For all other trips the editor first makes a copy. */
const isEditedInPlace = (trip: TripDetail) => trip.type !== tripKind.template && !isForeign(trip);

async function editRemark({ trip, openTab }: TripPage, place: Place, texts: Parameters<typeof writeRemark>[2]) {
  if (itineraryDetailProvider().state.useOfflineCache) return askAgain(trip.tripUid);
  openTab(place.dayIndex); // the day is the user's choice now, even if the travel mode has opened it
  if (await ensureLoggedIn()) await writeRemark(trip, place, texts);
}

/** An offline copy cannot be edited. Whoever tries gets a message, and the trip is loaded from the server again. */
export function askAgain(tripUid: string) {
  toast.text('当前网络环境不佳');
  itineraryDetailProvider().init(tripUid);
}

/** Opens the trip's expense book, to add a bill or to read the bills. */
export async function openBookkeeping({ trip }: TripPage, initialTab: 'add' | 'bills') {
  const { tripUid, name, type } = trip;
  const notifier = itineraryDetailProvider();
  if (notifier.state.useOfflineCache) return askAgain(tripUid);
  if (!tripUid) return toast.text('行程信息缺失');
  if (![1, 2, 3].includes(type)) return toast.text('暂无记账权限');
  if (!(await isKnownWhose(trip))) return;
  const notMine = isWithoutBook(trip);
  await nav.push('/itinerary/bookkeeping', {
    sourceType: 'trip',
    sourceUid: tripUid,
    sourceName: name,
    coverImage: coverOf(trip),
    initialTab: notMine ? 'add' : initialTab,
    notMine,
  });
  await notifier.refreshBookkeepingPreview();
}

/** Opens the trip's table of contents, and then the day that the user chooses there. */
export async function openContents({ trip, openTab }: TripPage) {
  const chosen = await nav.push('/trip/toc');
  if (chosen && trip.dayList[chosen.dayIndex]) openTab(chosen.dayIndex);
}

/** The picture that stands for the trip; '' when it has none. */
export const coverOf = ({ coverImage, tripImageList, topImage }: TripDetail) =>
  coverImage?.trim() || (tripImageList[0]?.src ?? topImage?.trim() ?? '');
