/*
 * Shows the roadbook's top pictures and puts the button to the full picture page on the last of
 * them.
 */
import { nav } from '../../../../navigation/navigator';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { NetworkImageBox } from '../../../../widgets/cached_image';
import styles from './cover_pictures.module.css';
import { useReader } from './reader';

/** One large picture of the roadbook, and some small ones. The last small one opens all pictures. */
export function CoverPictures() {
  const { bookUid, topImageList, imageCount } = useReader().state.detail;
  // Index 0 asks for a width of 800, the rest for 300. A single picture is both large and last, so
  // it carries the button. If imageCount is 0, the list's length is shown: five pictures give
  // '+5'.
  return (
    <div className={styles.pictures}>
      {topImageList.map((picture, i) => (
        <NetworkImageBox key={i} imageUrl={thumbnailUrl(picture, i ? 300 : 800)} className={styles.picture}>
          {i === topImageList.length - 1 && (
            <button type="button" className={styles.more} onClick={() => nav.push('/roadbook/image', { bookUid })}>
              <b>+{imageCount || topImageList.length}</b>
              看图识行程
            </button>
          )}
        </NetworkImageBox>
      ))}
    </div>
  );
}
