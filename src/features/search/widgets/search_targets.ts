import { nav } from '../../../navigation/navigator';
import { destinationProvider } from '../../destination/data/destination_notifier';
import type { SearchResult } from '../data/search_result';

// The pages that the rows of a search result open. A row without an id opens nothing.

export function openTrip(tripUid: string) {
  if (tripUid) nav.push('/trip/detail/browse', { tripUid });
}
export function openArticle(articleUid: string) {
  if (articleUid) nav.push('/roadbook/article', { articleUid });
}
export function openPoi(poiUid: string) {
  if (poiUid) nav.push('/poi/detail', { poiUid });
}
/** Opens a city at one of its tabs: 1 sights, 2 stays, 3 food, -2 trips. */
export function openCity(cityUid: string, type?: number) {
  if (cityUid) nav.push('/destination/city-detail', { cityUid, type });
}
export function openCityList({ destUid, cnName }: SearchResult) {
  if (destUid) nav.push('/destination/city-list', { countryUid: destUid, destName: cnName });
}
export function openDestinationArticles({ destUid, cnName }: SearchResult) {
  if (destUid) nav.push('/destination/strategy', { countryUid: destUid, destName: cnName });
}
export function openCityArticles({ destUid, cityUid, cnName }: SearchResult) {
  if (destUid && cityUid) nav.push('/destination/strategy', { countryUid: destUid, destName: cnName, cityUid });
}

/** Makes the destination the current one and opens its tab, unless the user has left the page meanwhile. */
export async function openDestination({ destUid }: SearchResult) {
  if (!destUid) return;
  const page = nav.top;
  await destinationProvider().switchDestination(destUid);
  if (nav.top === page) nav.go('/destination');
}
export async function openDestinationTrips(result: SearchResult) {
  if (!result.destUid) return;
  destinationProvider().requestScrollToItinerary();
  await openDestination(result);
}
