import { icelandTrips } from '../../sandbox/world/iceland/trips';
import { TripDayItem } from '../../src/features/itinerary/trip/data/trip_models';

/** The days of a trip around Iceland. */
export const days = (icelandTrips[0]?.days ?? []).map((day, i) => ({
  ...TripDayItem.fromJson({
    dayDate: `2027-06-${String(i + 4).padStart(2, '0')}`,
    cnName: day.cnName,
    dayDistance: 48 + ((i * 67) % 190),
    dayDuration: 55 + ((i * 35) % 210),
    dayPoiList: day.stops.split(/ \S*> /).map(stop => ({ cnName: stop.replace(/@.*/, '') })),
  }),
  editId: i,
}));
