import type { Calls } from '../call';
import { chatGroupInfo, hotTours, hotTrips, indexInfo } from '../world/home_answers';
import { search } from '../world/search_answers';

/** What the home page shows. */
export const index: Calls = {
  'GET /app/index/getIndexInfo': ({ world }) => indexInfo(world),
  'GET /app/index/getIndexHotTripList': ({ world }) => hotTrips(world),
  'GET /app/index/getIndexHotGroupList': ({ world }) => hotTours(world),
  'GET /app/index/getDestChatGroupInfo': ({ world }) => chatGroupInfo(world),
  'GET /app/index/search': ({ world, query }) => search(world, query.text('keyword'), query.text('destUid')),
};
