import { useState } from 'react';
import { useJourneyTab } from '../../../../widgets/use_journey_tab';
import type { ItineraryDetailState } from '../../trip/data/itinerary_detail_notifier';
import { notePlace, placeIn } from '../../trip/data/trip_notes';

/** Tells which tab of a trip shows. A day that the user has chosen stays open when friends put others before it. */
export function useTripTab(state: ItineraryDetailState | undefined) {
  const trip = state?.detail;
  const { tab, isChosen, openTab, jump } = useJourneyTab(state?.travelModeEnabled ? trip?.dayList : undefined);
  const [seen, setSeen] = useState(trip);
  /** By how many days the open day has moved. So `tab - shift` stays the same until the user opens another one. */
  const [shift, setShift] = useState(0);
  if (trip && trip !== seen) {
    setSeen(trip);
    const now = seen && isChosen && placeIn(trip, notePlace(seen, { dayIndex: tab }));
    if (now && now.dayIndex !== tab) {
      openTab(now.dayIndex);
      setShift(shift + now.dayIndex - tab);
    }
  }
  return { tab, jump, openTab, visit: tab - shift };
}
