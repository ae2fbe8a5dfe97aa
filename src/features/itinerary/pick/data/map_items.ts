import { isOnEarth } from '../../../../utils/map_point';
import type { ItineraryDestCity, ItineraryDestItem, ItineraryPoiSearchItem } from '../../trip/data/editor_lists';
import type { ItineraryMapPoint } from '../../trip/data/trip_map';
import { citiesOf, type DestinationCatalogue } from './destination_catalogue';
import { type ItineraryPoiSelectState, isTyped, recommendedRows } from './itinerary_poi_select';

/** A point on the picker's map, and what a tap on it means. */
export interface MapItem extends ItineraryMapPoint {
  readonly name: string;
  readonly dest?: ItineraryDestItem;
  readonly city?: ItineraryDestCity;
  readonly row?: ItineraryPoiSearchItem;
}

/** What the map shows: destinations, the cities of a destination, or the found places. */
type MapMode = 'globalPrimary' | 'primarySecondary' | 'search';

export function mapModeOf(state: ItineraryPoiSelectState): MapMode {
  if (!state.destPrimary) return 'globalPrimary';
  const isSearched = state.searched || isTyped(state) || state.poiList.length || state.recommendPoiList.length;
  return isSearched ? 'search' : 'primarySecondary';
}

/** The points for the map. Places without a position are left out. */
export function mapItems(state: ItineraryPoiSelectState, catalogue: DestinationCatalogue['state']): MapItem[] {
  const { destPrimary: dest, poiList } = state;
  const located = <T extends Partial<ItineraryMapPoint>>(
    places: readonly T[],
    itemOf: (place: T) => Omit<MapItem, 'lat' | 'lng'>,
  ) => places.flatMap(place => (isOnEarth(place) ? [{ ...itemOf(place), lat: place.lat, lng: place.lng }] : []));
  if (!dest)
    return catalogue.destList.flatMap(dest => {
      const place = [dest, ...citiesOf(catalogue, dest)].find(isOnEarth);
      return place ? [{ name: dest.cnName, dest, lat: place.lat, lng: place.lng }] : [];
    });
  if (mapModeOf(state) === 'primarySecondary')
    return located(citiesOf(catalogue, dest), city => ({ name: city.cnName || dest.cnName, dest, city }));
  return located([...poiList, ...recommendedRows(state)], row => ({ name: row.cnName ?? row.cityName ?? '', row }));
}
