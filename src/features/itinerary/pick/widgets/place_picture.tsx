import { ImageOff } from 'lucide-react';
import type { ReactNode } from 'react';
import { settings } from '../../../../config/settings';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import styles from './place_picture.module.css';

interface Props {
  coverImage: string | undefined;
  className?: string;
  /** What lies over the picture. */
  children?: ReactNode;
}

/** The cover of a place, a city or a destination. If it is missing or broken, a neutral picture is shown. */
export function PlacePicture({ coverImage, className = '', children }: Props) {
  const nowhere = (
    <AppCachedNetworkImage
      imageUrl={`${settings.storageHost}/zdv/static/trip_img_location.png`}
      className={styles.picture}
      errorView={<ImageOff size={22} className={styles.missing} />}
    />
  );
  const cover = thumbnailUrl(coverImage?.trim());
  return (
    <span className={`${styles.frame} ${className}`}>
      {cover ? <AppCachedNetworkImage imageUrl={cover} className={styles.picture} errorView={nowhere} /> : nowhere}
      {children}
    </span>
  );
}
