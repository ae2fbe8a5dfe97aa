import { isLoginRefused } from '../../../../network/api_exception';
import { offlinePath } from '../../../../services/offline_store/file_names';
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { payloadOf } from '../../../../services/offline_store/payloads';
import { isObject } from '../../../../utils/json';
import { bytesOfDocument, type TripDownloadFile } from '../../../itinerary/trip/data/trip_documents';
import { type DownloadRun, NothingThereError } from './download_run';
import type { DownloadSources } from './sources';

const chinese = { isChinese: true, isEnglish: false, isSpreadsheet: false };
const english = { isChinese: false, isEnglish: true, isSpreadsheet: false };
const bilingual = { isChinese: true, isEnglish: true, isSpreadsheet: false };
const spreadsheet = { isChinese: true, isEnglish: true, isSpreadsheet: true };

/** Stores the documents that the trip's page offers. Trips in China have no English ones. */
export async function storeTripDocuments(
  run: DownloadRun,
  api: DownloadSources['trips'],
  { tripUid, inChina }: { tripUid: string; inChina?: boolean },
) {
  for (const document of inChina ? [chinese, spreadsheet] : [chinese, english, bilingual, spreadsheet])
    await storeDocument(run, RoutebookOfflineCacheKeys.itineraryDownloadRelativePath({ tripUid, ...document }), () =>
      document.isSpreadsheet ? api.downloadTripExcel(tripUid) : api.downloadTripPdf(tripUid, document),
    );
}
export const storeRoadbookDocument = (run: DownloadRun, api: DownloadSources['roadbooks'], bookUid: string) =>
  storeDocument(run, RoutebookOfflineCacheKeys.roadbookDownloadRelativePath(bookUid), () =>
    api.downloadBookPdf(bookUid),
  );

async function storeDocument(run: DownloadRun, relativePath: string, load: () => Promise<TripDownloadFile>) {
  if (run.task.downloadFilePathList.includes(offlinePath(relativePath) ?? '')) return;
  await run.optional(`the document ${relativePath}`, async () => {
    const document = await run.whileRunning(load());
    if (!document.file.trim()) throw new NothingThereError('The document is empty');
    await run.keepDocument(bytesOfDocument(document), relativePath);
  });
}

/** Adds the preview of the expenses to a stored trip ("trip") or roadbook ("book"). */
export const storeExpenses = (
  run: DownloadRun,
  api: DownloadSources['books'],
  detailKey: string,
  sourceType: 'trip' | 'book',
  sourceUid: string,
) =>
  run.optional('the expenses', async () => {
    const answer = await api.getBookkeepingPreview(sourceType, sourceUid, run.cancel).catch(error => {
      if (run.isLoggedIn || !isLoginRefused(error)) throw error; // a guest has no expenses
    });
    const preview = answer?.raw;
    if (isObject(preview))
      await run.changeJson(detailKey, payload => ({ ...payload, bookkeepingPreview: payloadOf(preview) }));
  });
/** Adds the preview of the expenses if it is still missing. */
export async function completeExpenses(...of: Parameters<typeof storeExpenses>) {
  const [run, , detailKey] = of;
  const stored = payloadOf(await run.readJson(detailKey));
  if (run.task.owner && !stored['bookkeepingPreview']) await storeExpenses(...of);
}
