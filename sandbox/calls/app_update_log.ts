import { type Calls, pageOf } from '../call';

/** What each version of the app brought. */
export const appUpdateLog: Calls = {
  'GET /app/appUpdateLog/latest': ({ world }) => world.releases[0],
  'GET /app/appUpdateLog/page': ({ world, query }) => pageOf(world.releases, query),
};
