import { withLoadingToast } from '../../../../navigation/loading_toast';
import { type Entry, nav } from '../../../../navigation/navigator';
import { pickMedia } from '../../../../platform/media_picker';
import { toast } from '../../../../utils/toast';
import { chooseCoverSource, choosePicture } from '../../edit/widgets/cover_choice';
import type { ItineraryPaperNotifier } from '../data/paper_notifier';

/** Lets the user choose another picture for the front or the back of the book. Does nothing once the page is closed. */
export async function changePicture(notifier: ItineraryPaperNotifier, side: 'coverImage' | 'backImage') {
  const page = nav.top;
  const source = await chooseCoverSource(true, side === 'coverImage' ? '修改路书封面' : '修改书背图片');
  const choose = { gallery: chooseFromGallery, album: upload };
  const address = source && (await choose[source](notifier, page));
  if (address) notifier.change({ [side]: address });
}

async function chooseFromGallery(notifier: ItineraryPaperNotifier, page: Entry) {
  const pictures = await withLoadingToast(notifier.loadSysCoverList());
  return pictures && nav.top === page ? (await choosePicture(pictures))?.image : undefined;
}

async function upload(notifier: ItineraryPaperNotifier, page: Entry) {
  const [path] = await pickMedia({ limit: 1 });
  if (!path) return undefined;
  const address = await withLoadingToast(notifier.uploadCover(path), '上传中...');
  if (!nav.entries.includes(page)) return undefined;
  if (address) toast.success('上传成功');
  else toast.text('上传失败');
  return address;
}
