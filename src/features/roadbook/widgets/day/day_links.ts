import { nav } from '../../../../navigation/navigator';
import type { RoadbookCustomizedPoiArgs } from '../../../../navigation/route_types';
import { isOnEarth } from '../../../../utils/map_point';
import { roadbookDetailProvider } from '../../data/roadbook_detail';
import type { RoadbookDayPoi } from '../../data/roadbook_models';

// Where the days of a roadbook lead.

/** A place of the designer's own has no page among all places: it has one here, or a map alone. */
export function openPlace(place: RoadbookDayPoi) {
  const poiUid = place.poiUid?.trim();
  if (poiUid) nav.push('/poi/detail', { poiUid });
  else if (place.imageList.length) nav.push('/roadbook/customized-poi', place);
  else openOnMap(place);
}
/** Answers whether anybody knows where it is. */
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

/** The roadbook remembers which cities were opened. */
export function openCity({ cityId = '', cityUid }: { cityId?: string; cityUid?: string }) {
  if (!cityUid) return;
  roadbookDetailProvider().markCityBrowsed(cityId);
  nav.push('/destination/city-detail', { cityUid });
}
