import { useEffect, useState } from 'react';
import { files } from '../platform/files';
import { ownPath } from '../platform/own_path';
import { downloadedFile } from '../services/offline_store/downloaded_media';
import type { Loadable } from '../utils/notifier';

/** The path of the file that a text names, or undefined for a picture of the web. */
export function toLocalImagePath(text: string): string | undefined {
  const trimmed = text.trim();
  if (trimmed.startsWith('file://')) return trimmed.slice('file://'.length);
  if (/^(https?:\/\/|assets\/)/i.test(trimmed)) return undefined;
  return trimmed.startsWith('/') || trimmed.includes('/routebook_offline_cache/') ? trimmed : undefined;
}

/** The file of a picture; also one of the web that was downloaded, which costs the traveller nothing and is there at once. */
const fileOf = (path: string) => toLocalImagePath(path) ?? toLocalImagePath(downloadedFile(path) ?? '');

/** An address that shows the picture in <img>, CSS or a canvas; undefined when the device has no such file. */
export async function buildAppImageProvider(path: string): Promise<string | undefined> {
  const own = ownPath(fileOf(path) ?? '');
  const file = own && (await files.url(own));
  return file ?? (toLocalImagePath(path) === undefined ? path || undefined : undefined);
}

/** The same for components; pictures of the web are there at once. */
export function useAppImage(path: string): Loadable<string> {
  const isLocal = fileOf(path) !== undefined;
  const [found, setFound] = useState<Loadable<string> & { path?: string }>({ status: 'loading' });
  useEffect(() => {
    if (!isLocal) return;
    let isLatest = true;
    buildAppImageProvider(path)
      .catch(() => undefined)
      .then(value => {
        if (isLatest) setFound({ path, value, status: value ? 'loaded' : 'failed' });
      });
    return () => {
      isLatest = false;
    };
  }, [path, isLocal]);

  if (!isLocal) return path ? { status: 'loaded', value: path } : { status: 'failed' };
  return found.path === path ? found : { status: 'loading' };
}

/** The addresses of the last 500 pictures that were shown, oldest first. */
const shown = new Set<string>();
export const displayedImages = {
  has: (imageUrl: string) => shown.has(imageUrl),
  remember: (imageUrl: string) => {
    shown.add(imageUrl);
    const [oldest] = shown;
    if (shown.size > 500 && oldest !== undefined) shown.delete(oldest);
  },
};
