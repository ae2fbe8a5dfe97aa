import { ChevronRight } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { Skeleton } from '../../../widgets/skeleton';
import { destinationProvider } from '../../destination/data/destination_notifier';
import { emptyIndexInfo, type HomeDestination } from '../data/home_models';
import { homeIndexProvider } from '../data/home_sections';
import { BlockTitle } from './block_title';
import styles from './explore_section.module.css';

/** Destinations in China and abroad. */
export function ExploreSection() {
  const { status, value = emptyIndexInfo } = useValue(homeIndexProvider());
  if (status === 'loading') return <ExploreSkeleton />;
  return (
    <section className={styles.explore} data-text-scale="fixed">
      <BlockTitle>全球探索</BlockTitle>
      <div className={styles.columns}>
        <Column title="国内游" tone={styles.china} destinations={value.chinaList} />
        <Column title="境外游" tone={styles.abroad} destinations={value.countryList} />
      </div>
    </section>
  );
}

interface ColumnProps {
  title: string;
  tone?: string;
  destinations: readonly HomeDestination[];
}

/** The first four with their pictures, further ones by name. */
const Column = ({ title, tone, destinations }: ColumnProps) => (
  <div className={styles.column}>
    <header className={`${styles.header} ${tone}`}>
      <h3>{title}</h3>
      <button type="button" className={styles.more} aria-label={`更多${title}`} onClick={chooseDestination}>
        <span>
          更多
          <ChevronRight size={12} strokeWidth={2.4} />
        </span>
      </button>
    </header>
    <div className={styles.tiles}>
      {destinations.slice(0, 4).map(destination => (
        <PictureTile key={tileKey(destination)} destination={destination} />
      ))}
      {destinations.slice(4).map(destination => (
        <button
          key={tileKey(destination)}
          type="button"
          className={styles.nameTile}
          onClick={() => openDestination(destination)}
        >
          {destination.cnName}
        </button>
      ))}
    </div>
  </div>
);

const tileKey = ({ countryUid, cnName }: HomeDestination) => countryUid || cnName;

const PictureTile = ({ destination }: { destination: HomeDestination }) => (
  <button type="button" className={styles.pictureTile} onClick={() => openDestination(destination)}>
    <NetworkImageBox imageUrl={destination.coverImage ?? ''} width="100%" height="100%" />
    <span className={styles.words}>
      <span className={styles.name}>{destination.cnName}</span>
      <span className={styles.tripCount}>{destination.tripCount}+本路书</span>
    </span>
  </button>
);

function openDestination({ countryUid }: HomeDestination) {
  if (countryUid) destinationProvider().switchDestination(countryUid);
  else toast.text('目的地信息缺失');
  nav.go('/destination');
}

async function chooseDestination() {
  const isChosen = await nav.push('/destination/select');
  if (isChosen) nav.go('/destination');
}

export const ExploreSkeleton = () => (
  <section className={styles.explore}>
    <Skeleton width="1.6rem" height="0.3rem" className={styles.titleSkeleton} />
    <div className={styles.columns}>
      {['china', 'abroad'].map(column => (
        <div key={column} className={styles.column}>
          <Skeleton height="0.74rem" radius="0" />
          <div className={styles.tiles}>
            {[1, 2, 3, 4].map(tile => (
              <Skeleton key={tile} height="1.68rem" radius="0" />
            ))}
          </div>
        </div>
      ))}
    </div>
  </section>
);
