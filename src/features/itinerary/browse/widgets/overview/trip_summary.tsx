/*
 * Heads the overview with the trip's type and title, a few facts and three figures. The texts and
 * sums come from the helpers in overview_texts, so this code mostly decides what is left out. The
 * like button stands apart: it reads the trip itself and sends its change to the detail notifier,
 * not to a state of its own.
 */
import { CalendarDays, Eye, Heart, UserRound } from 'lucide-react';
import { ensureLoggedIn } from '../../../../auth/widgets/log_in_first';
import { itineraryDetailProvider } from '../../../trip/data/itinerary_detail_notifier';
import { tripKind } from '../../../trip/data/trip_kinds';
import { dateRange, dayCount, mileage, tripTypes } from '../../data/overview_texts';
import { useTripPage } from '../trip_page';
import styles from './trip_summary.module.css';

/** The trip's name, dates, author and length. */
export function TripSummary() {
  const { trip } = useTripPage();
  const { name, type, author, pv = 0, dayList } = trip;
  // An own trip shows its author, other kinds a fixed name. The view count below also needs a
  // maker, so an own trip without an author shows neither, however large pv is.
  const maker = type === tripKind.own ? author : '栖岚驿旅行';
  // Both figures come from the same days: the total distance and the distance per day.
  const { total, daily } = mileage(dayList);
  return (
    <section className={styles.summary}>
      <div className={styles.top}>
        <div className={styles.words}>
          <span className={styles.type}>{tripTypes[type] ?? '未知类型'}</span>
          <h2 className={styles.title}>{name || '请添加路书标题'}</h2>
        </div>
        <LikeButton />
      </div>
      <ul className={styles.facts}>
        {dayList.length > 0 && (
          <li className={styles.dates}>
            <CalendarDays size={14} />
            {dateRange(trip)}
          </li>
        )}
        {maker && (
          <li>
            <UserRound size={14} />
            {maker}·制作
          </li>
        )}
        {maker && pv > 0 && (
          <li>
            <Eye size={15} />
            {pv}
          </li>
        )}
      </ul>
      <dl className={styles.figures}>
        <Figure value={total} unit="公里" label="总里程" />
        <Figure value={daily} unit="公里" label="日均里程" />
        <Figure value={dayCount(trip)} unit="天" label="游玩天数" />
      </dl>
    </section>
  );
}

function LikeButton() {
  const { isLike, likeCount } = useTripPage().trip;
  const toggle = async () => {
    // The login comes first, and a user who declines it changes nothing. The heart is redrawn from
    // the trip's isLike, so the notifier has to publish the new value.
    if (await ensureLoggedIn()) itineraryDetailProvider().toggleLike();
  };
  // A count of 0 becomes '', which leaves the bare heart; 12 is shown as 12 and also read out in
  // the label.
  const count = likeCount > 0 ? `${likeCount}` : '';
  return (
    <button type="button" className={styles.like} aria-label={`喜欢 ${count}`} aria-pressed={isLike} onClick={toggle}>
      <Heart size={24} strokeWidth={1.7} fill={isLike ? 'currentColor' : 'none'} />
      {count}
    </button>
  );
}

/**
 * The label comes first in the markup, since a dt has to precede its dd.
 */
const Figure = ({ value, unit, label }: { value: number; unit: string; label: string }) => (
  <div className={styles.figure}>
    <dt>{label}</dt>
    <dd>
      {value}
      <small>{unit}</small>
    </dd>
  </div>
);
