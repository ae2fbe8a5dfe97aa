import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { offlineCode } from '../../../../network/api_response';
import { toast } from '../../../../utils/toast';
import { AppActionSheet } from '../../../../widgets/action_sheet';
import { showDialog } from '../../../../widgets/dialog';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { routebookApiProvider } from '../../../routebook/data/routebook_api';
import { newTrip } from '../../edit/data/edit_entry';
import { blockTripEditEntry } from '../../edit/data/trip_edit_active_session';
import { settled, toPlan } from '../../edit/data/trip_plan';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import type { TripDayItem, TripDetail } from '../../trip/data/trip_models';
import { normalizeTripForSave } from '../../trip/data/trip_saving';

/** Puts a copy of a day at the end of one of the user's trips, or into a new one. */
export async function showDayAddToItinerary(day: TripDayItem) {
  if (!(await ensureLoggedIn()) || blockTripEditEntry()) return;
  const page = nav.top;
  const { code, data } = await withLoadingToast(routebookApiProvider().getMyItinerary());
  if (nav.top !== page) return;
  if (code === offlineCode) return toast.text('加载路书失败，请稍候重试');
  const trips = data.flatMap(({ tripUid, name, startDate }) =>
    tripUid ? { label: name, subLabel: startDate, value: tripUid } : [],
  );
  const chosen = await AppActionSheet.show('加入路书', [...trips, { label: '创建路书', value: '' }]);
  if (chosen === undefined) return;
  try {
    const tripUid = await withLoadingToast(addDay(chosen, day), '添加中');
    const next = { title: '添加成功', hasButtons: true };
    const choices = [
      { label: '继续添加', value: false },
      { label: '查看路书', value: true },
    ];
    if (await showDialog({ ...next, choices })) nav.push('/trip/detail/browse', { tripUid });
  } catch (error) {
    console.debug(`The day was not added: ${error}`);
    toast.text('添加失败，请稍候重试');
  }
}

/** Answers the uid of the trip that has the day now. */
async function addDay(chosen: string, day: TripDayItem): Promise<string> {
  const api = itineraryApiProvider();
  const { code, data } = chosen ? await api.getTripMainDetail(chosen) : { data: { ...newTrip(), dayList: [] } };
  if (code === offlineCode || data.tripUid !== chosen) throw new Error('The trip did not come');
  const tripUid = (await api.saveTrip(normalizeTripForSave(withDay(data, day)))) || chosen;
  const browsed = itineraryDetailProvider();
  if (browsed.state.tripUid === tripUid) browsed.init(tripUid);
  return tripUid;
}

function withDay(trip: TripDetail, day: TripDayItem): TripDetail {
  const plan = toPlan({ ...trip, dayList: [...trip.dayList, day] });
  return settled(plan, plan);
}
