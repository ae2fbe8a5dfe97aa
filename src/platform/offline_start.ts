import { Capacitor } from '@capacitor/core';

/**
 * Keeps the app's files, so that a browser can start the app without a network. Fails if the network does; the next call
 * goes on from there. `onLoad` is called if files are missing. The Android package has its own copy of the files.
 */
export async function keepAppFiles(onLoad = () => {}): Promise<void> {
  if (import.meta.env.DEV || Capacitor.isNativePlatform()) return;
  const registration = await navigator.serviceWorker?.register('/service_worker.js').catch((error: Error) => {
    if (['TypeError', 'AbortError'].includes(error.name)) throw error; // the network
    console.debug(`This browser does not keep the app: ${error}`);
  });
  const worker = registration?.waiting ?? registration?.installing;
  if (!worker || registration?.active) return;
  onLoad();
  if (!(await isActivated(worker))) throw new Error('Files of the app are missing');
}

const isActivated = (worker: ServiceWorker) =>
  new Promise<boolean>(resolve => {
    const tell = () => {
      if (['activated', 'redundant'].includes(worker.state)) resolve(worker.state === 'activated');
    };
    worker.addEventListener('statechange', tell);
    tell();
  });
