export interface MapPoint {
  lat: number;
  lng: number;
}

/** Whether a place can be shown on a map. A place at 0, 0 has no known position. */
export const isOnEarth = <P extends Partial<MapPoint>>(place: P): place is P & MapPoint => {
  const { lat = Number.NaN, lng = Number.NaN } = place;
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 && (lat !== 0 || lng !== 0);
};

export const isSamePoint = (a: Partial<MapPoint>, b: Partial<MapPoint>) => a.lat === b.lat && a.lng === b.lng;

/** The place as a map's engine writes it. */
export const coordinateOf = ({ lat, lng }: MapPoint) => ({ latitude: lat, longitude: lng });
