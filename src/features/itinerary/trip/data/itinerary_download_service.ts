import type { OutgoingFile } from '../../../../platform/outgoing_files';
import { handOver } from '../../../../services/content_file';
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../../services/offline_store/routebook_offline_cache_store';
import { provider } from '../../../../utils/notifier';
import { within } from '../../../../utils/promises';
import { type ItineraryApi, itineraryApiProvider } from './itinerary_api';
import { bytesOfDocument, outgoingDocument, type TripDownloadFile } from './trip_documents';
import type { TripDetail } from './trip_models';

/** A document of a trip: a spreadsheet, or a PDF in these languages. */
export interface TripDocument {
  isSpreadsheet: boolean;
  isChinese: boolean;
  isEnglish: boolean;
}

type DocumentStore = Pick<RoutebookOfflineCacheStore, 'writeBinaryFile' | 'readBinaryFileBytes'>;

/** The documents that the server creates from a trip. */
export class ItineraryDownloadService {
  constructor(
    private readonly api: Pick<ItineraryApi, 'downloadTripPdf' | 'downloadTripExcel'>,
    private readonly store: DocumentStore,
  ) {}

  downloadAndOpenTripFile(
    { tripUid, name: tripName }: Pick<TripDetail, 'tripUid' | 'name'>,
    document: TripDocument,
    isAwaited?: () => boolean,
  ) {
    const { isSpreadsheet } = document;
    return openNewest(this.store, {
      path: RoutebookOfflineCacheKeys.itineraryDownloadRelativePath({ tripUid, ...document }),
      load: async () => {
        const file = isSpreadsheet
          ? await this.api.downloadTripExcel(tripUid)
          : await this.api.downloadTripPdf(tripUid, document);
        if (!file.name) throw new Error('文件内容为空');
        return file;
      },
      nameFor: serverName => outgoingDocument({ tripName, serverName, isSpreadsheet }),
      isAwaited,
    });
  }
}

interface ServerDocument {
  /** The path in the offline store. */
  path: string;
  load: () => Promise<TripDownloadFile>;
  /** The name and type of the file outside the app. */
  nameFor: (serverName?: string) => Omit<OutgoingFile, 'bytes'>;
  /** Whether the user still waits for it. */
  isAwaited?: (() => boolean) | undefined;
}

/** How long to wait for a newer document if the device has an old one, in milliseconds. */
const patience = 8000;

/**
 * Opens the newest document from the server, or else the stored one. Returns whether another app shows it. If not, the
 * document is among the user's downloads.
 */
export async function openNewest(
  store: DocumentStore,
  { path, load, nameFor, isAwaited }: ServerDocument,
): Promise<{ opened: boolean }> {
  const isKept = (await store.readBinaryFileBytes(path)) !== undefined;
  try {
    const file = await (isKept ? within(patience, load()) : load());
    const bytes = bytesOfDocument(file);
    await store.writeBinaryFile(bytes, path);
    return await handOver({ ...nameFor(file.name), bytes }, isAwaited);
  } catch (error) {
    const bytes = await store.readBinaryFileBytes(path);
    if (!bytes) throw error;
    return handOver({ ...nameFor(), bytes }, isAwaited);
  }
}

export const itineraryDownloadProvider = provider(
  () => new ItineraryDownloadService(itineraryApiProvider(), routebookOfflineCacheStoreProvider()),
);
