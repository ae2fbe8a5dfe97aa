import type { TripDayItem, TripDetail, TripPoiItem } from './trip_models';

/** Neighbouring stops in the same city form a group. The first stop of a group has the city's articles. */
export function withCityGroups(trip: TripDetail): TripDetail {
  const [unplanned] = trip.planPoiList.length ? groupDays([{ dayPoiList: trip.planPoiList }]) : [];
  return { ...trip, dayList: groupDays(trip.dayList), planPoiList: unplanned?.dayPoiList ?? [] };
}

function groupDays<D extends Pick<TripDayItem, 'dayPoiList'>>(days: readonly D[]): D[] {
  const told = new Set<string>();
  return days.map(day => ({
    ...day,
    dayPoiList: groupStops(day.dayPoiList).map(stop => ({
      ...stop,
      // Each article is shown only once, in the first group of its city.
      cityArticleList: stop.cityArticleList.filter(({ uid }) => !told.has(uid) && told.add(uid)),
    })),
  }));
}

function groupStops(stops: readonly TripPoiItem[]): TripPoiItem[] {
  let opener: TripPoiItem | undefined;
  return stops.map(stop => {
    if (!stop.cityUid || !stop.cityName) return { ...stop, differentCity: false, cityArticleList: [] };
    if (opener?.cityUid !== stop.cityUid) {
      opener = stop;
      return { ...stop, differentCity: true };
    }
    const { cityName, cityEnName, cityUid, cityArticleList } = opener;
    return { ...stop, differentCity: false, cityName, cityEnName, cityUid, cityArticleList };
  });
}
