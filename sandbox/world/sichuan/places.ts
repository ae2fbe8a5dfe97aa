/*
 * An empty table: no city has any places listed here.
 */
import type { PlaceSources } from '../sources';
export const sichuanPlaces: PlaceSources = {};
