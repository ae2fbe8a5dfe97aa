import { nav } from '../../../../navigation/navigator';
import { isOnEarth } from '../../../../utils/map_point';
import { toast } from '../../../../utils/toast';
import { openOnMap, openPlace } from '../../browse/widgets/trip_links';

import type { TripPoiItem } from '../../trip/data/trip_models';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import type { TripEditor } from './trip_editor';

// The pages that the editor opens.

/** A place that a traveller has entered has no page of its own, so the map opens. */
export function openStop({ trip }: TripEditor, stop: TripPoiItem) {
  if (stop.poiUid?.trim()) openPlace(trip, stop);
  else if (!isOnEarth(stop)) toast.text('暂无坐标信息');
  else openOnMap(stop);
}
export function openCity({ cityUid }: TripPoiItem) {
  if (cityUid?.trim()) nav.push('/destination/city-detail', { cityUid: cityUid.trim() });
}

/** Opens the page for the trip's name, dates and cover. */
export const openInfo = ({ trip: { tripUid }, coverSourceTripUid }: TripEditor) =>
  nav.push('/trip/info-edit', { tripUid, coverSourceTripUid });

/** Lets the user change a place that the user entered earlier. */
export async function editOwnPlace(dayIndex: number, poiIndex: number) {
  if (await nav.push('/itinerary/poi-edit', { mode: 'edit', dayIndex, poiIndex })) toast.text('修改成功');
}

/** Opens the table of contents, where days are reordered, and then the day that the user chooses there. */
export async function openContents({ trip, day, openDay }: TripEditor) {
  if (!trip.dayList.length) return;
  const current = Math.max(0, day);
  const chosen = await nav.push('/trip/edit/toc', { initialDayIndex: current, currentDayIndex: current });
  if (chosen !== undefined && itineraryEditProvider().state.detail.dayList[chosen]) openDay(chosen);
}

/** Lets the user pick places for a day, or for the list of unplanned places. */
export async function pickStops({ trip, openDay }: TripEditor, dayIndex: number) {
  const { tripUid, goodsInfo, place } = trip;
  const { destUid } = goodsInfo;
  const picked = await nav.push('/itinerary/poi-select', { tripUid, mode: 'add', dayIndex, destUid, place });
  if (picked) openDay(picked.dayIndex, picked.poiIndex);
}
