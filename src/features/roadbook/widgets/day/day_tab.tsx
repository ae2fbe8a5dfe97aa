import { SectionCard } from '../../../../widgets/section_card';
import { BelowFirstScreen } from '../../../../widgets/tab_scroller';
import { useReader } from '../reader/reader';
import { RouteMap } from '../route_map';
import { DayHeader } from './day_header';
import { DayPlan } from './day_plan';
import styles from './day_tab.module.css';
import { DayTimes } from './day_times';
import { DayWeather } from './day_weather';
import { PlaceExplains } from './place_explains';
import { PlaceList } from './place_list';

/** A day of the roadbook: in short, and then place by place. What it has nothing of takes no room. */
export function DayTab({ dayIndex }: { dayIndex: number }) {
  const { days, state } = useReader();
  const day = days[dayIndex];
  if (!day) return null;
  return (
    <>
      <DayHeader day={day} dayIndex={dayIndex} />
      <DayWeather day={day} />
      <div className={styles.sections}>
        <DayTimes day={day} />
        <BelowFirstScreen>
          <DayPlan day={day} />
          {state.mapData?.dayPoints[dayIndex]?.length ? (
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
