import { Plus } from 'lucide-react';
import { useDeferredValue, useState } from 'react';
import { Button } from '../../../../widgets/button';
import { Sortable } from '../../../../widgets/sortable/sortable';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { ItineraryEditPromptStorage } from '../data/edit_drafts';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { type StopPlace, stopsOf, unplannedDay } from '../data/stop_changes';
import { DayCard } from './day_card';
import styles from './day_content.module.css';
import { pickStops } from './edit_links';
import { StopItem } from './stop_item';
import { moveToDay } from './stop_moves';
import { useTripEditor } from './trip_editor';

const heading = (
  <h2 key="unplanned" className={styles.heading}>
    待规划
  </h2>
);

/**
 * The stops of the open day, and below them the unplanned ones. Both are in one list, so that the user can drag a stop
 * from one part to the other, or onto the tab of another day. `openDay` finds a stop by its `data-stop`.
 */
export function DayContent() {
  const editor = useTripEditor();
  const { trip, day: dayIndex } = editor;
  const day = trip.dayList[dayIndex];
  const stops = stopsOf(trip, dayIndex) ?? [];
  const unplanned = day ? trip.planPoiList : [];
  const isWhole = useDeferredValue(true, false); // the first screen is drawn first
  const canSort = stops.length + unplanned.length > 1;
  const [needsHint, endHint] = useDragHint();

  /** A stop that is dropped on the heading between the two parts goes to the end of the day. */
  const placeAt = (position: number): StopPlace =>
    position <= stops.length
      ? { dayIndex, poiIndex: position }
      : { dayIndex: unplannedDay, poiIndex: position - stops.length - 1 };
  // Because all are in one array, React keeps a stop that changes its part, and moves it smoothly.
  const items = [
    ...stops.map((stop, i) => (
      <StopItem
        key={stop.editId}
        stop={stop}
        place={placeAt(i)}
        day={day}
        canMove={canSort}
        needsHint={needsHint && day !== undefined && i === 0}
      />
    )),
    day && heading,
    ...unplanned.map((stop, i) => (
      <StopItem key={stop.editId} stop={stop} place={placeAt(stops.length + 1 + i)} canMove={canSort} />
    )),
  ];
  return (
    <AppTextScaleScope>
      {day ? <DayCard day={day} dayIndex={dayIndex} /> : heading}
      <Sortable
        className={styles.list}
        targets="[data-day]"
        onLift={() => {
          editor.clearSelection();
          endHint();
        }}
        onMove={(from, to) => itineraryEditProvider().movePois([placeAt(from)], placeAt(to))}
        onMoveTo={(tab, from) => moveToDay([placeAt(from)], Number(tab.dataset['day']))}
      >
        {isWhole ? items : items.slice(0, 2)}
      </Sortable>
      {isWhole && !trip.planPoiList.length && (
        <Button look="outline" className={styles.add} onClick={() => pickStops(editor, unplannedDay)}>
          <Plus size={16} />
          添加景点/美食/住宿
        </Button>
      )}
    </AppTextScaleScope>
  );
}

/** Whether to explain how stops are dragged, and a function that ends the explanation for good. */
function useDragHint(): [needsHint: boolean, end: () => void] {
  const [needsHint, setNeedsHint] = useState(() => !ItineraryEditPromptStorage.hasUsedPoiDragSort());
  const end = () => {
    if (needsHint) ItineraryEditPromptStorage.markPoiDragSortUsed();
    setNeedsHint(false);
  };
  return [needsHint, end];
}
