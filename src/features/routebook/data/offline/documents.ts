/*
 * Adds to a download what goes beyond the trip or roadbook itself: its documents and a short form
 * of its expenses. Each piece is fetched as an optional part of the run, so one that cannot be had
 * is left out and the rest goes on. A stopped run, however, throws out of these functions.
 * Documents are written and listed by the run, while the expenses return inside the payload, for
 * the caller to store.
 */
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { payloadOf } from '../../../../services/offline_store/payloads';
import { isObject, type Json } from '../../../../utils/json';
import { bytesOfDocument } from '../../../itinerary/trip/data/trip_documents';
import type { DownloadRun } from './download_run';
import type { DownloadSources } from './sources';

/**
 * These flags serve twice: they choose the variant to request and, later, the path it is stored
 * under. Changing them here changes both.
 */
const chinese = { isChinese: true, isEnglish: false, isSpreadsheet: false };
const english = { isChinese: false, isEnglish: true, isSpreadsheet: false };
const bilingual = { isChinese: true, isEnglish: true, isSpreadsheet: false };
const spreadsheet = { isChinese: true, isEnglish: true, isSpreadsheet: true };

/** The documents that the trip's page offers; within China the English ones are missing. */
export async function storeTripDocuments(
  run: DownloadRun,
  api: DownloadSources['trips'],
  { tripUid, inChina }: { tripUid: string; inChina?: boolean },
) {
  // An undefined inChina counts as abroad and asks for all four documents. They are fetched one
  // after the other, each with its own optional step, so a missing one does not cost the others.
  for (const document of inChina ? [chinese, spreadsheet] : [chinese, english, bilingual, spreadsheet])
    await run.optional('a document', async () => {
      const request = document.isSpreadsheet ? api.downloadTripExcel(tripUid) : api.downloadTripPdf(tripUid, document);
      // These requests take no cancel signal, so whileRunning stops the wait when the run ends; a
      // late answer is then not stored.
      const bytes = bytesOfDocument(await run.whileRunning(request));
      await run.keepDocument(bytes, RoutebookOfflineCacheKeys.itineraryDownloadRelativePath({ tripUid, ...document }));
    });
}
export function storeRoadbookDocument(run: DownloadRun, api: DownloadSources['roadbooks'], bookUid: string) {
  return run.optional('the document', async () => {
    const bytes = bytesOfDocument(await run.whileRunning(api.downloadBookPdf(bookUid)));
    await run.keepDocument(bytes, RoutebookOfflineCacheKeys.roadbookDownloadRelativePath(bookUid));
  });
}

/** The payload of a trip ("trip") or a roadbook ("book") together with its expenses in short. */
export async function withExpenses(
  run: DownloadRun,
  api: DownloadSources['books'],
  payload: Json,
  sourceType: 'trip' | 'book',
  sourceUid: string,
): Promise<Json> {
  // Stays the untouched payload if the expenses fail to come, so the caller has something to store
  // either way.
  let complete = payload;
  await run.optional('the expenses', async () => {
    // Unlike the document requests, this one takes the run's signal and needs no whileRunning.
    const { raw } = await api.getBookkeepingPreview(sourceType, sourceUid, run.cancel);
    // Both must be objects, since a list or a plain value has no place for the extra field. The
    // payload is copied, not changed.
    if (isObject(payload) && isObject(raw)) complete = { ...payload, bookkeepingPreview: payloadOf(raw) };
  });
  return complete;
}
