import { nav } from '../../../navigation/navigator';
import type { CommonLocationArgs, PoiAroundPageArgs } from '../../../navigation/route_types';
import { copyText } from '../../../platform/clipboard';
import { systemLauncherProvider } from '../../../services/system_launcher';
import { isOnEarth } from '../../../utils/map_point';
import { toast } from '../../../utils/toast';
import { AppActionSheet } from '../../../widgets/action_sheet';
import { poiAroundProvider, queryKey } from '../data/around';
import type { DestinationPoiAroundItem } from '../data/poi_around_models';
import type { DestinationPoiDetail } from '../data/poi_models';
import { isWebAddress } from '../data/poi_texts';

// The pages that the pages of places open.

interface Place extends Omit<CommonLocationArgs, 'lat' | 'lng'> {
  lat?: number;
  lng?: number;
}
/** Opens the place on a map, which can also start a navigation. */
export function openOnMap(place: Place) {
  if (isOnEarth(place)) nav.push('/common-location', place);
  else toast.text('暂无坐标信息');
}

export const poiLocation = (poi: DestinationPoiDetail): Place => ({
  cnName: poi.cnName || poi.enName || '地点',
  enName: poi.enName,
  address: poi.address,
  phone: poi.phone,
  lat: poi.lat,
  lng: poi.lng,
  coverImage: poi.imageList[0] ?? poi.bookingInfo?.imageList[0],
});

export const openAroundItemOnMap = ({ displayName, enName, lat, lng, coverImage }: DestinationPoiAroundItem) =>
  openOnMap({ cnName: displayName || '地点', enName, lat, lng, coverImage: coverImage || undefined });

/** Opens the page of a facility, or the map if it has no page. */
export function openAroundItem(item: DestinationPoiAroundItem, tripUid?: string) {
  if (item.poiUid) nav.push('/poi/detail', { poiUid: item.poiUid, tripUid });
  else openAroundItemOnMap(item);
}

/** Opens the full-screen map, which then shows the same kind of facilities as the calling page. */
export function openWholeMap(args: Omit<PoiAroundPageArgs, 'showExpanded'>, type: number) {
  const shown = { ...args, type, showExpanded: true };
  poiAroundProvider(queryKey(shown)).setType(type);
  return nav.push('/around', shown);
}

export async function copy(text: string) {
  toast.text((await copyText(text)) ? '已复制到剪贴板' : '复制失败，请稍后重试');
}

export const openFeedback = ({ cnName }: DestinationPoiDetail) =>
  nav.push('/profile/feedback/create', { source: `POI详情-${cnName}` });

export async function choosePhone(phones: readonly string[], failure = '拨打失败') {
  const phone = await AppActionSheet.show(
    '联系方式',
    phones.map(value => ({ label: value, value })),
  );
  if (phone && !(await systemLauncherProvider().callPhone(phone))) toast.text(failure);
}

export async function chooseWebsite({ cnName }: DestinationPoiDetail, websites: readonly string[]) {
  const url = await AppActionSheet.show(
    '官网地址',
    websites.map(value => ({ label: value, value })),
  );
  if (!url) return;
  if (isWebAddress(url)) return openWebsite(url, cnName);
  if (await copyText(url)) toast.text('链接格式不支持直接打开，已复制到剪贴板');
}
export const openWebsite = (url: string, title: string) => nav.push('/poi/website', { url, title: title || '官网' });
