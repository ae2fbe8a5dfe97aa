/*
 * Lists the departures of a tour with dates, labels, state and price. There is no booking here:
 * joining a group opens the advisor chat with the tour's name. TourDates decides whether a
 * departure can be joined and tells the card only by passing or leaving out onTap.
 */
import { useState } from 'react';
import { priceText } from '../../../utils/price_text';
import { Button } from '../../../widgets/button';
import { SectionTitle } from '../../../widgets/section_title';
import { Tag } from '../../../widgets/tag';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';
import { isFull, type PackageTourDateItem, type PackageTourDetail } from '../data/package_tour_models';
import { consultIntention, filled } from '../data/tour_texts';
import styles from './tour_dates.module.css';

/** The number of groups that are shown at first. */
const few = 3;

/** When the next groups start. */
export function TourDates({ tour: { name, dateList } }: { tour: PackageTourDetail }) {
  const [isExpanded, setExpanded] = useState(false);
  const consult = () => askAdvisor(consultIntention(name));
  // Without departures the whole box becomes a button to the same chat, so the user can still ask.
  if (!dateList.length)
    return (
      <>
        <SectionTitle>近期出发</SectionTitle>
        <button type="button" className={styles.none} onClick={consult}>
          <img src="/images/no_trips.svg" alt="" />
          <span>
            新团期规划中, <em>联系客服咨询</em>
          </span>
        </button>
      </>
    );
  // The heading counts all departures, even while only the first three are shown. With five, the
  // button reveals the other two; with exactly three there is no button.
  return (
    <>
      <SectionTitle>近期出发({dateList.length})</SectionTitle>
      <ul className={styles.dates}>
        {(isExpanded ? dateList : dateList.slice(0, few)).map((date, i) => (
          <TourDateCard key={i} date={date} onTap={isFull(date) ? undefined : consult} />
        ))}
      </ul>
      {dateList.length > few && (
        <button type="button" className={styles.more} onClick={() => setExpanded(!isExpanded)}>
          {isExpanded ? '收起' : '更多团期'}
        </button>
      )}
    </>
  );
}

interface CardProps {
  date: PackageTourDateItem;
  /** Missing for a group that nobody can join any more. */
  onTap?: () => void;
}

/**
 * A missing onTap greys and disables the button and marks the price as full. The dates read like
 * 06/07(周六-06/14). Labels may contain empty texts, as '小团,,余3席' does, so filled leaves two tags
 * here. A missing price is formatted as 0.
 */
const TourDateCard = ({ date, onTap }: CardProps) => (
  <li className={styles.date}>
    <div className={styles.facts}>
      <p className={styles.days}>
        <strong>
          {date.startDateText}({date.weekday}-{date.endDateText})
        </strong>
        {filled(date.labels).map((label, i) => (
          <Tag key={i} tone="red" isPill>
            {label}
          </Tag>
        ))}
      </p>
      {date.state && <p className={styles.state}>{date.state}</p>}
    </div>
    <span className={styles.price} data-is-full={!onTap}>
      ￥<strong>{priceText(date.price ?? 0)}</strong>
    </span>
    <Button look={onTap ? 'accent' : 'grey'} size="s" className={styles.join} disabled={!onTap} onClick={onTap}>
      报名
    </Button>
  </li>
);
