import { useValue } from '../../../utils/notifier';
import { Skeleton } from '../../../widgets/skeleton';
import { homeIndexProvider } from '../data/home_sections';
import { BannerCarousel } from './banner_carousel';
import styles from './entrance_section.module.css';
import { QuickActions, QuickActionsSkeleton } from './quick_actions';

/** The banners, and below them buttons for the operator's services. */
export function EntranceSection() {
  const { status, value } = useValue(homeIndexProvider());
  if (status === 'loading') return <EntranceSkeleton />;
  return (
    <section className={styles.entrance}>
      <BannerCarousel banners={value?.bannerList ?? []} />
      <QuickActions />
    </section>
  );
}

export const EntranceSkeleton = () => (
  <section className={styles.entrance}>
    <Skeleton height="1.48rem" radius="var(--radius-m)" className={styles.banner} />
    <QuickActionsSkeleton />
  </section>
);
