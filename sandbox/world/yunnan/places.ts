import type { PlaceSources } from '../sources';
export const yunnanPlaces: PlaceSources = {};
