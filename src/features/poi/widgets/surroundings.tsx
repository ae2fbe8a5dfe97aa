import { useValue } from '../../../utils/notifier';
import { MapButtonColumn } from '../../../widgets/map/map_button_column';
import { MapSizeButton } from '../../../widgets/map/map_size_button';
import { WhenNear } from '../../../widgets/when_near';
import type { PoiAroundNotifier } from '../data/around';
import { AroundMap } from './around_map';
import { FacilityList } from './facility_list';
import { FacilityTypes } from './facility_types';
import styles from './surroundings.module.css';

interface Props extends Pick<Parameters<typeof AroundMap>[0], 'ends' | 'onOpenEnd'> {
  around: PoiAroundNotifier;
  tripUid?: string;
  /** Opens the map on the whole screen. */
  onExpand: () => void;
}

/** Facilities on a map and, in a panel that covers its lower edge, as a list. */
export function Surroundings({ around, ends, tripUid, onOpenEnd, onExpand }: Props) {
  const { type } = useValue(around);
  return (
    <>
      <WhenNear className={styles.map}>
        <AroundMap {...{ around, ends, tripUid, onOpenEnd }} />
        <MapButtonColumn className={styles.expand}>
          <MapSizeButton onTap={onExpand} />
        </MapButtonColumn>
      </WhenNear>
      <div className={styles.panel}>
        <div className={styles.types}>
          <FacilityTypes selected={type} onSelect={type => around.setType(type)} />
        </div>
        <div className={styles.list}>
          <FacilityList around={around} from={ends.length > 1 ? '起点' : '此'} tripUid={tripUid} />
        </div>
      </div>
    </>
  );
}
