import { Capacitor } from '@capacitor/core';

/** From now on a browser can start the app without a network. The Android package carries its files itself. */
export async function keepAppFiles() {
  if (import.meta.env.DEV || Capacitor.isNativePlatform()) return;
  try {
    await navigator.serviceWorker.register('/service_worker.js');
  } catch (error) {
    console.debug(`The app's files are not kept: ${error}`);
  }
}
