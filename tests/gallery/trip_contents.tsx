/*
 * Shows the contents list of a trip, holding both the trip and the selected index here. Moving a
 * day replaces the trip and selects that day at its new place.
 */
import { useState } from 'react';
import { moveDay } from '../../src/features/itinerary/edit/data/day_changes';
import { ContentsList } from '../../src/features/itinerary/edit/widgets/contents_list';
import { emptyTrip, type TripDetail } from '../../src/features/itinerary/trip/data/trip_models';
import { PageNav } from '../../src/widgets/page_nav';
import { days } from './trip_days';

export default function TripContents() {
  const [trip, setTrip] = useState<TripDetail>({ ...emptyTrip, dayList: days });
  const [selected, setSelected] = useState<number | undefined>(0);
  return (
    <>
      <PageNav title="路书目录" />
      <ContentsList
        days={trip.dayList}
        selected={selected}
        onSelect={setSelected}
        onMove={(from, to) => {
          setTrip(moveDay(trip, from, to));
          // The selection is a position, not a day. Without this it would stay on whichever day
          // ends up at the old index.
          setSelected(to);
        }}
      />
    </>
  );
}
