import { BrowserHost, hostChannel } from './host';

/** Browsers let a page go on in the background as long as it holds a lock. They show no notification of it. */
class KeepAliveHost extends BrowserHost {
  private release?: () => void;

  start = async () => {
    this.release?.();
    const end = new Promise<void>(resolve => {
      this.release = resolve;
    });
    globalThis.navigator?.locks?.request('offline-download', { mode: 'shared' }, () => end).catch(() => {});
    return undefined;
  };
  update = async () => undefined;
  stop = async () => {
    this.release?.();
    return undefined;
  };
}
const channel = hostChannel('app.offline_download_keep_alive', new KeepAliveHost());

async function tell(method: string, rootKey: string, more?: object) {
  if (!rootKey.trim()) return;
  try {
    await channel.invoke(method, { rootKey, ...more });
  } catch (error) {
    console.debug(`Offline download keep alive ${method} failed: ${error}`);
  }
}

/** Asks the host to continue a download in the background and to show its progress. Never fails. */
export const offlineDownloadKeepAlive = {
  start: (rootKey: string, title: string) => tell('start', rootKey, { title }),
  update: (rootKey: string, progress: number, message: string) =>
    tell('update', rootKey, { progress: Math.min(Math.max(0, progress), 1), message }),
  stop: (rootKey: string) => tell('stop', rootKey),
};
