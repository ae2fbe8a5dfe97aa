import { decimal, flag, integer, list, type RecordOf, record, strictFlag, text } from '../../../../utils/record';
import { TripPoiItem } from './trip_models';
import { resolveType } from './type_inference';

const position = { lat: decimal(), lng: decimal().from('lng', 'lon') };

/** A city in which places can be picked or entered. */
export const ItineraryDestCity = record({
  uid: text('').fromFilled('cityUid', 'cityId', 'cityID'),
  cnName: text('').fromFilled('cityName', 'cityCnName', 'cnName'),
  enName: text().fromFilled('cityEnName', 'cityEn', 'enName'),
  coverImage: text(),
  sketch: text(),
  placeCount: integer(0).from('placeCount', 'poiCount'),
  ...position,
});
export interface ItineraryDestCity extends RecordOf<typeof ItineraryDestCity> {}

/** A country or region that a trip can be planned for. */
export const ItineraryDestItem = record({
  uid: text('').fromFilled('countryUid', 'destUid'),
  cnName: text(''),
  enName: text(),
  coverImage: text(),
  china: flag().from('china', 'inChina', 'inCN'),
  ...position,
  /** Also empty if the cities were not requested. */
  cityInfo: list(ItineraryDestCity).from('cityInfo', 'cities'),
});
export interface ItineraryDestItem extends RecordOf<typeof ItineraryDestItem> {}

/** A place that can be picked for a trip, or a city with such places. */
export const ItineraryPoiSearchItem = record({
  isCity: strictFlag(),
  cityUid: text().fromFilled('cityUid', 'cityId', 'cityID'),
  cityName: text().fromFilled('cityName', 'cityCnName'),
  cityEnName: text().fromFilled('cityEnName', 'cityEn'),
  countryName: text(),
  countryUid: text(''),
  cnName: text(),
  enName: text(),
  type: integer(),
  coverImage: text(),
  sketch: text(),
  address: text(),
  poiUid: text(),
  lat: decimal(),
  lng: decimal(),
  /** The text to show: "约2小时". */
  playTime: text(),
  /** Minutes. */
  useTime: integer().from('useTime', 'use_time'),
  /** The number of places in the city. */
  placeCount: integer(0),
});
export interface ItineraryPoiSearchItem extends RecordOf<typeof ItineraryPoiSearchItem> {}

/** A picked place as a stop. */
export function toTripPoiItem(place: ItineraryPoiSearchItem): TripPoiItem {
  const { isCity, countryName, playTime, placeCount, ...fields } = place;
  return {
    ...TripPoiItem.fromJson({}),
    ...fields,
    cnName: place.cnName ?? place.cityName,
    enName: place.enName ?? place.cityEnName,
    type: resolveType(place),
    countryUid: place.countryUid || undefined,
    travelMode: 1,
  };
}

export interface ItineraryPoiSearchQuery {
  keyWord: string;
  type?: number;
  countryUid: string;
  /** Without a city the whole destination is searched. */
  cityUid?: string;
  inChina: boolean;
}
/** The query for a page of places. Pages count from 1. */
export const pageQuery = ({ keyWord, type, cityUid, ...query }: ItineraryPoiSearchQuery, pageNum: number) => ({
  pageNum,
  pageSize: 50,
  ...query,
  keyWord: keyWord.trim() || undefined,
  type,
  cityUid: cityUid || undefined,
});

/** The position of an address, as far as the server knows it. */
export const ItineraryGeoResult = record({ cnName: text(), address: text(), lat: decimal(), lng: decimal() });
export interface ItineraryGeoResult extends RecordOf<typeof ItineraryGeoResult> {}
