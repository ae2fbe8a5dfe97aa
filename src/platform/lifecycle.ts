import { App } from '@capacitor/app';

/** Calls back whenever the app leaves the foreground, which may be its last moment. */
export function onLeavingForeground(listener: () => void): () => void {
  const changed = () => document.visibilityState === 'hidden' && listener();
  document.addEventListener('visibilitychange', changed);
  addEventListener('pagehide', listener);
  return () => {
    document.removeEventListener('visibilitychange', changed);
    removeEventListener('pagehide', listener);
  };
}

/** Calls back each time the app is in the foreground again. */
export function onReturningToForeground(listener: () => void): () => void {
  const changed = () => isInForeground() && listener();
  globalThis.document?.addEventListener('visibilitychange', changed);
  return () => document.removeEventListener('visibilitychange', changed);
}

export const isInForeground = () => document.visibilityState !== 'hidden';

/** The device's back key; where there is none, the browser's own back serves. */
export function onBackKey(listener: () => void) {
  App.addListener('backButton', listener).catch(() => {});
}

/** Leaves the app. A browser closes only windows that it opened itself, so there an empty page remains. */
export async function exitApp() {
  try {
    await App.exitApp();
  } catch {
    window.close();
    location.replace('about:blank');
  }
}
