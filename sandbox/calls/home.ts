/*
 * Serves the home tab, its search and the tours from the world's data. The handlers are plain
 * lookups, except that the hot trips also depend on how often this visitor has asked for them.
 */
import { type Calls, pageOf } from '../call';
import type { Visitor } from '../visitors';
import { categories, chatGroupInfo, hotTours, hotTrips, indexInfo, tourDetail, toursOf } from '../world/home_answers';
import { search } from '../world/search_answers';

/**
 * Counts the visitor's logged requests for one path. The hot trip route subtracts 1, so one logged
 * request gives hotTrips 0 and three give it 2.
 */
const timesAsked = ({ requests }: Visitor, path: string) => requests.filter(request => request.path === path).length;

/** What the home tab shows, the search that begins there, and the tours. */
export const home: Calls = {
  'GET /app/index/getIndexInfo': ({ world }) => indexInfo(world),
  'GET /app/index/getIndexHotTripList': ({ world, visitor }) =>
    hotTrips(world, timesAsked(visitor, '/app/index/getIndexHotTripList') - 1),
  'GET /app/index/getIndexHotGroupList': ({ world }) => hotTours(world),
  'GET /app/index/getCategorize': ({ world }) => categories(world),
  'GET /app/index/getIndexList': ({ world, query }) => pageOf(toursOf(world, query.text('categorize')), query),
  'GET /app/route/getRouteDetail': ({ world, query }) => tourDetail(world, query.text('routeUid')),
  'GET /app/index/getDestChatGroupInfo': ({ world }) => chatGroupInfo(world),
  'GET /app/index/search': ({ world, query }) => search(world, query.text('keyword'), query.text('destUid')),
};
