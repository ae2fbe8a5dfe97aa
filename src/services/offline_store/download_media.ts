import { TransportError } from '../../network/transport';

/** Fetches a whole file. Error pages and sign-in pages fail, so that none is ever stored as a picture. */
export async function downloadMedia(url: string, cancel?: AbortSignal): Promise<Blob> {
  try {
    // A copy that the browser kept for <img> may lack the headers that allow reading it here.
    const response = await fetch(url, { signal: cancel, cache: 'no-store' });
    if (!response.ok) throw new TransportError('badResponse', { status: response.status, body: undefined });
    const file = await response.blob();
    if (!file.size || file.type.startsWith('text/html')) throw new Error('download binary failed');
    return file;
  } catch (error) {
    if (cancel?.aborted) throw new TransportError('cancel');
    throw error instanceof TypeError ? new TransportError('connectionError') : error; // what fetch throws without a network
  }
}
