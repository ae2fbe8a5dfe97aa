import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { PackageTourCard } from '../../../widgets/package_tour_card';
import { Skeleton } from '../../../widgets/skeleton';
import { TripCard } from '../../../widgets/trip_card';
import type { HotGroup, HotTrip } from '../data/home_models';
import { homeHotGroupProvider, homeHotTripProvider } from '../data/home_sections';
import type { RecommendKind } from './recommend_header';
import styles from './recommend_list.module.css';

/** The list under the recommendation tabs. */
export const RecommendList = ({ kind }: { kind: RecommendKind }) => (kind === 'tours' ? <Tours /> : <Trips />);

function Tours() {
  const { status, value = [] } = useValue(homeHotGroupProvider());
  if (status === 'loading') return <RecommendSkeleton isTall />;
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
  if (status === 'loading') return <RecommendSkeleton />;
  if (!value.length) return <p className={styles.empty}>暂无热门路书</p>;
  return (
    <div className={styles.list}>
      {value.map((trip, i) => (
        <TripCard key={trip.tripUid || i} trip={trip} onTap={() => openTrip(trip)} />
      ))}
    </div>
  );
}

function openTour({ groupRouteUid }: HotGroup) {
  if (groupRouteUid) nav.push('/package-tour/detail', { routeUid: groupRouteUid });
  else toast.text('路由信息缺失');
}
function openTrip({ tripUid }: HotTrip) {
  if (tripUid) nav.push('/trip/detail/browse', { tripUid, isCollaborativeTrip: false });
  else toast.text('路书信息缺失');
}

export const RecommendSkeleton = ({ isTall = false }: { isTall?: boolean }) => (
  <div className={styles.skeletons}>
    {[1, 2, 3].map(card => (
      <div key={card} className={styles.skeleton}>
        <Skeleton
          width={isTall ? '2.2rem' : '2.16rem'}
          height={isTall ? '2.96rem' : '2.16rem'}
          radius="var(--radius-m)"
        />
        <div className={styles.bars}>
          <Skeleton width="100%" height="0.28rem" />
          <Skeleton width="2.6rem" height="0.28rem" />
          <Skeleton width="1.8rem" height="0.2rem" />
          <Skeleton width="1.4rem" height="0.2rem" />
        </div>
      </div>
    ))}
  </div>
);
