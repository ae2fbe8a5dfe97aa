import { useErrorToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { useClose, useWhenOnTop } from '../../../navigation/page_hooks';
import type { PoiAroundPageArgs, PoiAroundPoint } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { MapButtonColumn } from '../../../widgets/map/map_button_column';
import { MapSizeButton } from '../../../widgets/map/map_size_button';
import { PageNav } from '../../../widgets/page_nav';
import { type PoiAroundState, poiAroundProvider, queryKey } from '../data/around';
import { AroundMap } from '../widgets/around_map';
import { FacilityTypes } from '../widgets/facility_types';
import { openOnMap, openWholeMap } from '../widgets/poi_links';
import { Surroundings } from '../widgets/surroundings';
import styles from './poi_around_page.module.css';

/** Facilities around a place or along a leg of a trip: a map with a list, or a full-screen map. */
export default function PoiAroundPage(args: PoiAroundPageArgs) {
  const { mode, start, end, showExpanded, tripUid } = args;
  const around = poiAroundProvider(queryKey(args));
  useWhenOnTop(() => around.open());
  const ends = end ? [start, end] : [start];
  const openEnd = ({ poiUid, cnName, enName, lat, lng }: PoiAroundPoint) => {
    if (poiUid) nav.push('/poi/detail', { poiUid, tripUid });
    else openOnMap({ cnName: cnName || enName || '地点', enName, lat, lng });
  };
  /** Opens the full-screen map. The user may choose another kind there, so this page restores its own afterwards. */
  const expand = async () => {
    const { type } = around.state;
    await openWholeMap(args, type);
    around.setType(type);
  };
  const shown = { around, ends, tripUid, onOpenEnd: openEnd };
  return (
    <>
      <PageNav title={mode === 'routeAround' ? '沿途设施' : '周边设施'} />
      <div className={styles.body}>
        {showExpanded ? <WholeMap {...shown} /> : <Surroundings {...shown} onExpand={expand} />}
      </div>
    </>
  );
}

const failure = ({ status }: PoiAroundState) => (status === 'failed' ? '加载周边设施失败' : undefined);

function WholeMap(map: Parameters<typeof AroundMap>[0]) {
  const { around } = map;
  const { type } = useValue(around);
  const close = useClose();
  useErrorToasts(around, failure);
  return (
    <>
      <AroundMap {...map} />
      <MapButtonColumn className={styles.collapse}>
        <MapSizeButton isExpanded onTap={close} />
      </MapButtonColumn>
      <div className={styles.types} data-over-map="bar">
        <FacilityTypes selected={type} onSelect={type => around.setType(type)} />
      </div>
    </>
  );
}
