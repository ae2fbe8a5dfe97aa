/*
 * Fixes the actions of the detail page in a footer: home, share, customer service and joining.
 * Sharing is left to the page through onShare, which the title bar uses too.
 */
import { Headset, House, Share2 } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { Button } from '../../../widgets/button';
import { FooterTile, TileFooter } from '../../../widgets/footer_tile';
import { AppTextScaleScope } from '../../../widgets/text_scale_scope';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';
import type { PackageTourDetail } from '../data/package_tour_models';
import { consultIntention } from '../data/tour_texts';

interface Props {
  tour: PackageTourDetail;
  onShare: () => void;
}

export function TourFooter({ tour, onShare }: Props) {
  // Both the service tile and the join button use this. If the name is blank, as before loading,
  // consultIntention puts 自驾小团 in its place.
  const consult = () => askAdvisor(consultIntention(tour.name));
  const tiles = (
    <>
      <FooterTile icon={House} label="首页" onClick={() => nav.go('/home')} />
      <FooterTile icon={Share2} label="分享" onClick={onShare} />
      <FooterTile icon={Headset} label="客服" color="green" onClick={consult} />
    </>
  );
  return (
    <TileFooter tiles={tiles}>
      <AppTextScaleScope>
        <Button look="accent" onClick={consult}>
          立即报名
        </Button>
      </AppTextScaleScope>
    </TileFooter>
  );
}
