/*
 * Gives this region an empty record of place sources, adding no places.
 */
import type { PlaceSources } from '../sources';
export const qingganPlaces: PlaceSources = {};
