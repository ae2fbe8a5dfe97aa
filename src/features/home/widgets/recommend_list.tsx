import { refusalIn } from '../../../network/api_exception';
import { type Loadable, useValue } from '../../../utils/notifier';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { TripCard } from '../../../widgets/trip_card';
import { openTrip } from '../../destination/widgets/destination_links';
import { TourCards } from '../../package_tour/widgets/tour_cards';
import { homeHotGroupProvider, homeHotTripProvider } from '../data/home_sections';
import type { RecommendKind } from './recommend_header';
import styles from './recommend_list.module.css';

/** The list under the recommendation tabs. */
export const RecommendList = ({ kind }: { kind: RecommendKind }) => (kind === 'tours' ? <Tours /> : <Trips />);

const emptyText = ({ status, error }: Loadable<unknown>, text: string) =>
  status === 'failed' ? (refusalIn(error) ?? '加载失败，请稍候重试') : text;

function Tours() {
  const tours = useValue(homeHotGroupProvider());
  const { status, value = [] } = tours;
  if (status === 'loading') return <CardSkeletons isTall />;
  if (!value.length) return <p className={styles.empty}>{emptyText(tours, '暂无自驾小团')}</p>;
  return <TourCards tours={value} className={styles.list} />;
}

function Trips() {
  const trips = useValue(homeHotTripProvider());
  const { status, value = [] } = trips;
  if (status === 'loading') return <CardSkeletons />;
  if (!value.length) return <p className={styles.empty}>{emptyText(trips, '暂无热门路书')}</p>;
  return (
    <div className={styles.list}>
      {value.map((trip, i) => (
        <TripCard key={trip.tripUid || i} trip={trip} isBrief onTap={() => openTrip(trip.tripUid)} />
      ))}
    </div>
  );
}
