import { Avatar } from './avatar';
import { NetworkImageBox } from './cached_image';
import { CardRow } from './card_row';
import { wholeNames } from './line_breaks';
import { Tag, Tags } from './tag';
import styles from './trip_card.module.css';

interface OfferedTrip {
  name: string;
  coverImage?: string;
  /** Words separated by commas. */
  label?: string;
  dayNumber: number;
  /** Kilometres driven per day. */
  avgMileage: number;
  /** Names separated by commas. */
  place?: string;
  recommendInfo?: { peopleCount: number; avatar?: string; content?: string };
}

interface Props {
  trip: OfferedTrip;
  /** Shows one line of what others say about the trip. */
  isBrief?: boolean;
  /** Stands before it. Two lines show then. */
  adviceTitle?: string;
  onTap: () => void;
}

/** A trip in a list of those that others made. */
export function TripCard({ trip, isBrief = false, adviceTitle, onTap }: Props) {
  const { name, coverImage = '', label, dayNumber, avgMileage, place = '', recommendInfo } = trip;
  const { peopleCount = 0, avatar, content } = recommendInfo ?? {};
  const [firstPlace] = place.split(',');
  return (
    <button type="button" className={styles.card} onClick={onTap}>
      <CardRow
        className={styles.top}
        picture={
          <NetworkImageBox imageUrl={coverImage} className={styles.cover}>
            {peopleCount > 0 && <span className={styles.people}>{peopleCount}人走过</span>}
            {firstPlace && (
              <span className={styles.place} data-lines="1">
                {firstPlace}
              </span>
            )}
          </NetworkImageBox>
        }
      >
        <h3 className={styles.name} data-lines="2">
          {name}
        </h3>
        <Tags>
          <Tag>{dayNumber}天</Tag>
          {avgMileage > 0 && <Tag>日均驾驶：{avgMileage}公里</Tag>}
        </Tags>
        {label && (
          <p className={styles.label} data-lines="2">
            {wholeNames(label.replaceAll(',', ' | '))}
          </p>
        )}
      </CardRow>
      {content && (
        <div className={styles.footer}>
          <div className={styles.advice}>
            {avatar && <Avatar url={avatar} className={styles.avatar} />}
            <span data-lines={isBrief ? '1' : adviceTitle && '2'}>
              {adviceTitle && <b>{adviceTitle}</b>}
              {content}
            </span>
          </div>
        </div>
      )}
    </button>
  );
}
