/*
 * Shows the explanations of one trip on the common page, with the list that the provider holds for
 * this trip.
 */
import type { TripUidArgs } from '../../../../navigation/route_types';
import { ExplainPage } from '../../../audio_player/widgets/explain_page';
import { itineraryExplainProvider } from '../data/itinerary_explain';

/** All explanations for a trip. */
export default function TripExplainPage({ tripUid }: TripUidArgs) {
  // The uid in `idPrefix` keeps the ids of different trips apart.
  const source = { sourceType: 'tripExplain', idPrefix: `trip_explain_${tripUid}`, title: '行程讲解' } as const;
  return <ExplainPage explains={itineraryExplainProvider(tripUid)} source={source} emptyText="暂无结果" />;
}
