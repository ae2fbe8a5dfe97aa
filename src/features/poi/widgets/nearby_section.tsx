import { useEffect } from 'react';
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { NetworkPoorTopHintBar } from '../../../widgets/network_state';
import type { DestinationPoiDetail } from '../../destination/data/poi_models';
import { destinationPoiAroundProvider, queryKey } from '../data/around';
import { PoiSection } from './poi_section';
import { Surroundings } from './surroundings';

/** Where a place lies; a place without a position has no surroundings. */
function placeOf({ poiUid, cnName, enName, lat, lng }: DestinationPoiDetail) {
  return lat === undefined || lng === undefined ? undefined : { poiUid, cnName, enName, lat, lng };
}
type Place = NonNullable<ReturnType<typeof placeOf>>;
const aroundOf = (start: Place) => destinationPoiAroundProvider(queryKey({ mode: 'poiAround', start }));

interface Props {
  poi: DestinationPoiDetail;
  tripUid?: string;
}

/** What lies around a place. It has a state of its own, apart from the page that shows the same on the whole screen. */
export function NearbySection({ poi, tripUid }: Props) {
  const place = placeOf(poi);
  return place ? <Nearby place={place} tripUid={tripUid} /> : null;
}

function Nearby({ place, tripUid }: { place: Place; tripUid?: string }) {
  const around = aroundOf(place);
  useEffect(() => {
    if (!around.state.list.length) around.loadAroundList();
  }, [around]);
  const expand = () => {
    const { type } = around.state;
    nav.push('/around', { mode: 'poiAround', start: place, showExpanded: true, type, tripUid });
  };
  return (
    <PoiSection title="周边设施" isWide>
      <Surroundings around={around} ends={[place]} tripUid={tripUid} onExpand={expand} />
    </PoiSection>
  );
}

/** Tells that the surroundings did not come. */
export function NearbyHint({ poi }: Pick<Props, 'poi'>) {
  const place = placeOf(poi);
  return place ? <Hint place={place} /> : null;
}
const Hint = ({ place }: { place: Place }) =>
  useValue(aroundOf(place)).status === 'failed' && <NetworkPoorTopHintBar />;
