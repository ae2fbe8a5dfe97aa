import { isObject, type Json } from '../../../utils/json';
import { decimal, integer, type RecordOf, record, text } from '../../../utils/record';
import { type PathPoint, pathPointsOf } from '../../../utils/route_line';

/** A place near another, or along a leg of a trip. */
export const DestinationPoiAroundItem = record({
  poiUid: text(''),
  cnName: text(''),
  enName: text(),
  /** The Chinese name, or the English one if there is none. */
  displayName: text('').fromFilled('cnName', 'enName'),
  lat: decimal(),
  lng: decimal(),
  /** The distance in kilometres, in a straight line. */
  distance: decimal().from('distanceSource', 'distance', 'distance_source'),
  coverImage: text(),
  /** The suggested time for a visit, in minutes. */
  useTime: integer().from('useTime', 'use_time'),
});
export interface DestinationPoiAroundItem extends RecordOf<typeof DestinationPoiAroundItem> {}

/** Reads the line of a route. The server wraps it in different ways. */
export function parsePathPoints(payload: Json | undefined): readonly PathPoint[] {
  const line = isObject(payload) ? [payload['path'], payload['points']].find(Array.isArray) : payload;
  return pathPointsOf(line, ['lng', 'lon', 'x'], ['lat', 'y']);
}
