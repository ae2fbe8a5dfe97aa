import { isObject, type Json } from '../../../utils/json';
import { decimal, integer, type RecordOf, record, text } from '../../../utils/record';
import { type PathPoint, pathPointsOf } from '../../../utils/route_line';

/** A place near another, or along a leg of a trip. */
export const DestinationPoiAroundItem = record({
  poiUid: text(''),
  cnName: text(''),
  enName: text(),
  /** The Chinese name, else the English one. */
  displayName: text('').fromFilled('cnName', 'enName'),
  lat: decimal(),
  lng: decimal(),
  /** Kilometres as the crow flies. */
  distance: decimal().from('distanceSource', 'distance', 'distance_source'),
  coverImage: text(),
  /** Minutes to spend there. */
  useTime: integer().from('useTime', 'use_time'),
});
export interface DestinationPoiAroundItem extends RecordOf<typeof DestinationPoiAroundItem> {}

/** Reads a route line, however the server wraps it. */
export function parsePathPoints(payload: Json | undefined): readonly PathPoint[] {
  const line = isObject(payload) ? [payload['path'], payload['points']].find(Array.isArray) : payload;
  return pathPointsOf(line, ['lng', 'lon', 'x'], ['lat', 'y']);
}
