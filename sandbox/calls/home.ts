import type { Calls } from '../call';
import type { Visitor } from '../visitors';
import { chatGroupInfo, hotTours, hotTrips, indexInfo } from '../world/home_answers';
import { search } from '../world/search_answers';

const timesAsked = ({ requests }: Visitor, path: string) => requests.filter(request => request.path === path).length;

/** What the home tab shows, and the search that begins there. */
export const home: Calls = {
  'GET /app/index/getIndexInfo': ({ world }) => indexInfo(world),
  'GET /app/index/getIndexHotTripList': ({ world, visitor }) =>
    hotTrips(world, timesAsked(visitor, '/app/index/getIndexHotTripList') - 1),
  'GET /app/index/getIndexHotGroupList': ({ world }) => hotTours(world),
  'GET /app/index/getDestChatGroupInfo': ({ world }) => chatGroupInfo(world),
  'GET /app/index/search': ({ world, query }) => search(world, query.text('keyword'), query.text('destUid')),
};
