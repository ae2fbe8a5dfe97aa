import { CircleAlert, Plus } from 'lucide-react';
import { useEffect } from 'react';
import { nav } from '../../../navigation/navigator';
import { hideKeyboard } from '../../../platform/keyboard';
import { pickMedia } from '../../../platform/media_picker';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { Button } from '../../../widgets/button';
import { SheetHeader } from '../../../widgets/dialog';
import { KeyboardAwareScrollView } from '../../../widgets/keyboard_aware';
import { PhotoTile } from '../../../widgets/photo_tile';
import { Sortable } from '../../../widgets/sortable/sortable';
import { Spinner } from '../../../widgets/spinner';
import { TextArea } from '../../../widgets/text_area';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import {
  type CommentForm,
  type CommentPicture,
  commentFormProvider,
  mostCharacters,
  mostPictures,
} from '../data/comment_form';
import styles from './comment_form_panel.module.css';
import { StarChoice } from './stars';

/** Lets the user write a comment on a place. The text is kept until it is sent, even when the panel is closed. */
export const showCommentForm = (poiUid: string, poiName: string) =>
  nav.show<void>(close => <CommentFormPanel poiUid={poiUid} poiName={poiName} onClose={() => close()} />);

interface Props {
  poiUid: string;
  poiName: string;
  onClose: () => void;
}

function CommentFormPanel({ poiUid, poiName, onClose }: Props) {
  const form = commentFormProvider(poiUid);
  const { rating, content, pictures, work } = useValue(form);
  useEffect(() => () => form.takeBack(), [form]);
  const submit = async () => {
    hideKeyboard();
    const problem = await whileLoggedIn(
      () => form.submit(),
      problem => problem === '',
    );
    if (problem) toast.text(problem);
    if (problem !== '') return;
    toast.success('提交成功');
    onClose();
  };
  return (
    <section className={styles.panel} role="dialog" aria-label="点评">
      <SheetHeader title={`点评【${poiName}】`} onClose={onClose} />
      <KeyboardAwareScrollView className={styles.content}>
        <div className={styles.form} inert={work !== undefined}>
          <div className={styles.rating}>
            选择评分星级：
            <StarChoice rating={rating} onRate={rating => form.write({ rating })} />
          </div>
          <TextArea
            text={content}
            limit={mostCharacters}
            length={content.length} // counted in the same way as by the server
            placeholder="分享您的旅行"
            rows={5}
            onChange={content => form.write({ content })}
          />
          <h3>
            图片上传 ({pictures.length}/{mostPictures})
          </h3>
          <Pictures form={form} pictures={pictures} />
        </div>
      </KeyboardAwareScrollView>
      <Button size="l" className={styles.submit} isBusy={work !== undefined} onClick={submit}>
        提交
      </Button>
    </section>
  );
}

interface PicturesProps {
  form: CommentForm;
  pictures: readonly CommentPicture[];
}

/** A long press on a picture lets the user drag it to another place. */
function Pictures({ form, pictures }: PicturesProps) {
  const add = async () => {
    hideKeyboard();
    form.addPictures(await pickMedia({ limit: mostPictures - pictures.length }));
  };
  const replace = async (picture: CommentPicture) => {
    hideKeyboard();
    const [path] = await pickMedia({ limit: 1 });
    if (path) form.replacePicture(picture, path);
  };
  return (
    <Sortable
      className={styles.pictures}
      hold={500}
      othersStay
      onMove={(from, to) => form.movePicture(from, to > from ? to - 1 : to)}
    >
      {pictures.map((picture, i) => (
        <div key={picture.key} data-grip>
          <PhotoTile
            imageUrl={picture.url ?? picture.path ?? ''}
            label={`图片${i + 1}`}
            onTap={() => replace(picture)}
            onRemove={() => form.removePicture(picture)}
          >
            <Upload status={picture.status} />
          </PhotoTile>
        </div>
      ))}
      {pictures.length < mostPictures && (
        <button type="button" className={styles.add} aria-label="添加图片" data-stays onClick={add}>
          <Plus size={28} strokeWidth={1.6} />
        </button>
      )}
    </Sortable>
  );
}

const Upload = ({ status }: Pick<CommentPicture, 'status'>) =>
  status !== 'uploaded' && (
    <span className={styles.upload}>
      {status === 'failed' ? <CircleAlert size={20} /> : <Spinner size={20} />}
      {status === 'failed' ? '上传失败' : '上传中'}
    </span>
  );
