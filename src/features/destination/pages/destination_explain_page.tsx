import type { DestinationExplainArgs } from '../../../navigation/route_types';
import { ExplainPage } from '../../audio_player/widgets/explain_page';
import { destinationExplainProvider } from '../data/destination_explain';

/** The explanations of a destination. */
export default function DestinationExplainPage({ countryUid }: DestinationExplainArgs) {
  const source = {
    sourceType: 'destinationExplain',
    idPrefix: `destination_explain_${countryUid}`,
    title: '目的地讲解',
  } as const;
  return (
    <ExplainPage explains={destinationExplainProvider(countryUid)} source={source} emptyText="更多讲解正在准备中 ~" />
  );
}
