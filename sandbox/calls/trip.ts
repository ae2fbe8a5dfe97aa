import { type Calls, Page } from '../call';
import { tripFeeds } from '../world/community_answers';
import { tripLabels } from '../world/trip_answers';

export const trip: Calls = {
  'GET /app/trip/v1/getTripLabelList': ({ world, query }) => tripLabels(world, query.text('countryUid')),

  'GET /app/trip/getTripIndexFeedsList': ({ world, query }) => {
    const feeds = tripFeeds(world, query.text('tripUid'));
    return new Page(feeds.slice(0, 20), feeds.length);
  },
};
