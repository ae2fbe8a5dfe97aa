import type { RoutebookOfflineManifest } from '../../../../services/offline_store/offline_records';
import { routebookOfflineCacheStoreProvider } from '../../../../services/offline_store/routebook_offline_cache_store';
import { isObject, type JsonObject } from '../../../../utils/json';
import { record, texts } from '../../../../utils/record';
import { tripKind } from '../../../itinerary/trip/data/trip_kinds';
import { TripDetail } from '../../../itinerary/trip/data/trip_models';
import { type MyTripItem, myTripItem, RoadbookItem, uidOf } from '../my_trip_models';
import { routebookOfflineManifestProvider } from '../offline_state';
import { routebookOfflineDownloadServiceProvider } from './offline_download_service';

/**
 * The downloaded trips and roadbooks that are not in the list. If the server's list is unknown, no download counts as
 * deleted there.
 */
export async function downloadsBeside(listed: readonly MyTripItem[], isListKnown: boolean): Promise<MyTripItem[]> {
  const known = routebookOfflineManifestProvider().state.value;
  const manifests = known ?? (await routebookOfflineDownloadServiceProvider().loadManifestMap());
  const isListed = ({ rootType, rootUid }: RoutebookOfflineManifest) =>
    listed.some(trip => trip.tripType === rootType && uidOf(trip) === rootUid.trim());
  const entries = await Promise.all([...manifests.values()].filter(each => !isListed(each)).map(entryOf));
  return entries.filter(entry => entry !== undefined && !(isListKnown && isDeleted(entry))) as MyTripItem[];
}

async function entryOf(manifest: RoutebookOfflineManifest): Promise<MyTripItem | undefined> {
  if (manifest.rootType !== 'itinerary' && manifest.rootType !== 'roadbook') return undefined;
  const stored = await routebookOfflineCacheStoreProvider().readJson(manifest.detailCacheKey);
  if (!isObject(stored)) return undefined;
  const detail = isObject(stored['data']) ? stored['data'] : stored;
  return manifest.rootType === 'itinerary' ? tripEntry(manifest, detail) : roadbookEntry(manifest, detail);
}

/** The server never lists templates. All other trips that it does not list were deleted. */
const isDeleted = ({ tripType, type }: MyTripItem) => tripType === 'itinerary' && type !== tripKind.template;

function tripEntry(manifest: RoutebookOfflineManifest, json: JsonObject): MyTripItem {
  const trip = TripDetail.fromJson(json);
  return myTripItem({
    tripType: 'itinerary',
    source: 'offlineCache',
    tripUid: manifest.rootUid.trim(),
    name: trip.name || manifest.displayTitle,
    coverImage: trip.coverImage ?? trip.topImage ?? manifest.coverImage,
    startDate: trip.startDate,
    dayNumber: trip.dayNumber,
    type: trip.type,
    likeCount: trip.likeCount,
    pv: trip.pv,
    offlineUpdatedAtMs: manifest.updatedAtMs,
  });
}

const StoredRoadbook = record({ ...RoadbookItem.fields, topImageList: texts() });

function roadbookEntry(manifest: RoutebookOfflineManifest, json: JsonObject): MyTripItem {
  const { bookUid, name, topImageList, startDate, dayNumber, type } = StoredRoadbook.fromJson(json);
  return myTripItem({
    tripType: 'roadbook',
    source: 'offlineCache',
    bookUid: bookUid?.trim() || manifest.rootUid.trim(),
    version: manifest.version,
    name: name || manifest.displayTitle,
    coverImage: topImageList[0] ?? manifest.coverImage,
    startDate,
    dayNumber,
    type,
    offlineUpdatedAtMs: manifest.updatedAtMs,
  });
}
