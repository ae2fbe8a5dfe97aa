/*
 * Shows the cover in a list row and, on a tap, leads the user from the choice of a source to a new
 * picture address. The address goes to `onChange` alone, and the caller has to pass it back as
 * `image` for the row to show it. The notifier's `coverWork` puts a spinner on the picture and
 * keeps a second tap from starting the steps again.
 */
import { nav } from '../../../../navigation/navigator';
import { useEntry } from '../../../../navigation/page_hooks';
import { pickMedia } from '../../../../platform/media_picker';
import { useValue } from '../../../../utils/notifier';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { toast } from '../../../../utils/toast';
import { NetworkImageBox } from '../../../../widgets/cached_image';
import { ListRow } from '../../../../widgets/list_row';
import { SpinnerVeil } from '../../../../widgets/spinner';
import { defaultCover } from '../data/edit_entry';
import { itineraryInfoEditProvider } from '../data/itinerary_info_edit';
import { chooseCoverSource, choosePicture } from './cover_choice';
import styles from './cover_row.module.css';

interface Props {
  /**
   * When empty, the row shows `defaultCover()` without reporting it through `onChange`.
   */
  image: string;
  /** The trip that offers its pictures as covers; '' when there is none yet. */
  galleryTripUid: string;
  onChange: (image: string) => void;
}

/** The trip's cover. A tap lets the user choose another one. */
export function CoverRow({ image, galleryTripUid, onChange }: Props) {
  const entry = useEntry();
  const notifier = itineraryInfoEditProvider();
  const { coverWork } = useValue(notifier);

  const chooseFromGallery = async () => {
    const pictures = await notifier.loadSysCoverList(galleryTripUid);
    // The user may have left the page while the list was loading; then no sheet may open over
    // another page. An empty list passes this test, and `choosePicture` answers it with a message.
    if (!pictures || !nav.entries.includes(entry)) return;
    const chosen = await choosePicture(pictures);
    if (chosen?.image) onChange(chosen.image);
    else if (chosen) toast.text('素材无效，请重新选择');
  };
  const upload = async () => {
    const [path] = await pickMedia({ limit: 1 });
    // If nothing was picked, `path` is undefined and the upload is skipped, so the old cover
    // stays.
    const address = path && (await notifier.uploadCoverImage(path));
    if (address) onChange(address);
  };
  const choose = async () => {
    if (coverWork) return;
    // A dismissed dialog gives undefined, which matches neither branch below.
    const source = await chooseCoverSource(galleryTripUid !== '');
    if (source === 'gallery') await chooseFromGallery();
    else if (source === 'album') await upload();
  };
  return (
    <ListRow
      title="路书封面"
      trailing={
        <NetworkImageBox imageUrl={thumbnailUrl(image || defaultCover())} className={styles.cover}>
          {coverWork && <SpinnerVeil size={18} />}
        </NetworkImageBox>
      }
      onTap={choose}
    />
  );
}
