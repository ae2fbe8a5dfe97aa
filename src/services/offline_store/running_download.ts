import { attempt, within } from '../../utils/promises';

let stop: () => Promise<unknown> = async () => {};

/** The downloader names here how its running download is cancelled; the promise ends with the download. */
export function registerDownloadStop(stopDownload: () => Promise<unknown>) {
  stop = stopDownload;
}

/** Completes when no download writes any more; one that does not end is waited for 3 s. */
export const stopRunningDownload = () => attempt('Running download did not stop', () => within(3000, stop()));
