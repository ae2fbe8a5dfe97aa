import { decimal, flag, list, type RecordOf, record, text } from '../../../../utils/record';

const position = { lat: decimal(), lng: decimal().from('lng', 'lon') };

/** A city that a place of the user's own can lie in. */
export const ItineraryDestCity = record({
  uid: text('').fromFilled('cityUid', 'cityId', 'cityID'),
  cnName: text('').fromFilled('cityName', 'cityCnName', 'cnName'),
  enName: text().fromFilled('cityEnName', 'cityEn', 'enName'),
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
  cityInfo: list(ItineraryDestCity).from('cityInfo', 'cities'),
});
export interface ItineraryDestItem extends RecordOf<typeof ItineraryDestItem> {}
