/*
 * Builds one sorted list from the server's roadbooks and trips, adds downloads that are missing
 * there, and keeps it right while the server lags behind. Stored and fetched lists take the same
 * path: join, add downloads, then lay the last saved trip over them. Recent deletions are filtered
 * out of fetched lists. A change of the downloads rebuilds only their part of the shown list.
 * Whether the server's list is known must be settled before downloads are added, because that
 * decides which of them count as deleted.
 */
import { offlineCode } from '../../../network/api_response';
import type { RoutebookOfflineRootType } from '../../../services/offline_store/offline_cache_keys';
import { unlessDone } from '../../../services/send_once';
import { derived, provider } from '../../../utils/notifier';
import { succeeds } from '../../../utils/promises';
import { OwnDataNotifier } from '../../auth/data/own_data_notifier';
import { loginOwner } from '../../auth/data/user_session';
import {
  fromItinerary,
  fromRoadbook,
  type ItineraryItem,
  type MyTripItem,
  myTripItem,
  type RoadbookItem,
  sortTrips,
  uidOf,
} from './my_trip_models';
import { downloadsBeside } from './offline/downloaded_trips';
import { routebookOfflineDownloadServiceProvider } from './offline/offline_download_service';
import { refreshDownloads, routebookOfflineManifestProvider } from './offline_state';
import { type RoutebookApi, routebookApiProvider } from './routebook_api';

/**
 * The left out fields are counts and people that a save does not tell. They come from the entry
 * already in the list, or from the defaults for a new trip.
 */
type SavedTrip = Omit<ItineraryItem, 'likeCount' | 'pv' | 'feedsCount' | 'collaborators'>;

/** The user's trips and roadbooks, and downloads that the server does not list. Methods return their success. */
export class MyTripListNotifier extends OwnDataNotifier<readonly MyTripItem[]> {
  /** The trip that was saved last. Kept until the server's list is loaded again. */
  private saved: SavedTrip | undefined;
  /** The uids of deleted trips and roadbooks. Kept until the server's lists are loaded again. */
  private readonly gone = new Set<string>();
  /** Whether the server has ever listed this user's trips. If not, no download counts as deleted there. */
  private isListKnown = false;

  /**
   * The subscription uses downloads, a constant declared further down, so no list may be created
   * while this module is still being evaluated.
   */
  constructor(private readonly api: RoutebookApi) {
    super();
    downloads.subscribe(() => this.mergeDownloads());
    // Without this, a trip saved by one user would be laid over the list of the next.
    loginOwner.subscribe(() => {
      this.saved = undefined;
      this.gone.clear();
    });
  }

  /** Shows a trip as it was just saved, because the server's list may come late or not at all. */
  showSaved({ tripUid, name, coverImage, startDate, dayNumber, type, isCollaborativeTrip }: SavedTrip) {
    // Copies field by field, since a caller may pass a whole trip. Its likeCount of 0 would
    // otherwise replace the 7 in the list.
    this.saved = { tripUid, name, coverImage, startDate, dayNumber, type, isCollaborativeTrip };
    const { value } = this.state;
    // Before the first load there is nothing to change. The saved trip is then added when a list
    // arrives.
    if (value) this.set({ value: this.withSaved(value) });
  }
  private withSaved(trips: readonly MyTripItem[]): readonly MyTripItem[] {
    const { saved } = this;
    if (!saved) return trips;
    const isSaved = (trip: MyTripItem) => trip.source === 'remote' && trip.tripUid === saved.tripUid;
    const known = trips.find(isSaved);
    // The order of the spreads decides: saved values win over the listed ones, even where they are
    // undefined, so a cover that was taken away disappears.
    return sortTrips([
      ...trips.filter(trip => !isSaved(trip)),
      myTripItem({ tripType: 'itinerary', source: 'remote', ...known, ...saved }),
    ]);
  }

  deleteItinerary(tripUid: string) {
    return succeeds('The trip was not deleted', async () => {
      await this.deleted(tripUid, this.api.deleteItinerary(tripUid));
      // Has its own guard, so a download that cannot be removed does not turn a finished deletion
      // into a failure.
      await succeeds('The download was not removed', () => removeDownload('itinerary', tripUid));
      await this.refresh();
    });
  }
  deleteBook(bookUid: string) {
    return succeeds('The roadbook was not deleted', async () => {
      await this.deleted(bookUid, this.api.deleteBook(bookUid));
      await succeeds('The download was not removed', () => removeDownload('roadbook', bookUid));
      await this.refresh();
    });
  }
  /**
   * Takes a request that is already running. If it fails, a fresh list decides: the deletion
   * counts when the network is there and no server entry has the uid. Otherwise the failure goes
   * on to the caller, and nothing is marked as gone.
   */
  private async deleted(uid: string, request: Promise<unknown>) {
    await unlessDone(request, async () => {
      await this.refresh();
      const { value = [], isNetworkPoor } = this.state;
      return !isNetworkPoor && value.every(trip => trip.source !== 'remote' || uidOf(trip) !== uid);
    });
    this.gone.add(uid);
    const { value } = this.state;
    // Happens before the caller refreshes, so the entry disappears even if that refresh brings no
    // list.
    if (value) this.set({ value: this.withoutGone(value) });
  }
  private withoutGone(trips: readonly MyTripItem[]): readonly MyTripItem[] {
    // Entries that exist only as downloads pass, even with the same uid.
    return trips.filter(trip => trip.source !== 'remote' || !this.gone.has(uidOf(trip)));
  }
  deleteOfflineCachedItinerary(tripUid: string) {
    return succeeds('The download was not removed', () => removeDownload('itinerary', tripUid));
  }
  deleteOfflineCachedRoadbook(bookUid: string) {
    return succeeds('The download was not removed', () => removeDownload('roadbook', bookUid));
  }
  copyItinerary(trip: MyTripItem) {
    return succeeds('The trip was not copied', async () => {
      await this.api.copyItinerary(trip, this.state.value);
      await this.refresh();
    });
  }

  protected override async loadStored() {
    const { books, itineraries } = this.api.loadMyTripListCache();
    // Set before listOf, which reads it. An empty copy may just mean that nothing was stored yet.
    this.isListKnown = itineraries.length > 0;
    const trips = this.withSaved(await this.listOf(books, itineraries));
    // An empty list is reported as no list, so it does not pass for a loaded one.
    return trips.length ? trips : undefined;
  }
  protected async fetch() {
    const books = await this.api.getMyBook();
    const itineraries = await this.api.getMyItinerary();
    const isNetworkPoor = [books, itineraries].some(answer => answer.code === offlineCode);
    if (itineraries.code !== offlineCode) this.saved = undefined;
    // Waits for both answers because the set holds uids of trips and roadbooks alike, while the
    // saved trip depends on the trips alone.
    if (!isNetworkPoor) this.gone.clear();
    const isCopy = itineraries.code === offlineCode;
    // An offline answer with 3 trips makes the list known, an offline one with none does not. A
    // normal answer does even when it is empty.
    this.isListKnown = itineraries.code !== 0 && (!isCopy || itineraries.data.length > 0); // 0: nobody is logged in
    const value = this.withoutGone(this.withSaved(await this.listOf(books.data, itineraries.data)));
    return { status: 'loaded' as const, value, isNetworkPoor };
  }

  private async mergeDownloads() {
    const shown = this.state.value;
    if (!shown) return;
    const merged = await this.withDownloads(shown.filter(trip => trip.source === 'remote'));
    // Reading the downloads takes time. If the shown list is no longer the same object, this
    // result is based on an old one and would overwrite the newer, so the merge starts again from
    // there.
    if (this.state.value === shown) this.set({ value: merged });
    else await this.mergeDownloads(); // another list has been shown meanwhile
  }
  private listOf(books: readonly RoadbookItem[], itineraries: readonly ItineraryItem[]) {
    return this.withDownloads([...books.map(fromRoadbook), ...itineraries.map(fromItinerary)]);
  }
  private async withDownloads(trips: readonly MyTripItem[]) {
    return sortTrips([...trips, ...(await downloadsBeside(trips, this.isListKnown))]);
  }
}

export const myTripListProvider = provider(() => new MyTripListNotifier(routebookApiProvider()));

const downloads = derived(
  () => [routebookOfflineManifestProvider()],
  () => routebookOfflineManifestProvider().state.value,
);

/** Deletes a download, whether it is finished or not. */
async function removeDownload(rootType: RoutebookOfflineRootType, uid: string) {
  const service = routebookOfflineDownloadServiceProvider();
  try {
    // Cancelling comes first, since a download that is still running could write again what was
    // just removed.
    await service.cancelDownload(rootType, uid.trim());
    await service.removeRoot(rootType, uid.trim());
  } finally {
    // Runs after a failure too, because part of the download may be gone by then. The new
    // manifests then reach the list through its subscription.
    await refreshDownloads();
  }
}
