import { Navigation, Phone } from 'lucide-react';
import type { RoadbookCustomizedPoiArgs } from '../../../navigation/route_types';
import { toast } from '../../../utils/toast';
import { Button } from '../../../widgets/button';
import { FooterTile, TileFooter } from '../../../widgets/footer_tile';
import { PageNav } from '../../../widgets/page_nav';
import { HotelStar } from '../../poi/widgets/hotel_star';
import { choosePhone, copy } from '../../poi/widgets/poi_links';
import { PoiTips } from '../../poi/widgets/poi_tips';
import { WidePicture } from '../widgets/article/article_picture';
import { openOnMap, trimmed } from '../widgets/day/day_links';
import styles from './roadbook_customized_poi_page.module.css';

/** A place that the travel designer has described: its pictures, and a card with the text over them. */
export default function RoadbookCustomizedPoiPage(place: RoadbookCustomizedPoiArgs) {
  const [cnName, enName, intro, hotelStar] = [place.cnName, place.enName, place.intro, place.hotelStar].map(trimmed);
  const phones = (place.phone ?? '').split(',').flatMap(phone => phone.trim() || []);
  return (
    <>
      <PageNav title={cnName || enName || '定制素材'} />
      <div className={styles.page}>
        <div className={styles.pictures}>
          {place.imageList.map((image, i) => (
            <WidePicture key={i} url={image} />
          ))}
        </div>
        <section className={styles.card}>
          <header className={styles.names}>
            <h2>{cnName}</h2>
            <HotelStar type={place.type} hotelStar={hotelStar} />
            {enName && (
              <p className={styles.english}>
                <span data-lines="1">{enName}</span>
                <Button look="plain" size="s" onClick={() => copy(enName)}>
                  复制
                </Button>
              </p>
            )}
          </header>
          <div className={styles.more}>
            {place.tipList.length > 0 && <PoiTips tips={place.tipList} />}
            {intro && <p className={styles.intro}>{intro}</p>}
          </div>
          <TileFooter
            tiles={
              phones.length > 0 && (
                <FooterTile icon={Phone} label="电话" onClick={() => choosePhone(phones, '无法拨打电话')} />
              )
            }
          >
            <Button onClick={() => openOnMap(place) || toast.text('暂无定位信息')}>
              <Navigation size={14} fill="currentColor" />
              导航去这里
            </Button>
          </TileFooter>
        </section>
      </div>
    </>
  );
}
