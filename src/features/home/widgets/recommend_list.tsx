import { useValue } from '../../../utils/notifier';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { PackageTourCard } from '../../../widgets/package_tour_card';
import { TripCard } from '../../../widgets/trip_card';
import { openTrip } from '../../destination/widgets/destination_links';
import { openTour } from '../../package_tour/widgets/open_tour';
import { homeHotGroupProvider, homeHotTripProvider } from '../data/home_sections';
import type { RecommendKind } from './recommend_header';
import styles from './recommend_list.module.css';

/** The list under the recommendation tabs. */
export const RecommendList = ({ kind }: { kind: RecommendKind }) => (kind === 'tours' ? <Tours /> : <Trips />);

function Tours() {
  const { status, value = [] } = useValue(homeHotGroupProvider());
  if (status === 'loading') return <CardSkeletons isTall />;
  if (!value.length) return <p className={styles.empty}>暂无自驾小团</p>;
  return (
    <div className={styles.list}>
      {value.map((tour, i) => (
        <div key={tour.groupRouteUid || i} className={styles.tour}>
          <PackageTourCard {...tour} onTap={() => openTour(tour)} />
        </div>
      ))}
    </div>
  );
}

function Trips() {
  const { status, value = [] } = useValue(homeHotTripProvider());
  if (status === 'loading') return <CardSkeletons />;
  if (!value.length) return <p className={styles.empty}>暂无热门路书</p>;
  return (
    <div className={styles.list}>
      {value.map((trip, i) => (
        <TripCard key={trip.tripUid || i} trip={trip} onTap={() => openTrip(trip.tripUid)} />
      ))}
    </div>
  );
}
