import { useEffect, useEffectEvent } from 'react';
import { SectionCard } from '../../../../widgets/section_card';
import { BelowFirstScreen } from '../../../../widgets/tab_scroller';
import { presentPlace } from '../../data/reader_days';
import { roadbookDetailProvider } from '../../data/roadbook_detail';
import type { RoadbookDayPoi } from '../../data/roadbook_models';
import { poiAnchor, useReader } from '../reader/reader';
import { RouteMap } from '../route_map';
import { DayHeader } from './day_header';
import { DayPlan } from './day_plan';
import styles from './day_tab.module.css';
import { DayTimes } from './day_times';
import { DayWeather } from './day_weather';
import { PlaceExplains } from './place_explains';
import { PlaceList } from './place_list';

interface Props {
  dayIndex: number;
  /** Each new number scrolls once to the place where the traveller should be now. 0 does not scroll. */
  jump: number;
}

/** A day of the roadbook: first a summary, then place by place. Sections without content are left out. */
export function DayTab({ dayIndex, jump }: Props) {
  const { days, state } = useReader();
  const day = days[dayIndex];
  useJump(jump, day?.dayPoiList ?? []);
  // The roadbook holds the weather as it was when the designer saved it, so it is updated after each load.
  const isLoaded = state.status !== 'loading';
  useEffect(() => {
    if (isLoaded) roadbookDetailProvider().refreshDayWeather(dayIndex);
  }, [isLoaded, dayIndex]);
  if (!day) return null;
  return (
    <>
      <DayHeader day={day} dayIndex={dayIndex} />
      <DayWeather day={day} />
      <div className={styles.sections}>
        <DayTimes day={day} />
        <BelowFirstScreen>
          <DayPlan day={day} />
          {state.map.value?.dayPoints[dayIndex]?.length ? (
            <SectionCard title="路线概览">
              <RouteMap index={dayIndex} />
            </SectionCard>
          ) : null}
          {day.explainList.length > 0 && (
            <SectionCard title="今日讲解">
              <PlaceExplains explains={day.explainList} />
            </SectionCard>
          )}
          <PlaceList day={day} />
        </BelowFirstScreen>
      </div>
    </>
  );
}

function useJump(jump: number, places: readonly RoadbookDayPoi[]) {
  const { scrollToAnchor } = useReader();
  const showPresentPlace = useEffectEvent(() => {
    const now = new Date();
    const index = presentPlace(places, now.getHours() * 60 + now.getMinutes()) ?? -1;
    const place = places[index];
    if (place) scrollToAnchor(poiAnchor(place, index));
  });
  useEffect(() => {
    if (jump) showPresentPlace();
  }, [jump]);
}
