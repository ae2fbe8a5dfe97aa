import { stillHere } from '../../../../navigation/still_here';
import { fromBase64 } from '../../../../platform/base64';
import { saveToAlbum } from '../../../../platform/outgoing_files';
import { saveMessages } from '../../../../services/content_file';
import { toast } from '../../../../utils/toast';
import { showConfirm } from '../../../../widgets/dialog';
import type { ItineraryPosterNotifier } from '../data/poster_notifier';
import { drawPoster } from './draw_poster';
import { decodeCode, type PosterPictures } from './poster_pictures';
import type { PosterSources } from './poster_view';

/** Saves the poster to the photo album. Fails without the code, because nobody could open the trip then. */
export async function savePoster(notifier: ItineraryPosterNotifier, sources: PosterSources, pictures: PosterPictures) {
  const isHere = stillHere();
  const codeOf = () => decodeCode(notifier.state.qrcode);
  const code = (await codeOf()) ?? ((await notifier.load()) ? await codeOf() : undefined);
  if (!code) return toast.text('加载海报失败');
  const [picture, avatar] = await Promise.all([sources.image, sources.avatarUrl].map(path => pictures.load(path)));
  const canvas = document.createElement('canvas');
  drawPoster(canvas, { ...sources, picture, avatar, code });
  // `toBlob` would wait until the page has nothing else to do.
  const png = fromBase64(canvas.toDataURL().replace(/^.*,/, ''));
  if (!png.length) return toast.text('海报生成失败'); // the phone is short of memory
  const outcome = await saveToAlbum(`trip_poster_${Date.now()}`, png);
  if (outcome === 'saved') toast.success(saveMessages.saved);
  else if (outcome === 'noPermission' && isHere()) showPermissionHint();
  else if (outcome !== 'cancelled') toast.text(saveMessages[outcome]);
}

const showPermissionHint = () =>
  showConfirm({
    title: '需要相册授权',
    message: '当前无权限，请在系统设置中开启相册写入权限。',
    confirm: '知道了',
    cancel: null,
  });
