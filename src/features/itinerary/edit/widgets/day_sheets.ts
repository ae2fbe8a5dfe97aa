import { isRoutableMode } from '../../trip/data/trip_legs';
import { stopName } from '../../trip/data/trip_models';
import type { Remark } from '../../trip/data/trip_notes';
import { aboutStop, TripPoiRemarkEditorSheet } from '../../trip/widgets/trip_poi_remark_editor_sheet';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import type { DayDraft, TravelLegDraft } from '../data/open_sheet';
import { type StopPlace, stopAt, unplannedDay } from '../data/stop_changes';
import { showDayEditSheet } from './day_edit_sheet';
import { showTravelLegSheet } from './travel_leg_sheet';
import type { TripEditor } from './trip_editor';

// The sheets that edit a day, a stop, or the way to the next stop. `unsaved` is what the user entered before the app
// ended.

/** Lets the user write about a stop. */
export async function editRemark({ trip, keepSheet }: TripEditor, place: StopPlace, unsaved?: Remark) {
  const stop = stopAt(trip, place);
  if (!stop) return;
  const about = aboutStop(stop);
  const keep = ({ content, imageList }: Remark) =>
    keepSheet({ kind: 'poiRemark', ...place, content, images: imageList });
  keep(unsaved ?? about.remark);
  await TripPoiRemarkEditorSheet.show({
    ...about,
    unsaved,
    onChange: keep,
    onSave: ({ content, imageList }) => {
      itineraryEditProvider().updatePoiRemark(place, content, imageList);
      return true;
    },
  });
  keepSheet();
}

/** Lets the user name a day, write its memo and choose when it begins, or delete it. */
export async function editDay({ trip, openDay, keepSheet }: TripEditor, dayIndex: number, unsaved?: DayDraft) {
  const day = trip.dayList[dayIndex];
  if (!day) return;
  const keep = (draft?: DayDraft) => keepSheet({ kind: 'dayEdit', dayIndex, draft });
  keep(unsaved);
  const result = await showDayEditSheet({
    day,
    dayIndex,
    dayCount: trip.dayList.length,
    showEnglishTitle: !trip.inChina,
    unsaved,
    onChange: keep,
  });
  keepSheet();
  if (result === 'delete') {
    itineraryEditProvider().deleteDay(dayIndex);
    openDay(Math.max(0, dayIndex - 1));
  } else if (result) itineraryEditProvider().updateDayInfo(dayIndex, result);
}

/** Lets the user say how to get from a stop to the next one. */
export async function editWay({ trip, keepSheet }: TripEditor, place: StopPlace, unsaved?: TravelLegDraft) {
  const [stop, next] = [0, 1].map(step => stopAt(trip, { ...place, poiIndex: place.poiIndex + step }));
  if (place.dayIndex === unplannedDay || !stop || !next) return;
  const { travelMode = 1, duration = 0, distance = 0, travelInfoEdited, path } = stop;
  let way = unsaved ?? { travelMode, duration, distance, travelInfoEdited, path };
  /** The mode of travel that the shown duration belongs to. */
  let timedMode = travelMode;
  const keep = (draft: TravelLegDraft) => {
    way = draft;
    if (!isRoutableMode(draft.travelMode)) timedMode = draft.travelMode;
    keepSheet({ kind: 'poiTravelEdit', ...place, draft });
  };
  keep(way);
  const result = await showTravelLegSheet({
    startName: stopName(stop),
    endName: stopName(next),
    way,
    findWay: async mode => {
      const found = await itineraryEditProvider().refreshPoiTravelInfo(place, mode);
      if (found && way.travelMode === mode) timedMode = mode;
      return found;
    },
    onChange: keep,
  });
  keepSheet();
  if (!result) return;
  // If the sheet closes before the duration for a new mode has come, the duration is found later.
  const isTimed = result.travelMode === timedMode || result.travelInfoEdited || !isRoutableMode(result.travelMode);
  const unknown = { duration: undefined, distance: undefined, path: [] };
  itineraryEditProvider().updatePoiTravelInfo(place, isTimed ? result : { ...result, ...unknown });
}
