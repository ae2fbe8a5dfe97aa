/*
 * Shows the first four pictures of the trip in a grid, followed by a button for the full
 * collection. Each picture is a button of its own that leads to the place it was taken from in the
 * data, if it names one.
 */
import { ArrowRight } from 'lucide-react';
import { nav } from '../../../../../navigation/navigator';
import { thumbnailUrl } from '../../../../../utils/thumbnail_url';
import { AppCachedNetworkImage } from '../../../../../widgets/cached_image';
import { PictureNames } from '../../../../../widgets/picture_names';
import { SectionCard } from '../../../../../widgets/section_card';
import type { TripImageItem } from '../../../trip/data/trip_models';
import { useTripPage } from '../trip_page';
import styles from './trip_photos.module.css';

/** Four of the trip's pictures, and a button that opens all of them. */
export function TripPhotos() {
  const { tripUid, tripImageList } = useTripPage().trip;
  // The grid is filled with exactly four pictures or not shown: a trip with three has no section,
  // and one with nine shows the first four.
  if (tripImageList.length < 4) return null;
  return (
    <SectionCard title="沿途风光">
      <div className={styles.grid}>
        {tripImageList.slice(0, 4).map((image, i) => (
          <Photo key={i} image={image} width={i ? 300 : 500} />
        ))}
        <button
          type="button"
          className={styles.more}
          onClick={() => tripUid && nav.push('/itinerary/images', { tripUid })}
        >
          <span>更多风景</span>
          <ArrowRight size={14} />
        </button>
      </div>
    </SectionCard>
  );
}

/**
 * The caller asks for width 500 for the first picture (index 0) and 300 for the other three;
 * thumbnailUrl turns that into the address to load.
 */
function Photo({ image, width }: { image: TripImageItem; width: number }) {
  const { tripUid } = useTripPage().trip;
  // Without a poiUid the picture still looks the same, but a tap does nothing. The tripUid goes
  // along to the place's page.
  const { src, cnName, enName, poiUid } = image;
  return (
    <button
      type="button"
      className={styles.photo}
      onClick={() => poiUid && nav.push('/poi/detail', { poiUid, tripUid })}
    >
      <AppCachedNetworkImage imageUrl={thumbnailUrl(src.trim(), width)} className={styles.picture} />
      <PictureNames cnName={cnName} enName={enName} />
    </button>
  );
}
