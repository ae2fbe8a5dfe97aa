import { toast } from '../../../../utils/toast';
import { showChoice } from '../../../../widgets/show_choice';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { stopsOf, unplannedDay } from '../../edit/data/stop_changes';
import { TripEditActiveSession } from '../../edit/data/trip_edit_active_session';
import { pickerMemoryProvider } from '../../pick/data/picker_memory';
import { dayLabel } from '../../pick/data/place_texts';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import type { TripDayItem } from '../../trip/data/trip_models';
import { type ItineraryPoiAddPayload, stopOf } from '../data/poi_add_payload';
import { tripWithPlace, withPlace } from '../data/trip_additions';
import { addToTrip, offerTrip } from './add_to_trip';
import type { Additions } from './additions';

/**
 * Adds a place to one of the user's trips. While a trip is being edited, the place goes into the editor, unless the
 * page was opened from another trip.
 */
export async function showPoiAddToItinerary(place: ItineraryPoiAddPayload, currentTripUid = '') {
  const { editMode, detail } = itineraryEditProvider().state;
  const isMeant = !currentTripUid.trim() || currentTripUid.trim() === detail.tripUid;
  if (editMode && isMeant && TripEditActiveSession.isActive()) return addToEditor(place);

  const creation = {
    message: '创建路书，并将地点添加至第1天',
    isNewTrip: true,
    change: () => tripWithPlace(place),
    failure: '创建失败，请稍候重试',
  };
  const additions: Additions = ({ itineraryList, itineraryIndex, dayIndex }) => [
    { label: '创建新路书', title: '创建路书', ...creation },
    {
      label: '添加至路书',
      title: `添加至：${itineraryList[itineraryIndex]?.name}`,
      message: `将地点添加至路书第${dayIndex + 1}天`,
      dayIndex,
      needsDay: true,
      change: trip => withPlace(itineraryApiProvider(), trip, dayIndex, place),
    },
  ];
  const tripUid = await addToTrip(additions, { title: '暂无路书', ...creation });
  if (tripUid !== undefined) await offerTrip(tripUid);
}

async function addToEditor(place: ItineraryPoiAddPayload) {
  const editor = itineraryEditProvider();
  const { detail } = editor.state;
  const { name, dayList } = detail;
  const options = [
    { label: dayLabel(unplannedDay), value: unplannedDay },
    ...dayList.map((day, value) => ({ label: datedDay(day, value), value })),
  ];
  const { dayIndex: wanted = 0 } = pickerMemoryProvider();
  const current = stopsOf(detail, wanted) ? wanted : unplannedDay;
  const dayIndex = await showChoice({ title: `添加至: ${name}`, options, current, confirm: '添加至路书' });
  if (dayIndex === undefined) return;
  const stops = stopsOf(editor.state.detail, dayIndex);
  if (!stops) return toast.text('行程信息已更新，请重试');
  editor.addPois(dayIndex, [stopOf(place)]);
  if (dayIndex !== unplannedDay) editor.setPendingScrollTarget({ dayIndex, poiIndex: stops.length });
  toast.text('添加成功', 1200);
}

/** "第1天：03月05日 ｜ 雷克雅未克". */
function datedDay({ dayDate = '', cnName }: TripDayItem, dayIndex: number): string {
  const [, month, day] = dayDate.split('-');
  const facts = [day ? `${month}月${day}日` : dayDate, cnName?.trim()].filter(Boolean);
  return [dayLabel(dayIndex), ...(facts.length ? [facts.join(' ｜ ')] : [])].join('：');
}
