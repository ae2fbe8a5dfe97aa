import { MapPin } from 'lucide-react';
import type { Ref } from 'react';
import { settings } from '../../../config/settings';
import { Button } from '../../../widgets/button';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { showPictures } from '../../../widgets/show_pictures';
import type { DestinationPoiParking } from '../data/poi_models';
import { coordinateText } from '../data/poi_texts';
import { copy, openOnMap } from './poi_links';
import styles from './poi_parking.module.css';
import { PoiSection } from './poi_section';

/** Shown for a place without a picture. */
const illustration = () => `${settings.storageHost}/zdv/static/poi_img_parking.png`;

interface Props {
  places: readonly DestinationPoiParking[];
  ref: Ref<HTMLElement>;
}

/** Where to leave the car. */
export const PoiParking = ({ places, ref }: Props) => (
  <PoiSection title="停车位置" ref={ref}>
    <ul>
      {places.map((place, i) => (
        <ParkingPlace key={i} place={place} />
      ))}
    </ul>
  </PoiSection>
);

function ParkingPlace({ place }: { place: DestinationPoiParking }) {
  const { name, remark, lat, lng, imageList } = place;
  const coordinate = coordinateText(place, ',');
  const [coverImage] = imageList;
  const picture = <NetworkImageBox imageUrl={coverImage ?? illustration()} height="100%" />;
  return (
    <li className={styles.place}>
      <div className={styles.words}>
        <h3>{name}</h3>
        {remark && <p>{remark}</p>}
        <div className={styles.actions}>
          {coordinate && (
            <Button look="secondary" size="s" onClick={() => copy(coordinate)}>
              复制经纬度
            </Button>
          )}
          <Button
            size="s"
            onClick={() => openOnMap({ cnName: name || '停车位置', lat, lng, address: remark, coverImage })}
          >
            <MapPin size={13} />
            去这停车
          </Button>
        </div>
      </div>
      {coverImage ? (
        <button type="button" className={styles.frame} onClick={() => showPictures(imageList)}>
          {picture}
          <span>查看指引</span>
        </button>
      ) : (
        <div className={styles.frame}>{picture}</div>
      )}
    </li>
  );
}
