import { toast } from '../../../utils/toast';
import { shareMiniProgram } from '../../../widgets/share_sheet';
import type { PackageTourDetail } from '../data/package_tour_models';

/** Sends the tour to a WeChat chat, where it opens in the mini program. */
export function shareTour({ groupRouteUid, name, topImageList }: PackageTourDetail, routeUid: string) {
  const uid = groupRouteUid || routeUid;
  if (!uid) return toast.text('分享信息不完整');
  return shareMiniProgram({
    title: name || '栖岚驿旅行',
    path: `/pages/packageTour/detail/detail?fromShare=true&packageTourUid=${encodeURIComponent(uid)}`,
    thumbUrl: topImageList[0],
  });
}
