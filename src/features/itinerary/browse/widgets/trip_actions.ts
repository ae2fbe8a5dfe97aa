import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { hasLogin, keptOwnerKey } from '../../../../services/stored_login';
import { toast } from '../../../../utils/toast';
import { overview } from '../../../../widgets/journey_tabs';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { isForeign, isWithoutBook } from '../../edit/data/edit_entry';
import { blockTripEditEntry } from '../../edit/data/trip_edit_active_session';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import type { TripDetail } from '../../trip/data/trip_models';
import { UnsavedRemark } from '../../trip/data/unsaved_remark';
import { aboutStop, type Remark, TripPoiRemarkEditorSheet } from '../../trip/widgets/trip_poi_remark_editor_sheet';
import { dayTitle } from '../data/day_header_texts';
import { confirmCopy } from './copy_prompt';
import type { TripPage } from './trip_page';

// What can be done with a trip from everywhere on its page.

/**
 * Whether the trip is known to be somebody else's or the user's. Once the server has ended the login even the user's own
 * looks like a stranger's: who logs in again sees it anew, and goes on from there.
 */
async function isKnownWhose(trip: TripDetail): Promise<boolean> {
  if (!isForeign(trip) || hasLogin() || keptOwnerKey() === undefined) return true;
  if (await ensureLoggedIn()) itineraryDetailProvider().init(trip.tripUid);
  return false;
}

/** Opens the editor, at the day that shows or at the given day or stop. */
export async function editTrip({ trip, tab, suspendMap }: TripPage, dayIndex = tab, poiIndex?: number) {
  const { tripUid, author, type, isCollaborator } = trip;
  if (!(await isKnownWhose(trip))) return;
  if (isForeign(trip) && !(await confirmCopy(author))) return;
  if (!tripUid || blockTripEditEntry()) return;
  const editor = nav.push('/trip/edit', {
    tripUid,
    useCreateDraftCache: isForeign(trip) || (type === 1 && !isCollaborator),
    isCollaborativeTrip: isCollaborator,
    scrollTarget: poiIndex === undefined ? undefined : { dayIndex, poiIndex },
    initialDayIndex: dayIndex === overview ? undefined : dayIndex,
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
  await editRemark(page.trip, `${dayIndex}`, {
    heading: '今日备注',
    title: `第${dayIndex + 1}天 ${dayTitle(day)}`,
    hint: '添加今日行程备注、注意事项',
    remark: { content: day.dayTips ?? '', imageList: day.clientImageList },
    onSave: ({ content, imageList }) => itineraryDetailProvider().saveDayRemarkFromView(dayIndex, content, imageList),
  });
}
/** Lets the user write about a stop. */
export async function editPoiRemark(page: TripPage, dayIndex: number, poiIndex: number) {
  const stop = page.trip.dayList[dayIndex]?.dayPoiList[poiIndex];
  if (!stop) return;
  if (!isEditedInPlace(page.trip)) return editTrip(page, dayIndex, poiIndex);
  await editRemark(page.trip, `${dayIndex}:${poiIndex}`, {
    ...aboutStop(stop),
    onSave: ({ content, imageList }) =>
      itineraryDetailProvider().savePoiRemarkFromView(dayIndex, poiIndex, content, imageList),
  });
}

/** The editor makes a copy of all other trips first. */
const isEditedInPlace = (trip: TripDetail) => trip.type !== 1 && !isForeign(trip);

interface RemarkEditor {
  heading: string;
  title: string;
  hint: string;
  remark: Remark;
  onSave: (remark: Remark) => Promise<boolean>;
}

/**
 * What is written comes back when the app or the page ends before it is saved, but only there: a hotel ends one day and
 * begins the next.
 */
async function editRemark({ tripUid }: TripDetail, index: string, editor: RemarkEditor) {
  const { useOfflineCache, loading } = itineraryDetailProvider().state;
  if (useOfflineCache || loading) return askAgain(tripUid);
  if (!(await ensureLoggedIn())) return;
  const place = `${tripUid} ${index} ${editor.title}`;
  const isDone = await TripPoiRemarkEditorSheet.show({
    ...editor,
    unsaved: UnsavedRemark.of(place),
    onChange: remark => UnsavedRemark.keep(place, remark),
    onSave: async remark => (await ensureLoggedIn()) && withLoadingToast(editor.onSave(remark), '保存中'),
  });
  if (isDone && UnsavedRemark.of(place)) await UnsavedRemark.forget();
}

/** Nothing may be written upon a copy of the trip: whoever tries makes the page ask the server again. */
export function askAgain(tripUid: string) {
  toast.text('当前网络环境不佳');
  itineraryDetailProvider().init(tripUid);
}

/** Opens the trip's expense book: to write down something, or to read it. */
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

/** The trip's contents lead to its days. */
export async function openContents({ trip, openTab }: TripPage) {
  const chosen = await nav.push('/trip/toc');
  if (chosen && trip.dayList[chosen.dayIndex]) openTab(chosen.dayIndex);
}

/** The picture that stands for the trip; '' when it has none. */
export const coverOf = ({ coverImage, tripImageList, topImage }: TripDetail) =>
  coverImage?.trim() || (tripImageList[0]?.src ?? topImage?.trim() ?? '');
