import { Plus } from 'lucide-react';
import { useValue } from '../../../utils/notifier';
import { twoDigits } from '../../../utils/two_digits';
import { Button } from '../../../widgets/button';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { Spinner } from '../../../widgets/spinner';
import { LoadingView, StateView } from '../../../widgets/state_view';
import { AppTextScaleScope } from '../../../widgets/text_scale_scope';
import { fromAroundItem } from '../../itinerary/add/data/poi_add_payload';
import { showPoiAddToItinerary } from '../../itinerary/add/widgets/poi_add_to_itinerary';
import type { PoiAroundNotifier } from '../data/around';
import type { DestinationPoiAroundItem } from '../data/poi_around_models';
import { kilometresText } from '../data/poi_texts';
import styles from './facility_list.module.css';
import { openAroundItem, openAroundItemOnMap } from './poi_links';

interface Props {
  around: PoiAroundNotifier;
  /** The place that the distances are measured from. */
  from: '此' | '起点';
  tripUid?: string;
}

/** What was found nearby. */
export function FacilityList({ around, from, tripUid }: Props) {
  const { status, error, list } = useValue(around);
  const isWaiting = status === 'loading';
  if (!list.length)
    return (
      <div className={styles.state}>
        {isWaiting && <LoadingView />}
        {status === 'loaded' && <StateView image="/images/search_empty.svg" text="暂无相关内容" />}
        {status === 'failed' && (
          <OfflineNoCacheView error={error} text="加载周边设施失败" onRefresh={() => around.loadAroundList()} />
        )}
      </div>
    );
  // While new results load, the old ones stay, so that the page does not jump.
  return (
    <ol className={styles.list} aria-busy={isWaiting}>
      {isWaiting && (
        <li className={styles.spinner}>
          <Spinner />
        </li>
      )}
      {list.map((item, i) => (
        <Facility key={i} item={item} number={i + 1} from={from} tripUid={tripUid} />
      ))}
    </ol>
  );
}

interface RowProps extends Pick<Props, 'from' | 'tripUid'> {
  item: DestinationPoiAroundItem;
  number: number;
}

const Facility = ({ item, number, from, tripUid }: RowProps) => (
  <li className={styles.row}>
    <span className={styles.number}>{twoDigits(number)}</span>
    <div className={styles.words}>
      <button type="button" className={styles.name} onClick={() => openAroundItem(item, tripUid)}>
        {item.displayName}
      </button>
      <p className={styles.way}>
        <span data-lines="1">
          距{from}直线距离{kilometresText(item.distance)}
        </span>
        <AppTextScaleScope>
          <Button look="plain" size="s" className={styles.link} onClick={() => openAroundItemOnMap(item)}>
            导航
          </Button>
        </AppTextScaleScope>
      </p>
    </div>
    <AppTextScaleScope>
      <Button
        look="secondary"
        size="s"
        className={styles.add}
        onClick={() => showPoiAddToItinerary(fromAroundItem(item), tripUid)}
      >
        <Plus size={13} strokeWidth={2.4} />
        加入行程
      </Button>
    </AppTextScaleScope>
  </li>
);
