import { lazy } from 'react';
import { nav } from '../navigation/navigator';
import { insist } from '../utils/promises';

export const PictureViewer = lazy(() => insist(() => import('./picture_viewer')));

/** Opens pictures of the web or of the device over the whole screen, to page through and zoom. */
export async function showPictures(images: readonly string[], index = 0): Promise<void> {
  if (!images.length) return;
  await nav.show<void>(close => <PictureViewer images={images} index={index} onClose={() => close()} />, {
    barrier: '#000',
  });
}
