import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { animateScroll, scrollTopOf } from '../../../../../utils/animated_scroll';
import { rpx } from '../../../../../utils/rpx';
import { presentStop } from '../../data/present_stop';
import { sunPlan } from '../../data/sun_plan';
import { useTripPage } from '../trip_page';
import { useZones } from '../use_zones';
import { DayHeader } from './day_header';
import styles from './day_tab.module.css';
import { Timeline } from './timeline';

interface Props {
  dayIndex: number;
  /** Each new number scrolls once to the stop where the traveller should be now. 0 does not scroll. */
  jump: number;
  scroller: RefObject<HTMLElement | null>;
}

/** A day below its map: what is planned, stop by stop. */
export function DayTab({ dayIndex, jump, scroller }: Props) {
  const { trip } = useTripPage();
  const day = trip.dayList[dayIndex];
  const zoneAt = useZones(trip);
  const stops = useRef<HTMLOListElement>(null);

  const showPresentStop = useEffectEvent(() => {
    const now = new Date();
    const index = day && presentStop(day, now.getHours() * 60 + now.getMinutes());
    const stop = index === undefined ? undefined : stops.current?.children[index];
    const area = scroller.current;
    if (!stop || !area) return;
    animateScroll(area, { top: () => scrollTopOf(stop, area) - rpx(24) }, { milliseconds: 220 });
  });
  useEffect(() => {
    if (jump) showPresentStop();
  }, [jump]);

  if (!day) return null;
  return (
    <div className={styles.day}>
      <DayHeader day={day} dayIndex={dayIndex} />
      <Timeline ref={stops} day={day} dayIndex={dayIndex} sun={sunPlan(trip, day, zoneAt)} />
    </div>
  );
}
