import { refusalIn } from '../../../../network/api_exception';
import { inTurn, isUnderWay } from '../../../../services/in_turn';
import { forUserOfNow } from '../../../../services/same_user';
import { ArrivedBefore } from '../../../../services/send_once';
import { storedNickname } from '../../../../services/stored_login';
import { ItineraryEditDraftStorage } from '../../edit/data/edit_drafts';
import { writtenContent } from '../../edit/data/edit_signature';
import type { ItineraryApi } from './itinerary_api';
import { emptyTrip, type TripDayItem, type TripDetail, type TripPoiItem } from './trip_models';

export const withUseTime = (stop: TripPoiItem): TripPoiItem => ({ ...stop, useTime: stop.useTime ?? 0 });
export const withStartTime = (day: TripDayItem): TripDayItem =>
  day.startTime?.trim() ? day : { ...day, startTime: '09:00' };

/** Prepares a trip for the server: every day gets a start time, and every stop a duration. */
export const normalizeTripForSave = (trip: TripDetail): TripDetail => ({
  ...trip,
  author: trip.author?.trim() ? trip.author : storedNickname() || trip.author,
  dayList: trip.dayList.map(day => withStartTime({ ...day, dayPoiList: day.dayPoiList.map(withUseTime) })),
  planPoiList: trip.planPoiList.map(withUseTime),
});

/**
 * The `writtenContent` of a trip, equal before and after the server has stored the trip. The server does not store
 * whether a day's titles change with its stops.
 */
export const storedContent = (trip: TripDetail) =>
  writtenContent({ ...trip, dayList: trip.dayList.map(day => ({ ...day, hasAutoTitle: undefined })) });
/** The same whoever is named as the author: the server may change that name, and friends cannot. */
export const contentWithoutAuthor = (trip: TripDetail) => storedContent({ ...trip, author: '-' });

const saveOf = (tripUid: string) => `save of trip ${tripUid}`;
/** The turn of work that needs more than one save, or looks up ways before it. Each save has its own turn within. */
export const workOn = (tripUid: string) => `work on trip ${tripUid}`;

/**
 * Saves a change of a trip, or a new trip if `tripUid` is ''. A save sends the whole trip, so it would undo what others
 * have saved since the trip was loaded. That is why saves of one trip wait for each other, and why `change` gets the
 * trip as the server has it now. It returns the trip to save, or nothing if the change does not fit any more; then the
 * result is nothing, too. All that takes time must be done before, because a friend could save the trip meanwhile.
 */
export function saveChange(
  api: ItineraryApi,
  tripUid: string,
  change: (now: TripDetail) => TripDetail | undefined,
  draftId?: string,
): Promise<TripDetail | undefined> {
  const asSameUser = forUserOfNow();
  return inTurn(saveOf(tripUid), async () => {
    const now = tripUid ? (await api.getTripMainDetail(tripUid, { noCopy: true })).data : emptyTrip;
    asSameUser();
    // The editor's last save may have arrived without an answer. After this save, its draft would seem to be unsaved.
    const draft = ItineraryEditDraftStorage.load(tripUid);
    if (draft && storedContent(draft.detail) === storedContent(now)) ItineraryEditDraftStorage.clear(tripUid);
    const trip = change(now);
    return trip && { ...trip, tripUid: (await api.saveTrip(trip, draftId)) || tripUid };
  });
}
/**
 * Call this after a change was saved outside of the editor. The editor may have unsaved changes of the trip as it was
 * `before`. They get the change, too, so that saving them does not undo it. If it does not fit there, they stay as they
 * are.
 */
export function changeDraft(
  before: TripDetail,
  saved: TripDetail,
  change: (draft: TripDetail) => TripDetail | undefined,
) {
  const draft = ItineraryEditDraftStorage.load(before.tripUid);
  const detail = draft?.base === contentWithoutAuthor(before) && change(draft.detail);
  if (detail) ItineraryEditDraftStorage.save({ ...draft, detail, base: contentWithoutAuthor(saved) });
}
/** Wait for this before you load a trip that the user will change. '' stands for all new trips. */
export async function savesEnded(tripUid: string) {
  for (const turn of [workOn(tripUid), saveOf(tripUid)]) await inTurn(turn, async () => {});
}

export const isNewTripBeingSaved = () => isUnderWay(workOn(''));

/** The message after a failed save. If the server gives a reason, such as missing rights, the user sees it. */
export const saveFailure = (error: unknown, otherwise: string) =>
  error instanceof ArrivedBefore ? error.message : (refusalIn(error) ?? otherwise);
