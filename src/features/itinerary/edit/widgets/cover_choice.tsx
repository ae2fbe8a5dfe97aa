/*
 * Asks the user two questions about a cover, each as a promise: where the picture comes from, and
 * which gallery picture to take. Both views keep the current choice in local state and hand it
 * over only when the confirming button calls `onClose`, so a tap on an option decides nothing yet.
 * Nothing is loaded or stored here; the caller acts on the answer.
 */
import { ImageOff } from 'lucide-react';
import { useState } from 'react';
import { nav } from '../../../../navigation/navigator';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { toast } from '../../../../utils/toast';
import { Button, ButtonRow, FooterBar } from '../../../../widgets/button';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { DialogCard, showSheet } from '../../../../widgets/dialog';
import { RoundCheck } from '../../../../widgets/round_check';
import type { TripGalleryImage } from '../../trip/data/trip_gallery';
import styles from './cover_choice.module.css';

type Source = 'gallery' | 'album';

/**
 * The order matters: without a gallery, `chooseCoverSource` drops the first element with
 * `slice(1)`, so 'gallery' has to stay first. A new source belongs after it, or the wrong one is
 * left out.
 */
const sources: { source: Source; name: string; hint: string }[] = [
  { source: 'gallery', name: '高清摄影图库', hint: '高质量图库，打印效果更好哦～' },
  { source: 'album', name: '上传本地图', hint: '请上传高清照片，打印更清晰～' },
];

/** Asks where the trip's cover comes from. A new trip has no gallery yet. */
export const chooseCoverSource = (hasGallery: boolean, title = '修改路书封面') =>
  nav.show<Source>(close => (
    <SourceDialog title={title} offered={hasGallery ? sources : sources.slice(1)} onClose={close} />
  ));

interface SourceProps {
  title: string;
  offered: typeof sources;
  /**
   * Called without a source when the user cancels, so the caller gets undefined.
   */
  onClose: (source?: Source) => void;
}
function SourceDialog({ title, offered, onClose }: SourceProps) {
  // The first offered source is chosen from the start, so confirming without a tap gives
  // 'gallery', or 'album' when there is no gallery. It is read on the first render only; a later
  // change of `offered` would not reset it.
  const [chosen, choose] = useState(offered[0]?.source);
  return (
    <DialogCard title={title}>
      <div className={styles.sources}>
        {offered.map(({ source, name, hint }) => (
          <button key={source} type="button" aria-pressed={source === chosen} onClick={() => choose(source)}>
            <span>
              <strong>{name}</strong>
              {hint}
            </span>
            <RoundCheck isChecked={source === chosen} />
          </button>
        ))}
      </div>
      <ButtonRow>
        <Button look="grey" onClick={() => onClose()}>
          取消
        </Button>
        <Button onClick={() => onClose(chosen)}>选择</Button>
      </ButtonRow>
    </DialogCard>
  );
}

/** Lets the user choose one of the pictures, if there are any. */
export async function choosePicture(pictures: readonly TripGalleryImage[]): Promise<TripGalleryImage | undefined> {
  // An empty list opens no sheet and gives undefined, the same result as confirming with nothing
  // chosen. Callers can therefore pass an empty list without a check of their own.
  if (pictures.length)
    return showSheet(close => <Gallery pictures={pictures} onClose={close} />, { title: '高清摄影图库' });
  toast.text('暂无可用素材');
  return undefined;
}

interface GalleryProps {
  pictures: readonly TripGalleryImage[];
  onClose: (picture?: TripGalleryImage) => void;
}
function Gallery({ pictures, onClose }: GalleryProps) {
  // An index into `pictures`, undefined until the first tap. Because 0 is a valid choice, the
  // confirming button compares with undefined instead of testing for a truthy value.
  const [chosen, choose] = useState<number>();
  return (
    <div className={styles.gallery}>
      <div className={styles.pictures}>
        {pictures.map(({ image, name }, i) => (
          <button key={i} type="button" aria-label={name} aria-pressed={i === chosen} onClick={() => choose(i)}>
            <AppCachedNetworkImage
              imageUrl={thumbnailUrl(image)}
              className={styles.picture}
              errorView={<ImageOff size={22} />}
            />
            <RoundCheck isChecked={i === chosen} />
          </button>
        ))}
      </div>
      <FooterBar>
        <Button onClick={() => onClose(chosen === undefined ? undefined : pictures[chosen])}>确定</Button>
      </FooterBar>
    </div>
  );
}
