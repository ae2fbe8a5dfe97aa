/*
 * Answers the lookups from which a trip is put together: destinations, cities, places and
 * addresses. The handlers only read the query and hand its fields to functions that search the
 * world; the place list is then cut into pages.
 */
import { type Calls, pageOf } from '../call';
import {
  citiesToPick,
  destinationsToPick,
  destinationsWithCities,
  findAddress,
  placesToPick,
  searchCities,
} from '../world/editor_answers';

/** What can be picked for a trip. */
export const tripEditor: Calls = {
  'GET /app/trip/edit/getCountryList': ({ world }) => destinationsWithCities(world),
  'GET /app/trip/edit/v1/getCountryList': ({ world, query }) => destinationsToPick(world, query.text('type')),
  'GET /app/trip/edit/v1/getCityList': ({ world, query }) => citiesToPick(world, query.text('destUid')),
  'GET /app/trip/edit/v1/searchCityList': ({ world, query }) =>
    searchCities(world, query.text('keyword'), query.text('type')),
  'GET /app/trip/v1/getTripPoiList': ({ world, query }) => {
    // A filter that was not sent arrives in `placesToPick` as an empty text, or as 0 for `type`,
    // never as undefined.
    const [countryUid, cityUid] = [query.text('countryUid'), query.text('cityUid')];
    return pageOf(
      placesToPick(world, { countryUid, cityUid, keyword: query.text('keyWord'), type: query.int('type') }),
      query,
    );
  },
  'GET /app/trip/searchGeometry': ({ world, query }) =>
    findAddress(world, query.text('keyWord'), query.text('cityUid')),
};
