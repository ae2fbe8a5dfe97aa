import { integerOf, type JsonObject, listOf } from '../../../../utils/json';
import { decimal, field, integer, record, strictFlag, text } from '../../../../utils/record';
import { type UnsavedTrip, unsavedFromJson, unsavedToJson } from './edit_drafts';
import { type OpenSheet, openSheetFromJson, openSheetToJson } from './open_sheet';
import { type StopPlace, unplannedDay } from './stop_changes';

/** The state of the editor. It is restored after the system has ended the app. */
export interface EditSnapshot extends ViewSnapshot {
  /** Empty while the trip was never saved. */
  tripUid: string;
  /** The trip belongs to somebody else, and the user helps to plan it. */
  isCollaborator: boolean;
  /** The trip with its unsaved changes. Missing if a draft or the server has them. */
  trip: UnsavedTrip | undefined;
  /** The server's version that the editor knew. The positions of the selection and of the sheet belong to it. */
  knownContent: string | undefined;
  /** The editor's `draftId`. A new trip without changes has it only here. */
  draftId: string | undefined;
}
export interface ViewSnapshot {
  day: number;
  selection: readonly StopPlace[];
  /** How far the sheet's content was scrolled, in pixels. */
  scrollTop: number;
  /** The upper edge of the sheet, as a fraction of the map's height. */
  sheetTop: number | undefined;
  openSheet: OpenSheet | undefined;
}

const indexes = () => field<readonly number[]>(value => listOf(value).flatMap(index => integerOf(index) ?? []));

const UiState = record({
  tripUid: text(''),
  isCollaborator: strictFlag(),
  editDraft: field(unsavedFromJson, trip => trip && unsavedToJson(trip)),
  knownContent: text(),
  draftId: text(),
  selectedDayIndex: integer(0),
  contentOffset: decimal(0),
  selectedPoiIndexes: indexes(),
  selectedPendingPoiIndexes: indexes(),
  sheetTopFraction: decimal(),
});

export function snapshotToJson({
  trip,
  day,
  selection,
  scrollTop,
  sheetTop,
  openSheet,
  ...rest
}: EditSnapshot): JsonObject {
  const selectedIn = (isUnplanned: boolean) =>
    selection.filter(place => (place.dayIndex === unplannedDay) === isUnplanned).map(place => place.poiIndex);
  return {
    ...UiState.toJson({
      ...rest,
      editDraft: trip,
      selectedDayIndex: day,
      contentOffset: scrollTop,
      selectedPoiIndexes: selectedIn(false),
      selectedPendingPoiIndexes: selectedIn(true),
      sheetTopFraction: sheetTop,
    }),
    ...openSheetToJson(openSheet),
  };
}

export function snapshotFromJson(json: JsonObject): EditSnapshot {
  const ui = UiState.fromJson(json);
  const day = ui.selectedDayIndex;
  return {
    tripUid: ui.tripUid,
    isCollaborator: ui.isCollaborator,
    trip: ui.editDraft,
    knownContent: ui.knownContent,
    draftId: ui.draftId,
    day,
    selection: [
      ...ui.selectedPoiIndexes.map(poiIndex => ({ dayIndex: day, poiIndex })),
      ...ui.selectedPendingPoiIndexes.map(poiIndex => ({ dayIndex: unplannedDay, poiIndex })),
    ],
    scrollTop: ui.contentOffset,
    sheetTop: ui.sheetTopFraction,
    openSheet: openSheetFromJson(json),
  };
}
