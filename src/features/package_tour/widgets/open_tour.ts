/*
 * Opens the detail page of a listed tour, or shows a toast if its uid is missing or empty.
 */
import { nav } from '../../../navigation/navigator';
import { toast } from '../../../utils/toast';
import type { PackageTourItem } from '../data/package_tour_models';

export function openTour({ groupRouteUid }: PackageTourItem) {
  if (groupRouteUid) nav.push('/package-tour/detail', { routeUid: groupRouteUid });
  else toast.text('路由信息缺失');
}
