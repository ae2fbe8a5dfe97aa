import { Capacitor } from '@capacitor/core';

/**
 * Keeps the app's files, so that a browser can start the app without a network. False if the device is too full. Fails if
 * the network does; the next call goes on from there. `onLoad` is called if files are missing. The Android package has its
 * own copy of the files.
 */
export async function keepAppFiles(onLoad = async () => {}): Promise<boolean> {
  if (import.meta.env.DEV || Capacitor.isNativePlatform()) return true;
  const registration = await navigator.serviceWorker?.register('/service_worker.js').catch((error: Error) => {
    if (['TypeError', 'AbortError'].includes(error.name)) throw error; // the network
    console.debug(`This browser does not keep the app: ${error}`);
  });
  const worker = registration?.waiting ?? registration?.installing;
  if (!worker || registration?.active) return true;
  await onLoad();
  if (await isActivated(worker)) return true;
  if (!(await caches.has('app'))) return false;
  throw new Error('Some files of the app did not come');
}
export const countKeptFiles = async () => (await (await caches.open('app')).keys()).length;

const isActivated = (worker: ServiceWorker) =>
  new Promise<boolean>(resolve => {
    const tell = () => {
      if (['activated', 'redundant'].includes(worker.state)) resolve(worker.state === 'activated');
    };
    worker.addEventListener('statechange', tell);
    tell();
  });
