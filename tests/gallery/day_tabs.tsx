/*
 * Tries the editor's day tabs and its sortable stops together, without the editor around them. The
 * trip and the chosen day are the only state: each gesture passes the trip to a function that
 * returns the changed one, and the lists are drawn from that. Changes to the days must also move
 * the selection, since it is a mere index.
 */
import { useState } from 'react';
import { addDayAfter, moveDay } from '../../src/features/itinerary/edit/data/day_changes';
import { sheetPlaces } from '../../src/features/itinerary/edit/data/sheet_places';
import { moveStops, pendingDay, type StopPlace } from '../../src/features/itinerary/edit/data/stop_changes';
import { DayTabs } from '../../src/features/itinerary/edit/widgets/day_tabs';
import { emptyTrip, type TripDetail } from '../../src/features/itinerary/trip/data/trip_models';
import { appWidth } from '../../src/utils/rpx';
import { MapSheet } from '../../src/widgets/map_sheet';
import { Sortable } from '../../src/widgets/sortable/sortable';
import { days } from './trip_days';

/**
 * The tabs as they lie in the editor's sheet. Below them the stops of the chosen day and those that are not planned yet
 * are one list, whose stops can also be dropped on the tabs.
 */
export default function DayTabsInSheet() {
  const [trip, setTrip] = useState<TripDetail>({ ...emptyTrip, dayList: days });
  const [selected, setSelected] = useState(0);
  const planned = trip.dayList[selected]?.dayPoiList ?? [];
  // The sortable list counts its children in one row, and the heading between the two groups takes
  // a position too. With three planned stops, 0 to 2 are those stops, 3 is the heading and means
  // the end of the day, and 4 is the first pending stop: 4 - 3 - 1 = 0. Another child in the list
  // would shift this sum.
  const placeOf = (position: number): StopPlace =>
    position <= planned.length
      ? { dayIndex: selected, poiIndex: position }
      : { dayIndex: pendingDay, poiIndex: position - planned.length - 1 };
  return (
    <div style={{ position: 'relative', height: '100%', background: 'linear-gradient(#bfe0ff, #e8f4e0)' }}>
      <MapSheet
        places={body => sheetPlaces(body, { width: appWidth(), height: innerHeight, insetTop: 0 })}
        style={{ scrollPaddingTop: '2.28rem' }}
      >
        <h2 style={{ padding: '28px 12px 0', background: '#fff', fontWeight: 600 }}>冰岛环岛自驾10日</h2>
        <div style={{ position: 'sticky', top: 0, zIndex: 1 }}>
          <DayTabs
            days={trip.dayList}
            selected={selected}
            onSelect={setSelected}
            onMove={(from, to) => {
              setTrip(moveDay(trip, from, to));
              // The selection follows the day that was moved; the old index would now point at a
              // different day.
              setSelected(to);
            }}
            onAdd={() => {
              setTrip(addDayAfter(trip, selected));
              // The new day comes right after the chosen one, so it is found one further on.
              setSelected(selected + 1);
            }}
          />
        </div>
        <Sortable
          targets="[data-day]"
          onMove={(from, to) => setTrip(moveStops(trip, [placeOf(from)], placeOf(to)))}
          onMoveTo={(tab, from) => {
            const dayIndex = Number(tab.dataset['day']);
            // A tab names a day but no place in it; Infinity lies behind every stop, however many
            // that day has.
            setTrip(moveStops(trip, [placeOf(from)], { dayIndex, poiIndex: Infinity }));
          }}
        >
          {planned.map(stop => (
            <Stop key={stop.cnName} name={stop.cnName} />
          ))}
          <h3 key="pending" style={{ padding: '12px 12px 0', fontWeight: 600 }}>
            待规划
          </h3>
          {trip.planPoiList.map(stop => (
            <Stop key={stop.cnName} name={stop.cnName} />
          ))}
        </Sortable>
      </MapSheet>
    </div>
  );
}

const Stop = ({ name }: { name: string | undefined }) => (
  <div style={{ padding: '12px 12px 0' }}>
    <p data-grip className="stop" style={{ padding: '24px 16px', borderRadius: 16, background: '#fff' }}>
      {name}
    </p>
  </div>
);
