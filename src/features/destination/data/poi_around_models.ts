import { firstOf, integerOf, isObject, type Json, type JsonObject, numberOf, textOf } from '../../../utils/json';

/** A place near another, or along a leg of a trip. */
export interface DestinationPoiAroundItem {
  poiUid: string;
  cnName: string;
  enName?: string;
  /** The Chinese name, else the English one. */
  displayName: string;
  lat?: number;
  lng?: number;
  /** Kilometres as the crow flies. */
  distance?: number;
  coverImage?: string;
  /** Minutes to spend there. */
  useTime?: number;
}

export function destinationPoiAroundItemFromJson(json: JsonObject): DestinationPoiAroundItem {
  const cnName = textOf(json['cnName']) ?? '';
  const enName = textOf(json['enName']);
  return {
    poiUid: textOf(json['poiUid']) ?? '',
    cnName,
    enName,
    displayName: cnName || enName || '',
    lat: numberOf(json['lat']),
    lng: numberOf(json['lng']),
    distance: numberOf(firstOf(json, 'distanceSource', 'distance', 'distance_source')),
    coverImage: textOf(json['coverImage']),
    useTime: integerOf(firstOf(json, 'useTime', 'use_time')),
  };
}

/** A point of a route line: longitude, latitude. */
export type PathPoint = readonly [lng: number, lat: number];

/** Reads a route line, however the server wraps it; points that cannot be read are left out. */
export function parsePathPoints(payload: Json | undefined): PathPoint[] {
  const line = isObject(payload) ? [payload['path'], payload['points']].find(Array.isArray) : payload;
  return (Array.isArray(line) ? line : []).flatMap(element => {
    const [x, y] = isObject(element)
      ? [firstOf(element, 'lng', 'lon', 'x'), firstOf(element, 'lat', 'y')]
      : Array.isArray(element)
        ? element
        : [];
    const [lng, lat] = [numberOf(x), numberOf(y)];
    return lng === undefined || lat === undefined ? [] : [[lng, lat] as const];
  });
}
