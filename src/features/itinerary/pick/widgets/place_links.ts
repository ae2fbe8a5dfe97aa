import { nav } from '../../../../navigation/navigator';
import { isOnEarth } from '../../../../utils/map_point';
import { toast } from '../../../../utils/toast';
import { openOnMap } from '../../browse/widgets/trip_links';
import { type ItineraryPoiSearchItem, toTripPoiItem } from '../../trip/data/editor_lists';
import { destinationCatalogueProvider } from '../data/destination_catalogue';
import type { ItineraryPoiSelectNotifier } from '../data/itinerary_poi_select';

// The pages that open from the rows of the place picker.

/** Opens the page of a place, or the map if the place has no page. */
export function openPlace(row: ItineraryPoiSearchItem) {
  const poiUid = row.poiUid?.trim();
  if (poiUid) nav.push('/poi/detail', { poiUid });
  else if (!isOnEarth(row)) toast.text('暂无坐标信息');
  else openOnMap(toTripPoiItem(row));
}

/** Searches in the city. If the search is already there, or does not know the city, the city's page opens. */
export function openCity(picker: ItineraryPoiSelectNotifier, { cityUid = '' }: ItineraryPoiSearchItem) {
  const { destSecondary, mapView } = picker.state;
  const found = destinationCatalogueProvider().findCity(cityUid);
  if (found && (mapView || !destSecondary)) picker.selectDest(found.dest, found.city);
  else if (cityUid) nav.push('/destination/city-detail', { cityUid });
}
