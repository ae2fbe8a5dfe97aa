import { type OutgoingFile, openWithApp, saveToDownloads } from '../../../../platform/outgoing_files';
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../../services/offline_store/routebook_offline_cache_store';
import { provider } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import { type ItineraryApi, itineraryApiProvider } from './itinerary_api';
import { bytesOfDocument, outgoingDocument } from './trip_documents';
import type { TripDetail } from './trip_models';

/** Which document of a trip: a spreadsheet, or a PDF in these languages. */
export interface TripDocument {
  isSpreadsheet: boolean;
  isChinese: boolean;
  isEnglish: boolean;
}

/** The documents that the server makes of a trip. */
export class ItineraryDownloadService {
  constructor(
    private readonly api: Pick<ItineraryApi, 'downloadTripPdf' | 'downloadTripExcel'>,
    private readonly store: Pick<RoutebookOfflineCacheStore, 'writeBinaryFile' | 'readBinaryFileBytes'>,
  ) {}

  /**
   * Opens the document as the server makes it now, else the one that the device keeps. Answers whether an app shows it;
   * if not, it lies among the user's downloads.
   */
  async downloadAndOpenTripFile(
    { tripUid, name: tripName }: Pick<TripDetail, 'tripUid' | 'name'>,
    document: TripDocument,
  ): Promise<{ opened: boolean }> {
    const { isSpreadsheet } = document;
    const path = RoutebookOfflineCacheKeys.itineraryDownloadRelativePath({ tripUid, ...document });
    try {
      const file = isSpreadsheet
        ? await this.api.downloadTripExcel(tripUid)
        : await this.api.downloadTripPdf(tripUid, document);
      const bytes = bytesOfDocument(file);
      await this.store.writeBinaryFile(bytes, path);
      return await handOver({ ...outgoingDocument({ tripName, serverName: file.name, isSpreadsheet }), bytes });
    } catch (error) {
      const bytes = await this.store.readBinaryFileBytes(path);
      if (!bytes) throw error;
      return handOver({ ...outgoingDocument({ tripName, isSpreadsheet }), bytes });
    }
  }
}

async function handOver(file: OutgoingFile): Promise<{ opened: boolean }> {
  const opened = (await attempt('No app took the file', () => openWithApp(file))) ?? false;
  if (!opened) await saveToDownloads(file);
  return { opened };
}

export const itineraryDownloadProvider = provider(
  () => new ItineraryDownloadService(itineraryApiProvider(), routebookOfflineCacheStoreProvider()),
);
