import { ImageOff, ImagePlus, MapPin, NotebookPen, X } from 'lucide-react';
import { useEffect, useEffectEvent, useState } from 'react';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { useBackGuard } from '../../../../navigation/page_hooks';
import { hideKeyboard } from '../../../../platform/keyboard';
import { Button } from '../../../../widgets/button';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { showConfirm } from '../../../../widgets/dialog';
import { KeyboardAwareScrollView, KeyboardInsetPadding } from '../../../../widgets/keyboard_aware';
import { showPictures } from '../../../../widgets/show_pictures';
import { TextArea } from '../../../../widgets/text_area';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { pickRemarkPhotos, uploadRemarkPhotos } from '../data/remark_photos';
import { stopName, type TripPoiItem } from '../data/trip_models';
import styles from './trip_poi_remark_editor_sheet.module.css';

const longest = { text: 300, photos: 6 };

export interface Remark {
  readonly content: string;
  /** Addresses of its photos. */
  readonly imageList: readonly string[];
}

interface Props {
  heading: string;
  /** What the remark belongs to. */
  title: string;
  hint: string;
  /** As it is stored. */
  remark: Remark;
  /** What was written before and never saved: the user goes on with it. */
  unsaved?: Remark;
  onChange?: (remark: Remark) => void;
  /** Answers whether the remark is saved; if not, the sheet stays open with all that was written. */
  onSave: (remark: Remark) => boolean | Promise<boolean>;
}

/** What the sheet says of a stop. */
export function aboutStop(stop: TripPoiItem) {
  const { content = '', imageList = [] } = stop.tripRemarkVo ?? {};
  const remark: Remark = { content, imageList };
  return { heading: '备注/游玩体验', title: stopName(stop), hint: '添加备注/记录游玩体验', remark };
}

const isSame = (a: Remark, b: Remark) => a.content === b.content && `${a.imageList}` === `${b.imageList}`;

/** Where a traveller writes about a stop or a day, with photos. Whatever closes it saves what was changed. */
export function TripPoiRemarkEditorSheet(props: Props & { onClose: () => void }) {
  const { heading, title, hint } = props;
  const { written, change, work, complete, leave, addPhotos } = useWriting(props);
  useBackGuard(true, leave);
  return (
    <div className={styles.stage}>
      <KeyboardInsetPadding>
        <div className={styles.column}>
          <button type="button" className={styles.outside} aria-label="完成并关闭" onClick={complete} />
          <AppTextScaleScope>
            <section className={styles.sheet} role="dialog" aria-label={heading} inert={work === 'saving'}>
              <header className={styles.header}>
                <NotebookPen size={22} strokeWidth={1.8} />
                <h2>{heading}</h2>
                <Button look="plain" onClick={complete}>
                  完成
                </Button>
              </header>
              <KeyboardAwareScrollView className={styles.content}>
                <p className={styles.title}>
                  <MapPin size={16} />
                  {title}
                </p>
                <TextArea
                  rows={6}
                  placeholder={hint}
                  text={written.content}
                  limit={longest.text}
                  onChange={content => change(() => ({ content }))}
                />
                <Button
                  look="secondary"
                  className={styles.add}
                  disabled={work !== undefined || written.imageList.length >= longest.photos}
                  onClick={addPhotos}
                >
                  <ImagePlus size={18} />
                  添加图片 {written.imageList.length}/{longest.photos}
                </Button>
                <Photos
                  images={written.imageList}
                  onRemove={index =>
                    change(({ imageList }) => ({ imageList: imageList.filter((_, i) => i !== index) }))
                  }
                />
              </KeyboardAwareScrollView>
            </section>
          </AppTextScaleScope>
        </div>
      </KeyboardInsetPadding>
    </div>
  );
}

/** Resolves with true when the user is done with it, and with nothing when the page below went away. */
TripPoiRemarkEditorSheet.show = (props: Props) =>
  nav.show<true>(close => <TripPoiRemarkEditorSheet {...props} onClose={() => close(true)} />, {
    transition: 'sheet',
    dismissible: false,
  });

/** What is written so far, and what is being done with it. */
function useWriting({ remark, unsaved, onChange, onSave, onClose }: Props & { onClose: () => void }) {
  const [first] = useState(unsaved ?? remark);
  const [written, setWritten] = useState(first);
  const [work, setWork] = useState<'picking' | 'uploading' | 'saving'>();
  const [hasFailed, setFailed] = useState(false);
  const change = (part: (last: Remark) => Partial<Remark>) => setWritten(last => ({ ...last, ...part(last) }));

  const tell = useEffectEvent(() => onChange?.(written));
  useEffect(() => {
    if (written !== first) tell();
  }, [written, first]);

  const complete = async () => {
    if (work === 'uploading' || work === 'saving') return;
    hideKeyboard();
    if (!isSame(written, remark)) {
      setWork('saving');
      const isSaved = await onSave(written);
      setWork(undefined);
      setFailed(!isSaved);
      if (!isSaved) return;
    }
    onClose();
  };
  // What cannot be saved must not hold the user here for ever.
  const leave = async () => {
    if (!hasFailed || work) return complete();
    const question = { title: '放弃修改？', message: '修改还没有保存，离开后会丢失。' };
    if (await showConfirm({ ...question, cancel: '继续编辑', confirm: '放弃', isDanger: true })) onClose();
  };
  const addPhotos = async () => {
    hideKeyboard();
    setWork('picking');
    const paths = await pickRemarkPhotos(longest.photos - written.imageList.length);
    if (paths.length) {
      setWork('uploading');
      const add = (address: string) => change(({ imageList }) => ({ imageList: [...imageList, address] }));
      await withLoadingToast(uploadRemarkPhotos(paths, add), '上传中');
    }
    setWork(undefined);
  };
  return { written, change, work, complete, leave, addPhotos };
}

const Photos = ({ images, onRemove }: { images: readonly string[]; onRemove: (index: number) => void }) => (
  <ul className={styles.photos}>
    {images.map((image, i) => (
      <li key={i}>
        <button type="button" aria-label={`照片${i + 1}`} onClick={() => showPictures(images, i)}>
          <AppCachedNetworkImage imageUrl={image} className={styles.photo} errorView={<ImageOff size={22} />} />
        </button>
        <button type="button" className={styles.remove} aria-label={`删除照片${i + 1}`} onClick={() => onRemove(i)}>
          <X size={14} />
        </button>
      </li>
    ))}
  </ul>
);
