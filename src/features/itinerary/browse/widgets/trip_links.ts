import { nav } from '../../../../navigation/navigator';
import type { PoiAroundPoint } from '../../../../navigation/route_types';
import { isOnEarth } from '../../../../utils/map_point';
import { toast } from '../../../../utils/toast';
import { itineraryFeedProvider } from '../../feed/data/itinerary_feed';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { tripKind } from '../../trip/data/trip_kinds';
import type { TripDetail, TripPoiItem } from '../../trip/data/trip_models';
import type { TripPage } from './trip_page';

// The pages that a trip's page opens.

/** A place that a traveller has entered has no page of its own, so the map opens. */
export function openPlace({ tripUid }: TripDetail, stop: TripPoiItem) {
  const poiUid = stop.poiUid?.trim();
  if (poiUid) nav.push('/poi/detail', { poiUid, tripUid });
  else openOnMap(stop);
}
export function openParking({ tripUid }: TripDetail, { poiUid }: TripPoiItem) {
  if (poiUid) nav.push('/poi/detail', { poiUid, scrollToParking: true, tripUid });
  else toast.text('暂无详情');
}

export function openOnMap(stop: TripPoiItem) {
  if (!isOnEarth(stop)) return;
  const { cnName, enName, address, coverImage, lat, lng } = stop;
  const [first, second] = [cnName, enName].flatMap(name => name?.trim() || []);
  nav.push('/common-location', {
    cnName: first ?? '地点',
    enName: second,
    address: address?.trim() || undefined,
    lat,
    lng,
    coverImage: coverImage?.trim() || undefined,
  });
}

export function openCity({ cityUid }: TripPoiItem) {
  if (!cityUid) return;
  itineraryDetailProvider().markCityBrowsed(cityUid);
  nav.push('/destination/city-detail', { cityUid });
}

/** Shows the places along the way from a stop to the next. */
export function openAlongTheWay({ tripUid }: TripDetail, stop: TripPoiItem, next: TripPoiItem) {
  const [start, end] = [stop, next].map(pointOf);
  if (!start || !end) return toast.text('暂无坐标信息');
  const { travelMode = 1 } = stop;
  nav.push('/around', { mode: 'routeAround', start, end, travelMode, showExpanded: false, tripUid });
}
function pointOf(stop: TripPoiItem): PoiAroundPoint | undefined {
  const { poiUid = '', cnName = '', enName } = stop;
  return isOnEarth(stop) ? { poiUid, cnName, enName, lat: stop.lat, lng: stop.lng } : undefined;
}

/** Opens the messages of the trip. New ones also appear above the map at once. */
export async function openMessages({ trip, suspendMap }: TripPage) {
  const { tripUid, type, clientId } = trip;
  if (!tripUid) return;
  const authorClientId = type === tripKind.own ? clientId || undefined : undefined;
  await suspendMap(nav.push('/itinerary/feed-detail', { tripUid, authorClientId }));
  if (!itineraryDetailProvider().state.isNetworkPoor) itineraryFeedProvider(tripUid).refresh();
}
