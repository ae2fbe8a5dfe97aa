import { nav } from '../../../../navigation/navigator';
import { copyText } from '../../../../platform/clipboard';
import { isOnEarth } from '../../../../utils/map_point';
import { toast } from '../../../../utils/toast';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { showPoiAddToItinerary } from '../../../itinerary/add/widgets/poi_add_to_itinerary';
import type { RoadbookArticleContentItem } from '../../data/article_models';
import { placeOf } from '../../data/article_texts';

// The pages that the blocks of an article open.

type Block = RoadbookArticleContentItem;

const withUid = ({ uid }: Block, open: (uid: string) => void) => (uid ? open(uid) : toast.text('暂无详情'));

export const openPoi = (block: Block) => withUid(block, poiUid => nav.push('/poi/detail', { poiUid }));
export const openCity = (block: Block) => withUid(block, cityUid => nav.push('/destination/city-detail', { cityUid }));
export const openTrip = (block: Block) => withUid(block, tripUid => nav.push('/trip/detail/browse', { tripUid }));
export const openArticle = ({ uid }: Block) => uid && nav.push('/roadbook/article', { articleUid: uid });

export function openWebsite({ url = '', content = '' }: Block) {
  if (url.trim()) nav.push('/poi/website', { url: url.trim(), title: content.trim() || '官网' });
}
export async function copyAddress({ url }: Block) {
  if (url && (await copyText(url))) toast.success('复制成功');
}

export function openPlace(block: Block) {
  const place = placeOf(block);
  if (!isOnEarth(place)) return toast.text('暂无坐标信息');
  const { cnName, enName, lat, lng, address, coverImage } = place;
  nav.push('/common-location', {
    cnName,
    enName: enName === cnName ? undefined : enName,
    address,
    lat,
    lng,
    coverImage,
  });
}
export async function addPlaceToTrip(block: Block) {
  if (await ensureLoggedIn()) await showPoiAddToItinerary(placeOf(block));
}
