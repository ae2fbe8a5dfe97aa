import type { RefObject } from 'react';
import { useTripPage } from './trip_page';

interface Props {
  dayIndex: number;
  /** Changes when the day shall scroll to the stop of the present time. */
  jump: number;
  scroller: RefObject<HTMLElement | null>;
}

/** A day with its map and its stops. */
export function DayTab({ dayIndex }: Props) {
  const { trip } = useTripPage();
  return trip.dayList[dayIndex]?.dayPoiList.map(stop => <p key={stop.cnName}>{stop.cnName}</p>);
}
