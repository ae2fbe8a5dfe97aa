/** Where the upper edge of a sheet may rest, in pixels below that of its frame. */
export interface RestingPlaces {
  highest: number;
  /** Where it lies at the start. */
  first: number;
  lowest: number;
}

/** The place that the edge is nearest to; halfway between two it is the higher one. */
export function nearestPlace({ highest, first, lowest }: RestingPlaces, top: number): number {
  const places = [highest, first, lowest];
  const distances = places.map(place => Math.abs(place - top));
  return places[distances.indexOf(Math.min(...distances))] as number;
}
