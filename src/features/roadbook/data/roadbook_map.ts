import { isOnEarth } from '../../../utils/map_point';
import {
  type ItineraryMapData,
  type ItineraryMapPoi,
  stripParentheses,
  withDayLabels,
} from '../../itinerary/trip/data/trip_map';
import type { RoadbookMapOverview, RoadbookMapPoi } from './roadbook_models';

/** The places of each day and, for the overview, all places. The last place of a day has the day's label. */
export function buildRoadbookMapData({ dayList }: RoadbookMapOverview): ItineraryMapData {
  const dayPoints = dayList.map(({ dayPoiList }, i) => dayPoiList.filter(isOnEarth).map(place => mapPoiOf(place, i)));
  const titles = dayList.map(({ dayName }) => stripParentheses(dayName.trim()));
  return { overviewPoints: withDayLabels(dayPoints, titles), dayPoints };
}

const mapPoiOf = (place: RoadbookMapPoi, dayIndex: number): ItineraryMapPoi => ({
  name: stripParentheses(place.name.trim()),
  address: place.address ?? '',
  poiUid: place.poiUid ?? '',
  type: place.type ?? 0,
  dayIndex,
  lat: place.lat ?? 0,
  lng: place.lng ?? 0,
  path: place.path.map(([lng, lat]) => ({ lat, lng })),
  isHighlight: false,
  isDayLabel: false,
});
