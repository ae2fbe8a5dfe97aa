import { integerOf, isObject, listOf, textOf, tryParseJson, writeJson } from '../../../../utils/json';
import { StorageUtil } from '../../../../utils/storage_util';
import { tripDetailToJson, tripFromOwnJson } from '../../trip/data/trip_json';
import type { TripDetail } from '../../trip/data/trip_models';
import { dayTitleAutoSync, editSignature } from './edit_signature';

export interface ItineraryEditDraft {
  detail: TripDetail;
  savedAt: Date;
  signature: string;
}

/** Where the unsaved changes of a trip lie. A trip that was never saved has no uid yet. */
const keyOf = (tripUid: string) =>
  tripUid.trim() ? `itinerary_edit_draft_${tripUid.trim()}` : 'itinerary_create_draft';

/** Unsaved changes, one draft for each trip and one for the new trip. */
export const ItineraryEditDraftStorage = {
  /** False when the device did not store it. */
  save: (tripUid: string, detail: TripDetail) =>
    StorageUtil.setString(
      keyOf(tripUid),
      writeJson({
        version: 1,
        savedAt: Date.now(),
        signature: editSignature(detail),
        dayTitleAutoSync: dayTitleAutoSync(detail),
        detail: tripDetailToJson(detail),
      }),
    ),

  load: (tripUid: string): ItineraryEditDraft | undefined => {
    const stored = tryParseJson(StorageUtil.getString(keyOf(tripUid)));
    if (!isObject(stored) || !isObject(stored['detail'])) return undefined;
    const savedAt = integerOf(stored['savedAt']) ?? 0;
    if (savedAt <= 0) return undefined;
    const areAuto = listOf(stored['dayTitleAutoSync']);
    const trip = tripFromOwnJson(stored['detail']);
    const dayList = trip.dayList.map((day, i) => ({ ...day, hasAutoTitle: (areAuto[i] ?? true) === true }));
    return {
      detail: { ...trip, dayList },
      savedAt: new Date(savedAt),
      signature: textOf(stored['signature']) ?? '',
    };
  },

  clear: (tripUid: string) => StorageUtil.remove(keyOf(tripUid)),
};

const dragHintKey = 'itinerary_poi_drag_sort_used';
/** Whether the user has sorted stops by dragging, and needs no hint any more. */
export const ItineraryEditPromptStorage = {
  hasUsedPoiDragSort: () => StorageUtil.getBool(dragHintKey) ?? false,
  markPoiDragSortUsed: () => StorageUtil.setBool(dragHintKey, true),
};
