import { toLocalImagePath } from '../../../../services/image_files';
import { integerOf } from '../../../../utils/json';
import type { DestinationPoiAroundItem } from '../../../poi/data/poi_around_models';
import type { DestinationPoiDetail } from '../../../poi/data/poi_models';
import { TripPoiItem } from '../../trip/data/trip_models';
import { resolveType } from '../../trip/data/type_inference';

type Copied = 'poiUid' | 'enName' | 'coverImage' | 'sketch' | 'address' | 'hotelStar' | 'lat' | 'lng' | 'useTime';
type City = 'cityName' | 'cityEnName' | 'cityUid';

/** A place that can be added to one of the user's trips. */
export interface ItineraryPoiAddPayload extends Pick<TripPoiItem, Copied | City> {
  cnName: string;
  type?: number;
  countryName?: string;
  hasParking?: boolean;
}

export const fromDestinationDetail = (poi: DestinationPoiDetail): ItineraryPoiAddPayload => ({
  poiUid: poi.poiUid || undefined,
  cnName: poi.cnName,
  enName: poi.enName,
  type: poi.type,
  coverImage: [...poi.imageList, ...(poi.bookingInfo?.imageList ?? [])][0],
  sketch: poi.sketch,
  address: poi.address,
  hotelStar: integerOf(poi.hotelStar),
  lat: poi.lat,
  lng: poi.lng,
  cityName: poi.cityCnName,
  cityEnName: poi.cityEnName,
  cityUid: poi.cityUid || undefined,
  countryName: poi.countryCnName,
  useTime: poi.useTime,
  hasParking: poi.poiParkList.length > 0,
});

/** Little is known about a nearby facility. Without a uid it is not one of the operator's places. */
export const fromAroundItem = (item: DestinationPoiAroundItem): ItineraryPoiAddPayload => ({
  poiUid: item.poiUid || undefined,
  cnName: item.displayName,
  enName: item.enName,
  type: item.poiUid ? undefined : 5,
  coverImage: item.coverImage,
  lat: item.lat,
  lng: item.lng,
  useTime: item.useTime,
});

/** The `place` of a new trip that goes there. */
export const placeOf = ({ countryName, cityName }: ItineraryPoiAddPayload) =>
  countryName?.trim() || cityName?.trim() || '';

/** The place as a stop. A picture that is only on this phone is left out, because nobody else could see it. */
export function stopOf({ countryName, ...place }: ItineraryPoiAddPayload): TripPoiItem {
  const isLocal = place.coverImage !== undefined && toLocalImagePath(place.coverImage) !== undefined;
  return {
    ...TripPoiItem.fromJson({}),
    ...place,
    ...(isLocal && { coverImage: undefined }),
    hasParking: place.hasParking ?? false,
    type: resolveType(place),
    travelMode: 1,
  };
}
