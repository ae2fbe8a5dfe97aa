/*
 * Builds list entries for downloads out of what the device has stored. The manifests tell what was
 * downloaded, those already listed drop out, and the stored detail of each remaining one is read
 * and turned into a trip or roadbook entry. Fields that the detail lacks come from the manifest or
 * a default. Nothing is asked of the trip server here, and the entries are marked as coming from
 * the offline cache.
 */
import type { RoutebookOfflineManifest } from '../../../services/offline_store/offline_records';
import { routebookOfflineCacheStoreProvider } from '../../../services/offline_store/routebook_offline_cache_store';
import { integerOf, isObject, type JsonObject, textOf, textsOf, truncatedNumber } from '../../../utils/json';
import { type MyTripItem, myTripItem } from './my_trip_models';
import { routebookOfflineDownloadServiceProvider } from './offline_download_service';
import { routebookOfflineManifestProvider, withoutForeign } from './offline_state';

/** The downloaded trips and roadbooks that a list lacks, so that they stay within reach. */
export async function downloadsBeside(listed: readonly MyTripItem[]): Promise<MyTripItem[]> {
  const known = routebookOfflineManifestProvider().state.value;
  // The manifests in memory are preferred; they are loaded only when the provider has no value
  // yet. Both ways pass through withoutForeign.
  const manifests = withoutForeign(known ?? (await routebookOfflineDownloadServiceProvider().loadManifestMap()));
  // Type and uid must both match, so a trip and a roadbook that share a uid do not hide each
  // other.
  const isListed = ({ rootType, rootUid }: RoutebookOfflineManifest) =>
    listed.some(trip => trip.tripType === rootType && uidOf(trip) === rootUid.trim());
  // Filtering comes first, so no detail is read for what is listed already. The entries keep the
  // order of the manifests although they are read side by side.
  const entries = await Promise.all([...manifests.values()].filter(each => !isListed(each)).map(entryOf));
  return entries.filter(entry => entry !== undefined);
}

/**
 * Trimmed like the manifest's uid, since a stray space would make a listed trip appear twice.
 */
const uidOf = ({ tripType, tripUid, bookUid }: MyTripItem) => (tripType === 'itinerary' ? tripUid : bookUid)?.trim();

async function entryOf(manifest: RoutebookOfflineManifest): Promise<MyTripItem | undefined> {
  if (manifest.rootType !== 'itinerary' && manifest.rootType !== 'roadbook') return undefined;
  const stored = await routebookOfflineCacheStoreProvider().readJson(manifest.detailCacheKey);
  // A manifest whose detail is gone or is no object yields no entry, and downloadsBeside drops it.
  if (!isObject(stored)) return undefined;
  // The detail may be stored as a whole answer or as its bare payload: {data: {name}} and {name}
  // give the same entry.
  const detail = isObject(stored['data']) ? stored['data'] : stored;
  return manifest.rootType === 'itinerary' ? tripEntry(manifest, detail) : roadbookEntry(manifest, detail);
}

/** The server never lists templates; any other trip that it does not list was deleted. */
function tripEntry(manifest: RoutebookOfflineManifest, trip: JsonObject): MyTripItem | undefined {
  // Only type 1 gets an entry. A missing type is left out as well, so an unclear trip does not
  // come back into the list.
  if (integerOf(trip['type']) !== 1) return undefined;
  return myTripItem({
    tripType: 'itinerary',
    source: 'offlineCache',
    tripUid: manifest.rootUid.trim(),
    name: textOf(trip['name']) || manifest.displayTitle,
    coverImage: textOf(trip['coverImage']) ?? textOf(trip['topImage']) ?? manifest.coverImage,
    startDate: textOf(trip['startDate']),
    dayNumber: integerOf(trip['dayNumber']) ?? 0,
    type: 1,
    likeCount: integerOf(trip['likeCount']) ?? 0,
    pv: integerOf(trip['pv']),
    offlineUpdatedAtMs: manifest.updatedAtMs,
  });
}

function roadbookEntry(manifest: RoutebookOfflineManifest, book: JsonObject): MyTripItem {
  // The book's own uid wins over the manifest's, which steps in when the former is missing or
  // blank. Unlike trips, roadbooks of any type are listed, and a missing type becomes 0.
  return myTripItem({
    tripType: 'roadbook',
    source: 'offlineCache',
    bookUid: textOf(book['bookUid'])?.trim() || manifest.rootUid.trim(),
    version: manifest.version,
    name: textOf(book['name']) || manifest.displayTitle,
    coverImage: textsOf(book['topImageList'])[0] ?? manifest.coverImage,
    startDate: textOf(book['startDate']),
    dayNumber: truncatedNumber(book['dayNumber']) ?? 0,
    type: truncatedNumber(book['type']) ?? 0,
    offlineUpdatedAtMs: manifest.updatedAtMs,
  });
}
