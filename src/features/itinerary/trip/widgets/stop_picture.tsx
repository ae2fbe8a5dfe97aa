import { MapPin } from 'lucide-react';
import type { ReactNode } from 'react';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import type { TripPoiItem } from '../data/trip_models';
import styles from './stop_picture.module.css';

interface Props {
  stop: TripPoiItem;
  /** Gives it its size and its corners. */
  className?: string;
  /** What lies over it. */
  children: ReactNode;
}

/** The cover of a stop, or a pin: places of the traveller's own often have none. */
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
