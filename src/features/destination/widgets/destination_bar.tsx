import { ChevronRight, Search } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { ShareNavItem } from '../../../widgets/page_nav';
import { shareMiniProgram } from '../../../widgets/share_sheet';
import { Skeleton } from '../../../widgets/skeleton';
import { destinationProvider } from '../data/destination_notifier';
import type { DestinationState } from '../data/destination_state';
import styles from './destination_bar.module.css';

/** The name of the destination, the search within it, and the share button. */
export function DestinationBar() {
  const name = useValue(destinationProvider(), ({ dest }) => dest.cnName);
  return (
    <header className={styles.bar} data-text-scale="damped">
      <button type="button" className={styles.name} onClick={() => nav.push('/destination/select')}>
        <span>{name || '目的地'}</span>
        <ChevronRight size={16} />
      </button>
      <button type="button" className={styles.search} onClick={search}>
        <span>
          <Search size={15} strokeWidth={2.2} />
          <span data-lines="1">搜路书/景点/住宿/美食</span>
        </span>
      </button>
      <ShareNavItem onTap={() => share(destinationProvider().state)} />
    </header>
  );
}

const search = () => nav.push('/home/search', { destUid: destinationProvider().state.countryUid });

function share({ countryUid, dest }: DestinationState) {
  if (!countryUid) return toast.text('分享信息不完整');
  return shareMiniProgram({
    title: `${dest.cnName}自驾大本营｜路书·社群·活动`,
    path: `/pages/destination/detail/detail?fromShare=true&countryUid=${encodeURIComponent(countryUid)}`,
    thumbUrl: dest.coverImage,
  });
}

export const DestinationBarSkeleton = () => (
  <div className={`${styles.bar} ${styles.loading}`}>
    <Skeleton width="1.4rem" height="0.36rem" />
    <Skeleton height="0.6rem" radius="0.3rem" className={styles.search} />
    <Skeleton width="0.54rem" height="0.54rem" radius="50%" />
  </div>
);
