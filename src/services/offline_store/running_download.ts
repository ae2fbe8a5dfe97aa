import { attempt, within } from '../../utils/promises';

let stop: () => Promise<unknown> = async () => {};

/** The downloader registers how its running download is stopped. The promise resolves once that download has ended. */
export function registerDownloadStop(stopDownload: () => Promise<unknown>) {
  stop = stopDownload;
}

/** Resolves when no download writes any more, or after 3 seconds. */
export const stopRunningDownload = () => attempt('Running download did not stop', () => within(3000, stop()));
