import { useEffect, useRef } from 'react';
import { useWhenOnTop } from '../../../navigation/page_hooks';
import type { PoiDetailArgs } from '../../../navigation/route_types';
import { animateScroll, scrollTopOf } from '../../../utils/animated_scroll';
import { isOnEarth } from '../../../utils/map_point';
import { useValue } from '../../../utils/notifier';
import { NetworkPoorTopHintBar, OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { LoginView } from '../../auth/widgets/with_login';
import { destinationPoiDetailProvider } from '../data/poi_detail';
import type { DestinationPoiDetail } from '../data/poi_models';
import { multilineText } from '../data/poi_texts';
import { CommentBand } from '../widgets/comment_band';
import { NearbySection } from '../widgets/nearby_section';
import { PoiFacts } from '../widgets/poi_facts';
import { PoiFooter } from '../widgets/poi_footer';
import { showMoreSheet } from '../widgets/poi_more';
import { PoiParking } from '../widgets/poi_parking';
import { PoiPictures } from '../widgets/poi_pictures';
import { PoiArticles, PoiExplains } from '../widgets/poi_reading';
import { PoiSection } from '../widgets/poi_section';
import { PoiSkeleton } from '../widgets/poi_skeleton';
import { PoiSummary } from '../widgets/poi_summary';
import { PoiTips } from '../widgets/poi_tips';
import { RelatedPois } from '../widgets/related_pois';
import styles from './poi_detail_page.module.css';

/** The page of a place. It shows the place as soon as anything is known about it. */
export default function PoiDetailPage({ poiUid, ...args }: PoiDetailArgs) {
  const notifier = destinationPoiDetailProvider(poiUid);
  const { status, error, detail } = useValue(notifier);
  useWhenOnTop(() => notifier.init());
  if (detail) return <Place poi={detail} isNetworkPoor={status === 'failed'} {...args} />;
  return (
    <>
      <PageNav title="素材详情" />
      {status === 'loading' && <PoiSkeleton />}
      {status === 'offline' && <OfflineNoCacheView error={error} onRefresh={() => notifier.init()} />}
      {status === 'refused' && <LoginView /> /* the place is asked for again when the page shows again */}
      {status === 'failed' && (
        <OfflineNoCacheView error={error} text="加载素材详情失败" onRefresh={() => notifier.init()} />
      )}
    </>
  );
}

interface PlaceProps extends Omit<PoiDetailArgs, 'poiUid'> {
  poi: DestinationPoiDetail;
  isNetworkPoor: boolean;
}

/** Everything about a place. Sections without content are left out. */
function Place({ poi, isNetworkPoor, scrollToParking = false, tripUid }: PlaceProps) {
  const { poiUid, cnName, enName } = poi;
  const scroller = useRef<HTMLDivElement>(null);
  const parking = useRef<HTMLElement>(null);
  const hasParking = poi.poiParkList.length > 0;
  useEffect(() => {
    if (!scrollToParking || !scroller.current || !parking.current) return;
    const top = scrollTopOf(parking.current, scroller.current);
    animateScroll(scroller.current, { top }, { milliseconds: 350, curve: 'ease-in-out' });
  }, [scrollToParking, hasParking]);
  return (
    <>
      <PageNav title={cnName || '素材详情'} showMore onMore={() => showMoreSheet(poi)} />
      <div ref={scroller} className={styles.content}>
        <div>
          {poi.imageList.length > 0 && (
            <PoiPictures poi={poi}>
              <CommentBand poi={poi} />
            </PoiPictures>
          )}
          <PoiSummary poi={poi} />
        </div>
        {poi.tipList.length > 0 && <PoiTips tips={poi.tipList} />}
        {hasParking && <PoiParking ref={parking} places={poi.poiParkList} />}
        {poi.articleList.length > 0 && <PoiArticles articles={poi.articleList} />}
        <PoiFacts poi={poi} />
        {poi.intro && (
          <PoiSection title="简介">
            <p className={styles.intro}>{multilineText(poi.intro)}</p>
          </PoiSection>
        )}
        {poi.explainList.length > 0 && <PoiExplains poi={poi} />}
        {poi.poiList.length > 0 && <RelatedPois title="备选参考" pois={poi.poiList} tripUid={tripUid} />}
        {poi.poiRecommendList.length > 0 && (
          <RelatedPois title="内部参考" pois={poi.poiRecommendList} tripUid={tripUid} />
        )}
        {isOnEarth(poi) && (
          <NearbySection place={{ poiUid, cnName, enName, lat: poi.lat, lng: poi.lng }} tripUid={tripUid} />
        )}
      </div>
      {isNetworkPoor && <NetworkPoorTopHintBar />}
      <PoiFooter poi={poi} tripUid={tripUid} />
    </>
  );
}
