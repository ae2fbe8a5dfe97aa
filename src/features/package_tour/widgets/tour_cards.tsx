/*
 * Renders the tours as a list of cards, where a tap on a card opens that tour's detail page.
 */
import { nav } from '../../../navigation/navigator';
import { toast } from '../../../utils/toast';
import { PackageTourCard } from '../../../widgets/package_tour_card';
import type { PackageTourItem } from '../data/package_tour_models';
import styles from './tour_cards.module.css';

interface Props {
  tours: readonly PackageTourItem[];
  /** The class of the list. */
  className: string | undefined;
}

/**
 * The uid keeps a card tied to its tour when the list changes. Tours without one fall back to
 * their position.
 */
export const TourCards = ({ tours, className }: Props) => (
  <ul className={className}>
    {tours.map((tour, i) => (
      <li key={tour.groupRouteUid || i} className={styles.tour}>
        <PackageTourCard {...tour} onTap={() => open(tour)} />
      </li>
    ))}
  </ul>
);

/**
 * Without a uid there is no route to push, so the user gets a toast instead.
 */
function open({ groupRouteUid }: PackageTourItem) {
  if (groupRouteUid) nav.push('/package-tour/detail', { routeUid: groupRouteUid });
  else toast.text('路由信息缺失');
}
