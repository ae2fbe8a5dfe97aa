/*
 * Shows the day's time range as a card title, three figures under it and the reminders last.
 * Without a time range only the reminders remain, outside the card.
 */
import { SectionCard } from '../../../../widgets/section_card';
import type { RoadbookDayInfo } from '../../data/roadbook_models';
import { TipsBox } from '../reader/tips_box';
import styles from './day_times.module.css';

/** How long the day takes, how far it goes, and tips for it. */
export function DayTimes({ day }: { day: RoadbookDayInfo }) {
  // The defaults replace only undefined; an empty string is shown as it is.
  const { timeRange, playTime, duration = '无', distance = '无', tipList } = day;
  const reminders = <TipsBox title="今日提醒" tips={tipList} />;
  if (!timeRange) return reminders;
  const figures = [
    ['游玩用时', playTime],
    ['交通用时', duration],
    ['总里程', distance],
  ];
  // A missing or '0min' playTime hides all three figures, transport and distance included.
  return (
    <SectionCard title={`行程耗时 ${timeRange}`}>
      <div className={styles.times}>
        {playTime && playTime !== '0min' && (
          <dl className={styles.figures}>
            {figures.map(([label, value]) => (
              <div key={label}>
                <dt>{label}</dt>
                <dd>{value}</dd>
              </div>
            ))}
          </dl>
        )}
        {reminders}
      </div>
    </SectionCard>
  );
}
