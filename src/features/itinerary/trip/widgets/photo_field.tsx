import { ImagePlus } from 'lucide-react';
import { useState } from 'react';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { useEntry } from '../../../../navigation/page_hooks';
import { hideKeyboard } from '../../../../platform/keyboard';
import { Button } from '../../../../widgets/button';
import { PhotoTile } from '../../../../widgets/photo_tile';
import { showPictures } from '../../../../widgets/show_pictures';
import { pickRemarkPhotos, uploadRemarkPhotos } from '../data/remark_photos';
import styles from './photo_field.module.css';

const most = 6;

interface Props {
  /** The addresses of the photos. */
  images: readonly string[];
  /** Gets a function that changes the latest list, because other photos may have arrived meanwhile. */
  onChange: (change: (images: readonly string[]) => readonly string[]) => void;
  /** While photos are uploading, the sheet with this field must stay open. */
  onUploading: (isUploading: boolean) => void;
}

/** The photos of a note, and the button that adds more. During an upload the back button only stops the upload. */
export function PhotoField({ images, onChange, onUploading }: Props) {
  const entry = useEntry();
  const [isAdding, setAdding] = useState(false);
  const upload = async (paths: readonly string[]) => {
    const cancel = new AbortController();
    const stop = () => cancel.abort();
    const ends = [nav.guard(entry, stop), nav.observe(entry, { didPop: stop })];
    const arrive = (address: string) => onChange(images => [...images, address]);
    await withLoadingToast(uploadRemarkPhotos(paths, arrive, cancel.signal), '上传中');
    for (const end of ends) end();
  };
  const add = async () => {
    hideKeyboard();
    setAdding(true);
    const paths = await pickRemarkPhotos(most - images.length);
    if (paths.length) {
      onUploading(true);
      await upload(paths);
      onUploading(false);
    }
    setAdding(false);
  };
  return (
    <>
      <Button look="secondary" className={styles.add} disabled={isAdding || images.length >= most} onClick={add}>
        <ImagePlus size={18} />
        添加图片 {images.length}/{most}
      </Button>
      <ul className={styles.photos}>
        {images.map((image, i) => (
          <li key={i}>
            <PhotoTile
              imageUrl={image}
              label={`照片${i + 1}`}
              onTap={() => showPictures(images, i)}
              onRemove={() => onChange(images => images.filter((_, other) => other !== i))}
            />
          </li>
        ))}
      </ul>
    </>
  );
}
