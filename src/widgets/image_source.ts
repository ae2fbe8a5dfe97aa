import { useEffect, useState } from 'react';
import { buildAppImageProvider, fileOfPicture } from '../services/image_files';
import type { Loadable } from '../utils/notifier';

/** An address that shows the picture in <img>. Web addresses are ready at once. */
export function useAppImage(path: string): Loadable<string> {
  const isLocal = fileOfPicture(path) !== undefined;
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
