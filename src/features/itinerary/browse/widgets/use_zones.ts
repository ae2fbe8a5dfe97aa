import { useEffect, useState } from 'react';
import type { TripDetail } from '../../trip/data/trip_models';
import { loadZones, type ZoneAt } from '../data/place_offset';
import { needsZones } from '../data/sun_plan';

/** Knows the time zones of a trip's places: at once in China, soon after abroad. */
export function useZones(trip: TripDetail): ZoneAt | undefined {
  const [zones, setZones] = useState<{ zoneAt: ZoneAt }>();
  const isNeeded = !zones && needsZones(trip);
  useEffect(() => {
    if (isNeeded) loadZones().then(zoneAt => setZones({ zoneAt }));
  }, [isNeeded]);
  return zones?.zoneAt;
}
