import { nav } from '../../../../navigation/navigator';
import type { RoadbookCustomizedPoiArgs } from '../../../../navigation/route_types';
import { isOnEarth } from '../../../../utils/map_point';
import { roadbookDetailProvider } from '../../data/roadbook_detail';
import type { RoadbookDayPoi } from '../../data/roadbook_models';

// The pages that the days of a roadbook open.

/** A place that the designer has added opens in a page of the roadbook, or on a map if it has no pictures. */
export function openPlace(place: RoadbookDayPoi) {
  const poiUid = place.poiUid?.trim();
  if (poiUid) nav.push('/poi/detail', { poiUid });
  else if (place.imageList.length) nav.push('/roadbook/customized-poi', place);
  else openOnMap(place);
}
/** Returns false if the position is unknown. */
export function openOnMap(place: RoadbookCustomizedPoiArgs & { cityCnName?: string }): boolean {
  if (!isOnEarth(place)) return false;
  const { lat, lng, cnName, cityCnName, enName, address, phone, imageList, coverImage } = place;
  nav.push('/common-location', {
    cnName: trimmed(cnName) ?? trimmed(cityCnName) ?? '目的地',
    enName: trimmed(enName),
    address: trimmed(address),
    phone: trimmed(phone),
    lat,
    lng,
    coverImage: trimmed(imageList[0] ?? coverImage),
  });
  return true;
}
export const trimmed = (text = '') => text.trim() || undefined;

/** Also marks the city as opened. */
export function openCity({ cityId = '', cityUid }: { cityId?: string; cityUid?: string }) {
  if (!cityUid) return;
  roadbookDetailProvider().markCityBrowsed(cityId);
  nav.push('/destination/city-detail', { cityUid });
}
