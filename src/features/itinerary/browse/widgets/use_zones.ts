import { useEffect, useState } from 'react';
import type { TripDetail } from '../../trip/data/trip_models';
import { loadZones, type ZoneAt } from '../data/place_offset';
import { needsZones } from '../data/sun_plan';

/** The time zones of a trip's places: known at once for China, a little later for other countries. */
export function useZones(trip: TripDetail): ZoneAt | undefined {
  const [zones, setZones] = useState<{ zoneAt: ZoneAt }>();
  const isNeeded = !zones && needsZones(trip);
  useEffect(() => {
    if (isNeeded) loadZones().then(zoneAt => setZones({ zoneAt }));
  }, [isNeeded]);
  return zones?.zoneAt;
}
