import { Capacitor } from '@capacitor/core';

/**
 * Keeps the app's files, so that a browser can start the app without a network. Resolves once all are stored or all
 * tries have failed. The Android package has its own copy of the files.
 */
export async function keepAppFiles(triesLeft = 3): Promise<void> {
  if (import.meta.env.DEV || Capacitor.isNativePlatform()) return;
  try {
    const { active, waiting, installing } = await navigator.serviceWorker.register('/service_worker.js');
    const worker = waiting ?? installing;
    if (active || !worker) return;
    // An attempt goes on where the one before has failed.
    if (!(await isActivated(worker)) && triesLeft > 1) await keepAppFiles(triesLeft - 1);
  } catch (error) {
    console.debug(`The app's files are not kept: ${error}`);
  }
}

const isActivated = (worker: ServiceWorker) =>
  new Promise<boolean>(resolve => {
    const tell = () => {
      if (['activated', 'redundant'].includes(worker.state)) resolve(worker.state === 'activated');
    };
    worker.addEventListener('statechange', tell);
    tell();
  });
