/*
 * Shows one tour, chosen by its route uid, between a title bar and a footer. The notifier for that
 * uid supplies the status, the tour and the error, and the status decides what stands in the
 * middle. The bar and the footer are there in every state, so both must cope with a tour that has
 * no name or uid yet.
 */
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useWhenOnTop } from '../../../navigation/page_hooks';
import type { PackageTourDetailArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { StateView } from '../../../widgets/state_view';
import { packageTourDetailProvider } from '../data/package_tour_detail';
import { shareTour } from '../widgets/share_tour';
import { TourContent } from '../widgets/tour_content';
import { TourFooter } from '../widgets/tour_footer';
import { TourSkeleton } from '../widgets/tour_skeleton';

/** A tour. Users who want to join it contact the advisors. */
export default function PackageTourDetailPage({ routeUid }: PackageTourDetailArgs) {
  const notifier = packageTourDetailProvider(routeUid);
  const { status, detail: tour, error } = useValue(notifier);
  useErrorToasts(notifier);
  useWhenOnTop(() => notifier.init());

  const content = () => {
    // This comes first so that a missing uid shows neither skeleton nor retry. A loaded tour
    // counts as not found only if both name and uid are empty.
    if (!routeUid || (status === 'loaded' && !tour.name && !tour.groupRouteUid))
      return <StateView image="/images/no_trips.svg" text="没有找到这个小团" />;
    if (status === 'loading') return <TourSkeleton />;
    if (status === 'failed') return <OfflineNoCacheView error={error} onRefresh={() => notifier.init()} />;
    return <TourContent tour={tour} />;
  };
  // The uid of the route goes along because shareTour needs it when the tour has none of its own.
  const share = () => shareTour(tour, routeUid);
  return (
    <>
      <PageNav title={tour.name || '自驾小团详情'} showShare onShare={share} />
      {content()}
      <TourFooter tour={tour} onShare={share} />
    </>
  );
}
