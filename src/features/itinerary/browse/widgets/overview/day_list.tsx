import { BookOpenText, ChevronRight } from 'lucide-react';
import { nav } from '../../../../../navigation/navigator';
import { toast } from '../../../../../utils/toast';
import { Button } from '../../../../../widgets/button';
import { SectionTitle } from '../../../../../widgets/section_title';
import { WeatherIcon } from '../../../../../widgets/weather_icon';
import { type TripDayItem, tempText } from '../../../trip/data/trip_models';
import { dayTitle, longWeekdayLabel } from '../../data/day_header_texts';
import { distanceLabel, durationLabel, monthDayCn, stopChain } from '../../data/overview_texts';
import { type SunPlan, sunPlan } from '../../data/sun_plan';
import { useTripPage } from '../trip_page';
import { useZones } from '../use_zones';
import styles from './day_list.module.css';

/** A card for each day, and the way to a printed book of the trip. */
export function DayList() {
  const { trip } = useTripPage();
  const { tripUid, dayList } = trip;
  const zoneAt = useZones(trip);
  if (!dayList.length) return null;
  const openPrintPage = () => {
    if (tripUid) nav.push('/trip/paper-order', { tripUid });
    else toast.text('行程不存在');
  };
  return (
    <section>
      <SectionTitle
        trailing={
          <Button look="secondary" size="s" onClick={openPrintPage}>
            <BookOpenText size={14} />
            打印路书
          </Button>
        }
      >
        每日行程
      </SectionTitle>
      <ol className={styles.days}>
        {dayList.map((day, i) => (
          <li key={i}>
            <DayCard day={day} dayIndex={i} sun={sunPlan(trip, day, zoneAt)} />
          </li>
        ))}
      </ol>
    </section>
  );
}

interface CardProps {
  day: TripDayItem;
  dayIndex: number;
  sun: SunPlan;
}

function DayCard({ day, dayIndex, sun }: CardProps) {
  const { state, openTab } = useTripPage();
  const weather = state.weatherList[dayIndex];
  const icon = weather?.iconDay?.trim();
  const { dayDate, dayWeek, dayDistance = 0, dayDuration = 0 } = day;
  const facts = [
    monthDayCn(dayDate),
    longWeekdayLabel(dayWeek),
    sun.sunrise && `日出 ${sun.sunrise}`,
    sun.sunset && `日落 ${sun.sunset}`,
  ];
  const stops = stopChain(day);
  return (
    <button type="button" className={styles.card} onClick={() => openTab(dayIndex)}>
      <span className={styles.head}>
        <span className={styles.number}>
          {String(dayIndex + 1).padStart(2, '0')}
          <small>DAY</small>
        </span>
        <span className={styles.words}>
          <strong>{dayTitle(day)}</strong>
          <span>{facts.filter(Boolean).join(' ')}</span>
        </span>
        {weather && icon && (
          <span className={styles.weather}>
            <WeatherIcon code={icon} size={24} />
            {tempText(weather)}
          </span>
        )}
      </span>
      {(dayDistance > 0 || dayDuration >= 1) && (
        <span className={styles.way}>
          交通时距：{distanceLabel(day.dayDistance)}｜{durationLabel(dayDuration)}
        </span>
      )}
      {stops && <span className={styles.stops}>{stops}</span>}
      <span className={styles.view}>
        查看
        <ChevronRight size={14} />
      </span>
    </button>
  );
}
