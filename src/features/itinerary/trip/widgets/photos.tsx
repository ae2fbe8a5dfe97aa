import type { ComponentProps } from 'react';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { showPictures } from '../../../../widgets/show_pictures';
import styles from './photos.module.css';

interface Props extends Pick<ComponentProps<typeof AppCachedNetworkImage>, 'fit'> {
  images: readonly string[];
  /** Lays out the photos. Each photo fills its button. */
  className?: string | undefined;
}

/** Travellers' photos. A tap shows the photo on the whole screen. */
export const Photos = ({ images, className, fit }: Props) => (
  <div className={className}>
    {images.map((image, i) => (
      <button key={i} type="button" aria-label={`照片${i + 1}`} onClick={() => showPictures(images, i)}>
        <AppCachedNetworkImage imageUrl={image} fit={fit} className={styles.photo} />
      </button>
    ))}
  </div>
);
