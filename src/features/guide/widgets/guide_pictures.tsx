/*
 * Lays out one button per picture and opens the tapped picture alone in an overlay of the
 * navigator. The address doubles as the React key, so the addresses in one list must differ.
 */
import { CircleX } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { PictureViewer } from '../../../widgets/show_pictures';
import styles from './guide_pictures.module.css';

/** The pictures of an item side by side. A tap shows the whole picture. */
export const GuidePictures = ({ images }: { images: readonly string[] }) => (
  <div className={styles.pictures}>
    {images.map(image => (
      <button
        key={image}
        type="button"
        className={styles.picture}
        aria-label="查看大图"
        onClick={() => previewImage(image)}
      >
        <NetworkImageBox imageUrl={image} height="100%" />
      </button>
    ))}
  </div>
);

/**
 * The viewer gets a list of one at index 0, so no other picture of the item can be reached from
 * here. Viewer and cross end the overlay through the same close function.
 */
const previewImage = (image: string) =>
  nav.show<void>(
    close => (
      <div className={styles.preview}>
        <div className={styles.whole}>
          <PictureViewer images={[image]} index={0} onClose={() => close()} />
        </div>
        <button type="button" className={styles.close} aria-label="关闭大图" onClick={() => close()}>
          <CircleX strokeWidth={1.3} />
        </button>
      </div>
    ),
    { barrier: 'rgb(0 0 0 / 85%)' },
  );
