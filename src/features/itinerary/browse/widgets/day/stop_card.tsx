import { Navigation, SquareParking, Star } from 'lucide-react';
import { isOnEarth } from '../../../../../utils/map_point';
import { twoDigits } from '../../../../../utils/two_digits';
import { Button } from '../../../../../widgets/button';
import { CardRow, PictureLabel } from '../../../../../widgets/card_row';
import { ArticleRows, PlaceTips } from '../../../../../widgets/place_extras';
import { kindOf } from '../../../trip/data/stop_kinds';

import { displaySketch, type TripPoiItem } from '../../../trip/data/trip_models';
import { StopPicture } from '../../../trip/widgets/stop_picture';
import { openOnMap, openParking, openPlace } from '../trip_links';
import { useTripPage } from '../trip_page';
import styles from './stop_card.module.css';
import { StopExplains } from './stop_explains';
import { StopRemark } from './stop_remark';

interface Props {
  stop: TripPoiItem;
  dayIndex: number;
  poiIndex: number;
}

/** A stop with everything that belongs to it. A tap beside the buttons opens the place. */
export function StopCard({ stop, dayIndex, poiIndex }: Props) {
  const { trip } = useTripPage();
  const { hotelStar = 0 } = stop;
  const sketch = displaySketch(stop);
  return (
    <article className={styles.card}>
      <button type="button" className={styles.open} aria-label={stop.cnName} onClick={() => openPlace(trip, stop)} />
      <CardRow picture={<Cover stop={stop} number={poiIndex + 1} />}>
        <h3 className={styles.name} data-lines="2">
          {stop.cnName}
          {hotelStar > 0 && (
            <span className={styles.stars}>
              {hotelStar}
              <Star size={11} fill="currentColor" />
            </span>
          )}
        </h3>
        {sketch && (
          <p className={styles.sketch} data-lines="1">
            {sketch}
          </p>
        )}
        {isOnEarth(stop) && (
          <div className={styles.go}>
            <Button size="s" onClick={() => openOnMap(stop)}>
              <Navigation size={13} />
              去这里
            </Button>
            {stop.hasParking && (
              <Button size="s" look="secondary" onClick={() => openParking(trip, stop)}>
                <SquareParking size={14} />
                去停车场
              </Button>
            )}
          </div>
        )}
      </CardRow>
      <StopRemark stop={stop} dayIndex={dayIndex} poiIndex={poiIndex} />
      <PlaceTips tips={stop.tipList} />
      <ArticleRows articles={stop.articleList.slice(0, 3)} />
      <StopExplains stop={stop} />
    </article>
  );
}

function Cover({ stop, number }: { stop: TripPoiItem; number: number }) {
  const kind = kindOf(stop);
  return (
    <StopPicture stop={stop} className={styles.cover}>
      <PictureLabel className={styles.tag}>
        <b>{twoDigits(number)}</b>
        {kind && <span>{kind}</span>}
      </PictureLabel>
    </StopPicture>
  );
}
