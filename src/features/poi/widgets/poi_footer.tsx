import { Globe, Navigation, Phone, Plus } from 'lucide-react';
import { Button } from '../../../widgets/button';
import { FooterTile, TileFooter } from '../../../widgets/footer_tile';
import { AppTextScaleScope } from '../../../widgets/text_scale_scope';
import { fromDestinationDetail } from '../../itinerary/add/data/poi_add_payload';
import { showPoiAddToItinerary } from '../../itinerary/add/widgets/poi_add_to_itinerary';
import type { DestinationPoiDetail } from '../data/poi_models';
import { contactsOf } from '../data/poi_texts';
import { choosePhone, chooseWebsite, openOnMap, poiLocation } from './poi_links';

/** The most frequent actions for a place: call it, add it to a trip, navigate to it. */
export function PoiFooter({ poi, tripUid }: { poi: DestinationPoiDetail; tripUid?: string }) {
  const [phones, websites] = [contactsOf(poi.phone), contactsOf(poi.website)];
  const tiles = [
    phones.length > 0 && <FooterTile key="phone" icon={Phone} label="电话" onClick={() => choosePhone(phones)} />,
    websites.length > 0 && (
      <FooterTile key="site" icon={Globe} label="官网" color="green" onClick={() => chooseWebsite(poi, websites)} />
    ),
  ].filter(Boolean);
  return (
    <TileFooter tiles={tiles.length > 0 && tiles}>
      <AppTextScaleScope>
        <Button look="secondary" onClick={() => showPoiAddToItinerary(fromDestinationDetail(poi), tripUid)}>
          <Plus size={15} strokeWidth={2.4} />
          添加至路书
        </Button>
        <Button onClick={() => openOnMap(poiLocation(poi))}>
          <Navigation size={14} fill="currentColor" />
          导航去这里
        </Button>
      </AppTextScaleScope>
    </TileFooter>
  );
}
