import { nav } from '../../../navigation/navigator';
import { useWhenOnTop } from '../../../navigation/page_hooks';
import { useValue } from '../../../utils/notifier';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { TripCard } from '../../../widgets/trip_card';
import { WayHome } from '../../my_trips/widgets/no_trips';
import { profilePvProvider } from '../data/profile_pv';
import type { ProfilePvItem } from '../data/profile_pv_api';
import styles from './profile_pv_page.module.css';

/** "足迹": the trips that were viewed on this device. */
export default function ProfilePvPage() {
  const viewed = profilePvProvider();
  const { items } = useValue(viewed);
  useWhenOnTop(() => viewed.refresh()); // the trip that the user comes back from is now the first
  return (
    <>
      <PageNav title="足迹" />
      <ScrollArea
        className={styles.page}
        onRefresh={async () => viewed.refresh()}
        nearEnd={60}
        onNearEnd={() => viewed.loadMore()}
      >
        {items.length ? (
          <div className={styles.trips}>
            {items.map((trip, i) => (
              <ViewedTrip key={trip.tripUid || i} trip={trip} />
            ))}
          </div>
        ) : (
          <WayHome missing="暂无记录" />
        )}
      </ScrollArea>
    </>
  );
}

function ViewedTrip({ trip }: { trip: ProfilePvItem }) {
  const { tripUid, coverImage, avgMileage = 0, peopleCount = 0, label, place = '' } = trip;
  const firstPlace = place.split(',').find(name => name.trim());
  return (
    <TripCard
      trip={{
        ...trip,
        avgMileage,
        coverImage: coverImage?.includes('thumbnail') ? coverImage : thumbnailUrl(coverImage),
        label: label?.trim(),
        place: firstPlace?.trim(),
        recommendInfo: { peopleCount },
      }}
      onTap={() => nav.push('/trip/detail/browse', { tripUid })}
    />
  );
}
