/*
 * Puts a stop's card between the time planned for it and the way to the next stop. Both rows
 * depend on the day: an unplanned stop comes without one and shows the card alone. The rows
 * display values from the trip and open pickers or sheets with the stop's place, so that edits go
 * through the trip editor instead of local state.
 */
import { ChevronRight, Pencil } from 'lucide-react';
import type { ComponentProps } from 'react';
import { longDuration, shortDistance } from '../../../../utils/way_texts';
import { Button } from '../../../../widgets/button';
import { plannedTimes } from '../../browse/data/timeline_texts';
import { openAlongTheWay } from '../../browse/widgets/trip_links';
import type { TripDayItem, TripPoiItem } from '../../trip/data/trip_models';
import { TravelModeIcon } from '../../trip/widgets/travel_mode_icon';
import type { StopPlace } from '../data/stop_changes';
import { editWay } from './day_sheets';
import { StopCard } from './stop_card';
import styles from './stop_item.module.css';
import { pickStartTime, pickStay } from './time_pickers';
import { useTripEditor } from './trip_editor';

interface Props extends ComponentProps<typeof StopCard> {
  /** Missing for an unplanned stop. */
  day?: TripDayItem | undefined;
}

/** A stop with the time that is planned for it and the way to the next one. */
export function StopItem({ day, ...card }: Props) {
  // Taking day out of the props leaves exactly what StopCard accepts, so the rest can be spread
  // onto it.
  const { stop, place } = card;
  // Undefined for the last stop, which therefore has no way on: with three stops, poiIndex 2 looks
  // up index 3. Without a day it is undefined as well.
  const next = day?.dayPoiList[place.poiIndex + 1];
  return (
    <article className={styles.stop} data-stop={stop.editId}>
      {day && <TimeRow day={day} place={place} />}
      <StopCard {...card} />
      {next && <WayOn stop={stop} next={next} place={place} />}
    </article>
  );
}

/**
 * An empty text for a missing or zero duration would leave the button without words, so zero
 * minutes are shown.
 */
const minutesText = (minutes: number | undefined) => longDuration(minutes) || '0分钟';

/**
 * The start time belongs to the day and not to a stop, so the button for it appears just at the
 * first stop and passes the day index alone. The length of the stay belongs to each stop.
 */
function TimeRow({ day, place }: { day: TripDayItem; place: StopPlace }) {
  const editor = useTripEditor();
  const { dayIndex, poiIndex } = place;
  return (
    <div className={styles.time} data-text-scale="fixed">
      <strong>{plannedTimes(day, poiIndex) || '--:--'}</strong>
      {poiIndex === 0 && (
        <button type="button" className={styles.start} onClick={() => pickStartTime(editor, dayIndex)}>
          修改出发时间
        </button>
      )}
      <Button look="outline" size="s" className={styles.stay} onClick={() => pickStay(editor, place)}>
        {minutesText(day.dayPoiList[poiIndex]?.useTime)}
        <Pencil size={12} />
      </Button>
    </div>
  );
}

/**
 * Mode, duration and distance of a way are stored on the stop where it begins. Editing therefore
 * needs only this stop's place, while the search along the way needs both ends.
 */
function WayOn({ stop, next, place }: { stop: TripPoiItem; next: TripPoiItem; place: StopPlace }) {
  const editor = useTripEditor();
  return (
    <div className={styles.way}>
      <button type="button" className={styles.leg} onClick={() => editWay(editor, place)}>
        <TravelModeIcon mode={stop.travelMode} size={17} />
        <span>
          {minutesText(stop.duration)}({shortDistance(stop.distance) || '0km'})
        </span>
        <Pencil size={13} />
      </button>
      <button type="button" className={styles.around} onClick={() => openAlongTheWay(editor.trip, stop, next)}>
        沿途设施
        <ChevronRight size={15} />
      </button>
    </div>
  );
}
