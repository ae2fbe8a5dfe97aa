import { AppCachedNetworkImage, NetworkImageBox } from '../../../widgets/cached_image';
import { Tag, Tags } from '../../../widgets/tag';
import type { HotTrip } from '../data/home_models';
import styles from './hot_trip_card.module.css';

export function HotTripCard({ trip, onTap }: { trip: HotTrip; onTap: () => void }) {
  const { name, coverImage = '', label, dayNumber, avgMileage, place = '', recommendInfo } = trip;
  const { peopleCount = 0, avatar, content } = recommendInfo ?? {};
  const [firstPlace] = place.split(',');
  return (
    <button type="button" className={styles.card} onClick={onTap}>
      <div className={styles.top}>
        <div className={styles.cover} data-text-scale="fixed">
          <NetworkImageBox imageUrl={coverImage} width="100%" height="100%" />
          {peopleCount > 0 && <span className={styles.people}>{peopleCount}人走过</span>}
          {firstPlace && <span className={styles.place}>{firstPlace}</span>}
        </div>
        <div className={styles.words}>
          <h3 className={styles.name}>{name}</h3>
          <Tags>
            <Tag>{dayNumber}天</Tag>
            {avgMileage > 0 && <Tag>日均驾驶：{avgMileage}公里</Tag>}
          </Tags>
          {label && <p className={styles.label}>{label}</p>}
        </div>
      </div>
      {content && (
        <div className={styles.footer}>
          <div className={styles.advice}>
            {avatar && <AppCachedNetworkImage imageUrl={avatar} className={styles.avatar} />}
            <span>{content}</span>
          </div>
        </div>
      )}
    </button>
  );
}
