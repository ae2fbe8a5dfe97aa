import { ImagePlus, X } from 'lucide-react';
import { pickMedia } from '../../../../platform/media_picker';
import { useValue } from '../../../../utils/notifier';
import { NetworkImageBox } from '../../../../widgets/cached_image';
import { SpinnerVeil } from '../../../../widgets/spinner';
import type { ItineraryPoiEditNotifier } from '../data/itinerary_poi_edit';
import styles from './place_cover_row.module.css';

/** The picture of the place. A tap lets the user pick another one. */
export function PlaceCoverRow({ editor }: { editor: ItineraryPoiEditNotifier }) {
  const { form, uploading } = useValue(editor);
  const pick = async () => {
    const [path] = await pickMedia({ limit: 1 });
    if (path) editor.uploadCover(path);
  };
  return (
    <div className={styles.row}>
      图片
      <span className={styles.cover}>
        <button type="button" aria-label="添加图片" disabled={uploading} onClick={pick}>
          {form.coverImage ? (
            <NetworkImageBox imageUrl={form.coverImage} width="100%" height="100%" />
          ) : (
            <>
              <ImagePlus size={26} strokeWidth={1.6} />
              添加图片
            </>
          )}
          {uploading && <SpinnerVeil size={24} />}
        </button>
        {form.coverImage && (
          <button
            type="button"
            className={styles.remove}
            aria-label="删除图片"
            onClick={() => editor.change({ coverImage: '' })}
          >
            <X size={14} />
          </button>
        )}
      </span>
    </div>
  );
}
