/*
 * Lays out the sheet over the editor's map: the trip's panel, the day tabs and the content of the
 * selected day. The selected day comes from the trip editor, while changes to the list of days go
 * through the notifier. Tabs, swipes and added or moved days all end in openDay, so the selection
 * is kept in one place. Where the sheet rests and how far it is scrolled are written back to the
 * view.
 */
import type { RefObject } from 'react';
import { appWidth, insetTop } from '../../../../utils/rpx';
import { MapSheet } from '../../../../widgets/map_sheet';
import { SwipeBetween } from '../../../../widgets/swipe_between';
import { dayBeside, type EditView } from '../data/edit_view';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { sheetPlaces } from '../data/sheet_places';
import { unplannedDay } from '../data/stop_changes';
import { EditMapControls } from '../map/edit_map';
import { DayContent } from './day_content';
import { DayTabs } from './day_tabs';
import styles from './edit_sheet.module.css';
import { useTripEditor } from './trip_editor';
import { TripPanel } from './trip_panel';

interface Props {
  view: EditView;
  scroller: RefObject<HTMLDivElement | null>;
}

/** The trip's panel, its days, and the one that was chosen. */
export function EditSheet({ view, scroller }: Props) {
  const { trip, day, openDay } = useTripEditor();
  const notifier = itineraryEditProvider();
  const { dayList } = trip;
  const places = (body: number) => sheetPlaces(body, { width: appWidth(), height: innerHeight, insetTop: insetTop() });

  const addDay = () => {
    if (!dayList.length) notifier.addFirstDay();
    else notifier.addDayAfter(day === unplannedDay ? dayList.length - 1 : day);
    // With three days and index 1 selected, the new day goes after index 1 and index 2 is opened.
    // From the unplanned stops it goes after index 2 and opens as index 3, which relies on dayList
    // still being the list from before the addition.
    openDay(day === unplannedDay ? dayList.length : day + 1);
  };
  const turn = (step: 1 | -1) => {
    const next = dayBeside(trip, day, step);
    // A step that leads back to the same day is dropped, so a swipe past the end does not reopen
    // it.
    if (next !== day) openDay(next);
  };
  return (
    <MapSheet
      ref={scroller}
      className={styles.content}
      places={places}
      startsAt={view.startsAt}
      floating={<EditMapControls />}
      onRest={(top, height) => view.restAt({ top, height, isHigh: top < places(height).first - 1 })}
      onScroll={({ currentTarget }) => {
        view.scrollTop = currentTarget.scrollTop;
      }}
    >
      <TripPanel />
      <div className={styles.tabs}>
        <DayTabs
          days={dayList}
          selected={day}
          onSelect={openDay}
          onMove={(from, to) => {
            notifier.moveDay(from, to);
            // Follows the dragged day to its new index, even when another day was selected before.
            openDay(to);
          }}
          onAdd={addDay}
        />
      </div>
      <SwipeBetween className={styles.day} onNext={() => turn(1)} onPrevious={() => turn(-1)}>
        <DayContent key={dayList[day]?.editId ?? unplannedDay} />
      </SwipeBetween>
    </MapSheet>
  );
}
