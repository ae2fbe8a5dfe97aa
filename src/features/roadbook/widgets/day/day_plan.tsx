/*
 * Lists the day's places as buttons with kind, times and names. Each button carries the anchor of
 * its place and hands it to the reader's scrollToAnchor, which moves the open tab to the element
 * marked with the same anchor.
 */
import { isOnEarth } from '../../../../utils/map_point';
import { SectionCard } from '../../../../widgets/section_card';
import { kindLabel, plannedTimes } from '../../data/day_places';
import type { RoadbookDayInfo, RoadbookDayPoi } from '../../data/roadbook_models';
import { poiAnchor, useReader } from '../reader/reader';
import styles from './day_plan.module.css';
import { PlaceKindIcon } from './place_kind_icon';
import { TwoNames } from './two_names';

/** A day's places with their times. A tap scrolls to the place's card below. */
export function DayPlan({ day }: { day: RoadbookDayInfo }) {
  const { scrollToAnchor } = useReader();
  // Anchors are built before filtering because poiAnchor counts all places of the day. If the
  // second of three is dropped below, the third keeps its index 2.
  const rows = day.dayPoiList.map((place, i) => ({ place, anchor: poiAnchor(place, i) }));
  // A place stays if it has a poiUid or a position on earth.
  const known = rows.filter(({ place }) => place.poiUid || isOnEarth(place));
  if (!known.length) return null;
  return (
    <SectionCard title="今日游玩">
      <ol className={styles.rows}>
        {known.map(({ place, anchor }) => (
          <li key={anchor}>
            <button type="button" className={styles.row} onClick={() => scrollToAnchor(anchor)}>
              <PlannedPlace place={place} />
            </button>
          </li>
        ))}
      </ol>
    </SectionCard>
  );
}

const PlannedPlace = ({ place }: { place: RoadbookDayPoi }) => (
  <>
    <span className={styles.kind} data-text-scale="fixed">
      <PlaceKindIcon type={place.type} size={14} />
      {kindLabel(place)}
    </span>
    <span className={styles.times}>
      {plannedTimes(place).map((time, i) => (
        <span key={i}>{time}</span>
      ))}
    </span>
    <TwoNames cnName={place.cnName} enName={place.enName} />
  </>
);
