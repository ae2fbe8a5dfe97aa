import { useEffect } from 'react';
import type { PoiAroundPoint } from '../../../navigation/route_types';
import { destinationPoiAroundProvider, queryKey } from '../data/around';
import { openWholeMap } from './poi_links';
import { PoiSection } from './poi_section';
import { Surroundings } from './surroundings';

interface Props {
  place: PoiAroundPoint;
  tripUid?: string;
}

/** What is near a place. Its state is separate from that of the full-screen page. */
export function NearbySection({ place, tripUid }: Props) {
  const around = destinationPoiAroundProvider(queryKey({ mode: 'poiAround', start: place }));
  useEffect(() => {
    if (!around.state.list.length) around.loadAroundList();
  }, [around]);
  const expand = () => openWholeMap({ mode: 'poiAround', start: place, tripUid }, around.state.type);
  return (
    <PoiSection title="周边设施" isWide>
      <Surroundings around={around} ends={[place]} tripUid={tripUid} onExpand={expand} />
    </PoiSection>
  );
}
