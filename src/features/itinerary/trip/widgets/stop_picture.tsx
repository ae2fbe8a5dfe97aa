import { MapPin } from 'lucide-react';
import type { ReactNode } from 'react';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import type { TripPoiItem } from '../data/trip_models';
import styles from './stop_picture.module.css';

interface Props {
  stop: TripPoiItem;
  /** Sets the size and the corners. */
  className?: string;
  /** What lies over the picture. */
  children: ReactNode;
}

/** The cover of a stop, or a pin if there is none, as with many places that travellers have entered. */
export function StopPicture({ stop, className = '', children }: Props) {
  const pin = (
    <span className={styles.pin}>
      <MapPin size={26} strokeWidth={1.5} />
    </span>
  );
  return (
    <div className={`${styles.frame} ${className}`}>
      <AppCachedNetworkImage imageUrl={thumbnailUrl(stop.coverImage)} className={styles.picture} errorView={pin} />
      {children}
    </div>
  );
}
