/*
 * Carries out what the user does with the selected stops: move, copy, delete or replace. Moving
 * and copying first ask for a day in a shared sheet, then change the trip through the notifier and
 * open the target day at its end. Stops are addressed by day index and stop index, so a selection
 * fits the trip only as it was before the change.
 */
import { ChevronRight } from 'lucide-react';
import { nav } from '../../../../navigation/navigator';
import { toast } from '../../../../utils/toast';
import { showSheet } from '../../../../widgets/dialog';
import type { TripDayItem } from '../../trip/data/trip_models';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { placesFor, type StopPlace, stopAt, unplannedDay } from '../data/stop_changes';
import { confirmDeletion } from './prompts';
import styles from './stop_moves.module.css';
import type { TripEditor } from './trip_editor';

// Actions for the selected stops.

/** Puts stops at the end of a day. False when all are there already. */
export function moveToDay(places: readonly StopPlace[], dayIndex: number): boolean {
  // Stops that are already in the target day are dropped here, so a mixed selection moves just the
  // others.
  const arriving = placesFor(dayIndex, places);
  // Infinity lies beyond the last index of a day of whatever length and so stands for its end.
  if (arriving.length) itineraryEditProvider().movePois(arriving, { dayIndex, poiIndex: Infinity });
  toast.text(arriving.length ? '移动成功' : '已在当前天');
  return arriving.length > 0;
}
export async function moveSelected({ trip, selection, openDay }: TripEditor) {
  const dayIndex = await chooseDay('移动到第几天', trip.dayList);
  // Compared with undefined because 0, the first day, is a valid choice. If nothing moved, the
  // user stays on the current day.
  if (dayIndex !== undefined && moveToDay(selection, dayIndex)) openDay(dayIndex, 'end');
}
export async function copySelected({ trip, selection, openDay }: TripEditor) {
  const dayIndex = await chooseDay('复制到第几天', trip.dayList);
  if (dayIndex === undefined) return;
  // Unlike a move, a copy is not filtered by day, so a stop can be copied into the day it is
  // already in.
  itineraryEditProvider().copyPois(selection, { dayIndex, poiIndex: Infinity });
  openDay(dayIndex, 'end');
  toast.text('复制成功');
}

export async function deleteSelected({ selection, clearSelection }: TripEditor) {
  const title = selection.length > 1 ? '是否要删除已选素材？' : '是否要删除该素材？';
  // Cancelling returns before anything has changed, so the selection survives as well.
  if (!(await confirmDeletion(title))) return;
  itineraryEditProvider().deletePois(selection);
  // Once stops are gone, the indexes in the selection may point at other stops or at none.
  clearSelection();
  toast.text('删除成功');
}

/** Lets the user replace the selected stop by another place. Works only with exactly one selected stop. */
export async function replaceSelected({ trip, selection: [place], openDay }: TripEditor) {
  // With an empty selection place is undefined, and stopAt may find nothing at an outdated place.
  // Both cases end quietly here.
  const stop = place && stopAt(trip, place);
  if (!stop) return;
  const { dayIndex, poiIndex: replacePoiIndex } = place;
  // The trip is not changed here: the selection page gets the position to replace and answers with
  // the place to open. Leaving it without a choice opens nothing.
  const picked = await nav.push('/itinerary/poi-select', {
    tripUid: trip.tripUid,
    mode: 'replace',
    dayIndex,
    replacePoiIndex,
    cityUid: stop.cityUid,
    destUid: trip.goodsInfo.destUid,
    place: trip.place,
  });
  if (picked) openDay(picked.dayIndex, picked.poiIndex);
}

/** Asks for a day, or for the list of unplanned stops. */
const chooseDay = (title: string, days: readonly TripDayItem[]) =>
  showSheet<number>(
    close => (
      <ul className={styles.days}>
        <DayRow title="待规划" hint="本次编辑会话内暂存" onTap={() => close(unplannedDay)} />
        {days.map(({ editId, cnName, enName, dayTips }, i) => (
          <DayRow
            key={editId}
            title={`第${i + 1}天`}
            hint={[cnName, enName, dayTips].flatMap(text => text?.trim() || []).join(' · ')}
            onTap={() => close(i)}
          />
        ))}
      </ul>
    ),
    { title },
  );

/**
 * An empty hint leaves out the second line, as for a day with neither names nor tips.
 */
const DayRow = ({ title, hint, onTap }: { title: string; hint: string; onTap: () => void }) => (
  <li>
    <button type="button" className={styles.day} onClick={onTap}>
      <span>
        <strong>{title}</strong>
        {hint && <span>{hint}</span>}
      </span>
      <ChevronRight size={18} />
    </button>
  </li>
);
