import { useTripPage } from './trip_page';

/** The whole trip at a glance. */
export function OverviewTab() {
  const { trip, openTab } = useTripPage();
  return trip.dayList.map((day, i) => (
    <button key={day.dayDate || i} type="button" onClick={() => openTab(i)}>
      {day.cnName}
    </button>
  ));
}
