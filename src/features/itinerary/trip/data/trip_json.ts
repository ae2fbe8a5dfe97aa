import { type JsonObject, listOf } from '../../../../utils/json';
import { computed, list, record } from '../../../../utils/record';
import { TripDayItem, TripDetail, TripPoiItem } from './trip_models';

/** The trip as the device keeps it; the offline store's copies of complete trips bear a mark. */
export const tripDetailToJson = (trip: TripDetail, { offlineCacheV1 = false } = {}): JsonObject =>
  TripDetail.toJson({ ...trip, offlineCacheV1 });

/** The trip as the server saves it, which finds out the rest by itself. */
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

// The server lists the car parks; only what the app itself wrote says in one word that there are some.
const storedPoi = record({
  ...TripPoiItem.fields,
  hasParking: computed(json => json['hasParking'] === true || listOf(json['poiParkList']).length > 0),
});
const storedDay = record({ ...TripDayItem.fields, dayPoiList: list(storedPoi) });
const storedTrip = record({ ...TripDetail.fields, dayList: list(storedDay), planPoiList: list(storedPoi) });

/** Reads what the app itself has written: a copy, a draft or a snapshot. */
export const tripFromOwnJson = (json: JsonObject): TripDetail => storedTrip.fromJson(json);
