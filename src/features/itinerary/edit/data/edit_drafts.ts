import { newTripKey, tripDraftKey } from '../../../../services/stored_login';
import {
  integerOf,
  isObject,
  type Json,
  listOf,
  objectOf,
  textOf,
  tryParseJson,
  writeJson,
} from '../../../../utils/json';
import { StorageUtil } from '../../../../utils/storage_util';
import { tripDetailToJson, tripFromOwnJson } from '../../trip/data/trip_json';
import type { TripDetail } from '../../trip/data/trip_models';
import { dayTitleAutoSync, editSignature } from './edit_signature';

/** A trip with changes that the server does not have. */
export interface UnsavedTrip {
  detail: TripDetail;
  /** The `contentWithoutAuthor` of the trip before the user changed it. */
  base?: string | undefined;
  /** The editor's `draftId`. */
  draftId?: string | undefined;
}
export interface ItineraryEditDraft extends UnsavedTrip {
  savedAt: Date;
}

/** The key of a trip's draft. A trip without a uid is a copy that was never saved, or the new trip. */
function keyOf(tripUid: string, copiedUid = '') {
  if (tripUid.trim()) return `${tripDraftKey}${tripUid.trim()}`;
  return copiedUid.trim() ? `${tripDraftKey}copy_${copiedUid.trim()}` : newTripKey;
}
function draftAt(key: string): ItineraryEditDraft | undefined {
  const json = objectOf(tryParseJson(StorageUtil.getString(key)));
  const unsaved = unsavedFromJson(json);
  const savedAt = integerOf(json['savedAt']) ?? 0;
  return unsaved && savedAt > 0 ? { ...unsaved, savedAt: new Date(savedAt) } : undefined;
}

/** The form of unsaved changes in drafts and snapshots. */
export const unsavedToJson = ({ detail, base, draftId }: UnsavedTrip) => ({
  signature: editSignature(detail),
  dayTitleAutoSync: dayTitleAutoSync(detail),
  detail: tripDetailToJson(detail),
  base,
  draftId,
});
/** Returns nothing if the JSON contains no trip. */
export function unsavedFromJson(json: Json | undefined): UnsavedTrip | undefined {
  if (!isObject(json) || !isObject(json['detail'])) return undefined;
  const areAuto = listOf(json['dayTitleAutoSync']);
  const trip = tripFromOwnJson(json['detail']);
  const dayList = trip.dayList.map((day, i) => ({ ...day, hasAutoTitle: (areAuto[i] ?? true) === true }));
  return { detail: { ...trip, dayList }, base: textOf(json['base']), draftId: textOf(json['draftId']) };
}

/** Unsaved changes: one draft for each trip, one for a copy of each, and one for the new trip. */
export const ItineraryEditDraftStorage = {
  /** False when the device did not store it. */
  save: (unsaved: UnsavedTrip, copiedUid?: string) =>
    StorageUtil.setString(
      keyOf(unsaved.detail.tripUid, copiedUid),
      writeJson({ version: 1, savedAt: Date.now(), ...unsavedToJson(unsaved) }),
    ),

  load: (tripUid: string, copiedUid?: string) => draftAt(keyOf(tripUid, copiedUid)),
  loadAll: () => [newTripKey, ...StorageUtil.keysFrom(tripDraftKey)].flatMap(key => draftAt(key) ?? []),

  clear: (tripUid: string, copiedUid?: string) => StorageUtil.remove(keyOf(tripUid, copiedUid)),
};

const dragHintKey = 'itinerary_poi_drag_sort_used';
/** Whether the user has sorted stops by dragging, and needs no hint any more. */
export const ItineraryEditPromptStorage = {
  hasUsedPoiDragSort: () => StorageUtil.getBool(dragHintKey) ?? false,
  markPoiDragSortUsed: () => StorageUtil.setBool(dragHintKey, true),
};
