import type { ReactNode } from 'react';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { PictureLabel } from '../../../widgets/card_row';
import { type MyTripItem, typeLabel } from '../data/my_trip_models';
import styles from './trip_cover.module.css';

interface Props {
  trip: MyTripItem;
  /** Shown at the lower edge of the picture. */
  children?: ReactNode;
}

/** The picture of one of the user's trips, with the trip's type. */
export const TripCover = ({ trip, children }: Props) => (
  <NetworkImageBox imageUrl={trip.coverImage ?? ''} className={styles.cover}>
    <PictureLabel className={trip.isCollaborativeTrip ? styles.shared : ''}>{typeLabel(trip)}</PictureLabel>
    {children}
  </NetworkImageBox>
);
