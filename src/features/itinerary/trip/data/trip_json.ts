import { type JsonObject, listOf } from '../../../../utils/json';
import { computed, list, record } from '../../../../utils/record';
import { TripDayItem, TripDetail, TripPoiItem } from './trip_models';

/** The trip as it is stored on the device. The offline store marks its copies of complete trips. */
export const tripDetailToJson = (trip: TripDetail, { offlineCacheV1 = false } = {}): JsonObject =>
  TripDetail.toJson({ ...trip, offlineCacheV1 });

/** The fields of a trip that the server saves. It finds out the others by itself. */
export function buildTripSavePayload(trip: TripDetail): JsonObject {
  const {
    topImage,
    offlineCacheV1,
    isCollaborator,
    goodsInfo,
    explainCount,
    randomExplain,
    collaborationsList,
    ...payload
  } = TripDetail.toJson(trip);
  return payload;
}

// The server sends a list of car parks. The app itself stores only whether there are any.
const storedPoi = record({
  ...TripPoiItem.fields,
  hasParking: computed(json => json['hasParking'] === true || listOf(json['poiParkList']).length > 0),
});
const storedDay = record({ ...TripDayItem.fields, dayPoiList: list(storedPoi) });
const storedTrip = record({ ...TripDetail.fields, dayList: list(storedDay), planPoiList: list(storedPoi) });

/** Reads a trip that the app has stored: a copy, a draft or a snapshot. */
export const tripFromOwnJson = (json: JsonObject): TripDetail => storedTrip.fromJson(json);
