import { useState } from 'react';
import { overview } from '../../../../widgets/journey_tabs';
import { useJourneyTab } from '../../../../widgets/use_journey_tab';
import type { TripDetail } from '../../trip/data/trip_models';
import { notePlace, placeIn } from '../../trip/data/trip_notes';

/** Tells which tab of a trip shows. A day that the user has chosen stays open when friends put others before it. */
export function useTripTab(trip: TripDetail | undefined, isTravelling: boolean) {
  const { tab, isChosen, openTab, jump } = useJourneyTab(isTravelling ? trip?.dayList : undefined);
  const [seen, setSeen] = useState(trip);
  /** By how many days the open day has moved. */
  const [shift, setShift] = useState(0);
  if (trip && trip !== seen) {
    setSeen(trip);
    const now = seen && isChosen && placeIn(trip, notePlace(seen, { dayIndex: tab }));
    if (now && now.dayIndex !== tab) {
      openTab(now.dayIndex);
      setShift(shift + now.dayIndex - tab);
    }
  }
  /** Names the tab. An open day keeps its name when it gets another number. */
  const name = tab === overview ? 'overview' : `day ${tab - shift}`;
  return { tab, jump, openTab, name };
}
