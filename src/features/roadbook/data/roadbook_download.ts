/*
 * Connects the PDF request of the detail API with the shared routine that stores and opens
 * documents, and supplies the storage path, the request and the file name.
 */
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { provider } from '../../../utils/notifier';
import { openNewest } from '../../itinerary/trip/data/itinerary_download_service';
import { outgoingDocument } from '../../itinerary/trip/data/trip_documents';
import { type RoadbookDetailApi, roadbookDetailApiProvider } from './roadbook_detail_api';

/** The document that the server creates from a roadbook. */
export class RoadbookDownloadService {
  /**
   * Only the one method is required of the API, so a small object can stand in for it.
   */
  constructor(
    private readonly api: Pick<RoadbookDetailApi, 'downloadBookPdf'>,
    private readonly store: RoutebookOfflineCacheStore,
  ) {}

  /** Returns whether another app shows the document. If not, it is among the user's downloads. */
  downloadAndOpenBookPdf(bookUid: string, bookName: string, isAwaited?: () => boolean) {
    return openNewest(this.store, {
      path: RoutebookOfflineCacheKeys.roadbookDownloadRelativePath(bookUid),
      // Passed as a function, so the request starts only when openNewest calls it.
      load: () => this.api.downloadBookPdf(bookUid),
      // The name is built from the roadbook's name and the one the server sent, which is known
      // only after loading.
      nameFor: serverName => outgoingDocument({ tripName: bookName, serverName, isSpreadsheet: false }),
      isAwaited,
    });
  }
}

export const roadbookDownloadProvider = provider(
  () => new RoadbookDownloadService(roadbookDetailApiProvider(), routebookOfflineCacheStoreProvider()),
);
