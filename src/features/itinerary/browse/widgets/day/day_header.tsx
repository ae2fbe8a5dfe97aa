import { CopyPlus, NotebookPen, SquarePen } from 'lucide-react';
import type { ReactNode } from 'react';
import { WeatherIcon } from '../../../../../widgets/weather_icon';
import { showDayAddToItinerary } from '../../../add/widgets/day_add_to_itinerary';
import { hasData, type TripDayItem, tempText } from '../../../trip/data/trip_models';
import { Photos } from '../../../trip/widgets/photos';
import { dayTitle, headerLine } from '../../data/day_header_texts';
import { askAgain, editDayRemark, editTrip } from '../trip_actions';
import { useTripPage } from '../trip_page';
import styles from './day_header.module.css';

interface Props {
  day: TripDayItem;
  dayIndex: number;
}

/** The day in short, the traveller's note about it, and what can be done with the day. */
export function DayHeader({ day, dayIndex }: Props) {
  const page = useTripPage();
  const memo = day.dayTips?.trim();
  const copyDay = () =>
    page.state.useOfflineCache ? askAgain(page.trip.tripUid) : showDayAddToItinerary(day, page.trip.tripUid);
  return (
    <section className={styles.card}>
      <p className={styles.line}>
        <strong>D{dayIndex + 1}</strong>
        <DayFacts day={day} dayIndex={dayIndex} />
      </p>
      <h2 className={styles.title}>{dayTitle(day)}</h2>
      {memo && <p className={styles.memo}>{memo}</p>}
      {day.clientImageList.length > 0 && <Photos images={day.clientImageList} className={styles.photos} />}
      <div className={styles.actions}>
        <Action icon={<NotebookPen size={18} />} label="修改备忘录" onTap={() => editDayRemark(page, dayIndex)} />
        <Action icon={<SquarePen size={18} />} label="编辑此路书" onTap={() => editTrip(page)} />
        <Action icon={<CopyPlus size={18} />} label="复制到我的路书" onTap={copyDay} />
      </div>
    </section>
  );
}

/** Date, distance and weather. */
function DayFacts({ day, dayIndex }: Props) {
  const weather = useTripPage().state.weatherList[dayIndex];
  const line = headerLine(day);
  const temperature = weather && tempText(weather);
  const icon = weather?.iconDay?.trim();
  return (
    <span className={styles.facts}>
      {line}
      {weather && hasData(weather) && (temperature || icon) && (
        <span className={styles.weather}>
          {line && ' | '}
          {temperature}
          {icon && <WeatherIcon code={icon} size={17} />}
        </span>
      )}
    </span>
  );
}

const Action = ({ icon, label, onTap }: { icon: ReactNode; label: string; onTap: () => void }) => (
  <button type="button" className={styles.action} onClick={onTap}>
    {icon}
    {label}
  </button>
);
