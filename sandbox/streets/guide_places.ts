import { sideRoad } from '../world/roads';
import type { Poi, Point } from '../world/types';
import { createWorld } from '../world/world';
import type { Sheet } from './sheet';

interface GuidePlace extends Poi {
  /** The road from the next main road to the place. */
  road: Point[];
}
let places: GuidePlace[] | undefined;

/** The places of the guide; finding their roads takes a moment, so it waits for the first tile. */
export function guidePlaces(): GuidePlace[] {
  places ??= [...createWorld().pois.values()].map(poi => ({ ...poi, road: sideRoad(poi) ?? [] }));
  return places;
}

export const sideRoadsOn = (sheet: Sheet) =>
  guidePlaces()
    .filter(place => sheet.reaches(place, 25))
    .map(({ road }) => road);
