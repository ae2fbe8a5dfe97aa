import { nav } from '../../../navigation/navigator';
import { toast } from '../../../utils/toast';

// The pages that the rows and markers of a destination open. If an id is missing, the user gets a message instead.

export function openCity(cityUid: string) {
  if (cityUid) nav.push('/destination/city-detail', { cityUid });
  else toast.text('城市信息不完整');
}
export function openPoi(poiUid: string) {
  if (poiUid) nav.push('/poi/detail', { poiUid });
  else toast.text('素材信息不完整');
}
export function openTrip(tripUid = '', missing = '路书信息缺失') {
  if (tripUid) nav.push('/trip/detail/browse', { tripUid });
  else toast.text(missing);
}
export function openArticle(articleUid: string) {
  if (articleUid) nav.push('/roadbook/article', { articleUid });
  else toast.text('攻略信息缺失');
}
