import type { Calls } from '../call';
import { tripLabels } from '../world/trip_answers';

export const trip: Calls = {
  'GET /app/trip/v1/getTripLabelList': ({ world, query }) => tripLabels(world, query.text('countryUid')),
};
