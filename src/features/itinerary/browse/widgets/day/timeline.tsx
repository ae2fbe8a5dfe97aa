import { Clock, type LucideIcon, Sunrise, Sunset } from 'lucide-react';
import type { Ref } from 'react';
import { longDuration } from '../../../../../utils/way_texts';
import { BelowFirstScreen } from '../../../../../widgets/tab_scroller';
import { AppTextScaleScope } from '../../../../../widgets/text_scale_scope';
import type { TripDayItem, TripPoiItem } from '../../../trip/data/trip_models';
import type { SunPlan } from '../../data/sun_plan';
import { plannedTimes } from '../../data/timeline_texts';
import { CityHeader } from './city_header';
import { showSunNotice } from './notices';
import { StopCard } from './stop_card';
import styles from './timeline.module.css';
import { TravelLeg } from './travel_leg';

interface Props {
  day: TripDayItem;
  dayIndex: number;
  sun: SunPlan;
  ref: Ref<HTMLOListElement>;
}

/** The day's stops by the clock, with the ways between them. */
export function Timeline({ ref, ...day }: Props) {
  const stops = day.day.dayPoiList.map((_, i) => <Stop key={i} {...day} index={i} />);
  return (
    <ol ref={ref} className={styles.list}>
      {stops.slice(0, 1)}
      <BelowFirstScreen>{stops.slice(1)}</BelowFirstScreen>
    </ol>
  );
}

function Stop({ day, dayIndex, sun, index }: Omit<Props, 'ref'> & { index: number }) {
  const stop = day.dayPoiList[index] as TripPoiItem;
  return (
    <li className={styles.stop}>
      {stop.differentCity && <CityHeader stop={stop} place={`${dayIndex}:${index}`} />}
      <TimeRow
        times={plannedTimes(day, index)}
        stay={longDuration(stop.useTime)}
        sunrise={index === 0 ? sun.sunrise : undefined}
        sunset={index === sun.sunsetStop ? sun.sunset : undefined}
      />
      <div className={styles.content}>
        <StopCard stop={stop} dayIndex={dayIndex} poiIndex={index} />
        <WayOn stop={stop} next={day.dayPoiList[index + 1]} />
      </div>
    </li>
  );
}

const WayOn = ({ stop, next }: { stop: TripPoiItem; next: TripPoiItem | undefined }) =>
  next && (stop.duration ?? 0) > 0 && (stop.distance ?? 0) > 0 && <TravelLeg stop={stop} next={next} />;

interface TimeRowProps {
  times: string;
  stay: string;
  sunrise: string | undefined;
  sunset: string | undefined;
}

const TimeRow = ({ times, stay, sunrise, sunset }: TimeRowProps) => (
  <AppTextScaleScope textScale={1}>
    <div className={styles.row} data-full={Boolean(sunrise && sunset)}>
      <i className={styles.dot} />
      <strong className={styles.times}>{times}</strong>
      {sunrise && <SunMark className={styles.sunrise} icon={Sunrise} time={sunrise} name="日出" />}
      {sunset && <SunMark className={styles.sunset} icon={Sunset} time={sunset} name="日落" />}
      {stay && (
        <span className={styles.stay}>
          <Clock size={13} />
          {stay}
        </span>
      )}
    </div>
  </AppTextScaleScope>
);

interface SunMarkProps {
  className?: string;
  icon: LucideIcon;
  time: string;
  name: string;
}

const SunMark = ({ className, icon: Icon, time, name }: SunMarkProps) => (
  <button type="button" className={`${styles.sun} ${className}`} aria-label={`${time} ${name}`} onClick={showSunNotice}>
    <Icon size={15} />
    {time}
    <span>{name}</span>
  </button>
);
