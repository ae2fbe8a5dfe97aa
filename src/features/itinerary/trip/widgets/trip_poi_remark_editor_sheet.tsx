import { MapPin, NotebookPen } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useBackGuard } from '../../../../navigation/page_hooks';
import { hideKeyboard } from '../../../../platform/keyboard';
import { Button } from '../../../../widgets/button';
import { showConfirm } from '../../../../widgets/dialog';
import { KeyboardAwareScrollView } from '../../../../widgets/keyboard_aware';
import { TextArea } from '../../../../widgets/text_area';
import { onUserGone } from '../../../auth/data/user_session';
import { stopName, type TripPoiItem } from '../data/trip_models';
import { isSameRemark, type Remark } from '../data/trip_notes';
import { PhotoField } from './photo_field';
import styles from './trip_poi_remark_editor_sheet.module.css';
import { useDraft } from './use_draft';
import { showWritingSheet, WritingSheet } from './writing_sheet';

interface Props {
  heading: string;
  /** The name of the stop or day. */
  title: string;
  hint: string;
  /** The stored remark. */
  remark: Remark;
  /** A remark that was written earlier but never saved, to go on with. */
  unsaved?: Remark;
  onChange?: (remark: Remark) => void;
  /** Returns whether the remark was saved. If not, the sheet stays open with the text and the photos. */
  onSave: (remark: Remark) => boolean | Promise<boolean>;
}

/** The sheet's texts for a stop, and the stop's remark. */
export function aboutStop(stop: TripPoiItem) {
  const { content = '', imageList = [] } = stop.tripRemarkVo ?? {};
  const remark: Remark = { content, imageList };
  return { heading: '备注/游玩体验', title: stopName(stop), hint: '添加备注/记录游玩体验', remark };
}

interface SheetProps extends Props {
  onClose: (isDone?: true) => void;
}

/** The sheet for a note with photos about a stop or a day. Closing it in any way saves the changes. */
export function TripPoiRemarkEditorSheet(props: SheetProps) {
  const { heading, title, hint, remark, unsaved, onChange, onClose } = props;
  const [written, change] = useDraft(unsaved ?? remark, onChange);
  const { isSaving, setUploading, complete, leave } = useSaving(written, props);
  useBackGuard(true, leave);
  useEffect(() => onUserGone(() => onClose()), []); // the next user must neither read nor save it
  return (
    <WritingSheet
      heading={heading}
      icon={<NotebookPen size={22} strokeWidth={1.8} />}
      action={
        <Button look="plain" onClick={complete}>
          完成
        </Button>
      }
      isInert={isSaving}
      onTapOutside={complete}
    >
      <KeyboardAwareScrollView className={styles.content}>
        <p className={styles.title}>
          <MapPin size={16} />
          {title}
        </p>
        <TextArea
          rows={6}
          placeholder={hint}
          text={written.content}
          limit={300}
          onChange={content => change(() => ({ content }))}
        />
        <PhotoField
          images={written.imageList}
          onChange={put => change(({ imageList }) => ({ imageList: put(imageList) }))}
          onUploading={setUploading}
        />
      </KeyboardAwareScrollView>
    </WritingSheet>
  );
}

/** Saves when the user leaves. After a failed save, the user can also leave without saving. */
function useSaving(written: Remark, { remark, onSave, onClose }: SheetProps) {
  const [work, setWork] = useState<'uploading' | 'saving'>();
  const [hasFailed, setFailed] = useState(false);

  const complete = async () => {
    if (work) return;
    hideKeyboard();
    if (!isSameRemark(written, remark)) {
      setWork('saving');
      const isSaved = await onSave(written);
      setWork(undefined);
      setFailed(!isSaved);
      if (!isSaved) return;
    }
    onClose(true);
  };
  const leave = async () => {
    if (work === 'saving') return onClose(); // the save goes on without the sheet
    if (!hasFailed) return complete();
    const question = { title: '放弃修改？', message: '修改还没有保存，离开后会丢失。' };
    if (await showConfirm({ ...question, cancel: '继续编辑', confirm: '放弃', isDanger: true })) onClose(true);
  };
  const setUploading = (isUploading: boolean) => setWork(isUploading ? 'uploading' : undefined);
  return { isSaving: work === 'saving', setUploading, complete, leave };
}

/** Resolves with true when the user has finished, and with nothing if the sheet was closed for another reason. */
TripPoiRemarkEditorSheet.show = (props: Props) =>
  showWritingSheet<true>(close => <TripPoiRemarkEditorSheet {...props} onClose={close} />);
