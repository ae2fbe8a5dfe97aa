import { CircleAlert, MapPin, Phone } from 'lucide-react';
import { useEntry } from '../../../navigation/page_hooks';
import type { CommonLocationArgs } from '../../../navigation/route_types';
import { Button, ButtonRow } from '../../../widgets/button';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { AppTextScaleScope } from '../../../widgets/text_scale_scope';
import { coordinateText } from '../../poi/data/poi_texts';
import { copy } from '../../poi/widgets/poi_links';
import styles from './location_card.module.css';
import { navigateTo } from './map_chooser';

/** The name and the address of a place, and the buttons that start a navigation. */
export function LocationCard({ place }: { place: CommonLocationArgs }) {
  const entry = useEntry();
  const [coverImage, enName, address, phone] = [place.coverImage, place.enName, place.address, place.phone].map(text =>
    text?.trim(),
  );
  return (
    <AppTextScaleScope>
      <section className={styles.card} data-over-map="bar">
        {coverImage && <NetworkImageBox imageUrl={coverImage} height={120} />}
        <div className={styles.body}>
          <h2 className={styles.name}>{place.cnName}</h2>
          {enName && <p className={styles.enName}>{enName}</p>}
          {address && (
            <p className={styles.detail}>
              <MapPin size={15} />
              {address}
            </p>
          )}
          {phone && (
            <p className={styles.detail}>
              <Phone size={15} />
              {phone}
            </p>
          )}
          <Reminder />
          <ButtonRow className={styles.actions}>
            <Button look="outline" size="l" onClick={() => copy(coordinateText(place, ','))}>
              复制坐标
            </Button>
            <Button size="l" onClick={() => navigateTo(place, entry)}>
              去导航
            </Button>
          </ButtonRow>
        </div>
      </section>
    </AppTextScaleScope>
  );
}

const Reminder = () => (
  <div className={styles.reminder}>
    <CircleAlert size={16} />
    <div>
      <strong>导航提醒</strong>
      <p>Google 离线地图以及鸿蒙系统的Google地图 仅支持复制坐标导航！</p>
    </div>
  </div>
);
