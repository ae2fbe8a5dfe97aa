/*
 * Maps the destination routes to lookups in the world, passing on parameters from the query
 * string. The handlers change nothing themselves and ask for no login. Most of the work lies in
 * the imported answer functions; what is done here is choosing defaults and cutting long lists
 * into pages with pageOf. Countries, cities and chat groups are addressed by the uids that earlier
 * answers gave the app.
 */
import { type Calls, pageOf } from '../call';
import { chatPins, chatRecords, weChatGroups } from '../world/community_answers';
import {
  cityExplains,
  destinationExplains,
  destinationOf,
  destinationsOfClass,
  guideOf,
  searchDestination,
  topArticles,
} from '../world/destination_answers';
import { recommendedPois } from '../world/poi_answers';
import { hotKeywords } from '../world/search_answers';
import { searchTrips, tripCard } from '../world/trip_answers';

/** Destinations with their guides, trips and chat groups. */
export const dest: Calls = {
  'GET /app/dest/v1/getIndex': ({ world, query }) => destinationOf(world, query.text('countryUid')),
  'GET /app/dest/index/articles': ({ world, query }) => topArticles(world, query.text('destUid')),
  'GET /app/dest/getCountryListByClass': ({ world, query }) => destinationsOfClass(world, query.int('countryClass')),
  'GET /app/dest/getCountryExplain': ({ world, query }) => destinationExplains(world, query.text('countryUid')),
  'GET /app/dest/getCityExplain': ({ world, query }) => cityExplains(world, query.text('cityUid')),
  'GET /app/dest/getCountryArticle': ({ world, query }) => guideOf(world, query.text('countryUid')),

  'GET /app/dest/searchTripList': ({ world, query }) => {
    // Without day limits the search covers trips of 1 to 99 days, so a query with minDay=5 alone
    // means 5 to 99.
    const trips = searchTrips(world, {
      countryUid: query.text('countryUid'),
      minDay: query.int('minDay', 1),
      maxDay: query.int('maxDay', 99),
      labelList: query.texts('labelList'),
    });
    // Paging comes after the search, so the total counts all matches and not just the trips on
    // this page.
    return pageOf(trips.map(tripCard), query);
  },
  'GET /app/dest/hotKeywords': ({ world, query }) => hotKeywords(world, query.text('destUid')),
  'GET /app/dest/searchDestDestList': ({ world, query }) =>
    pageOf(searchDestination(world, query.text('countryUid'), query.text('keyword')), query),
  'GET /app/dest/getTripPoiAssociationList': ({ world, query }) =>
    pageOf(recommendedPois(world, query.text('countryUid'), query.text('cityUid'), query.int('type')), query),

  'GET /app/dest/getChatClientNum': ({ world, query }) =>
    world.destinations.get(query.text('countryUid'))?.clientCount ?? 0,
  'GET /app/dest/getGroupChatRecords': ({ world, query }) =>
    chatRecords(world, query.text('countryUid'), query.int('limit', 10), query.text('lastId')),
  'GET /app/dest/getChatGroupPinList': ({ world, query }) => chatPins(world, query.text('destUid')),
  'GET /app/dest/getDestGroupList': ({ world, query }) => weChatGroups(world, query.text('destUid')),
};
