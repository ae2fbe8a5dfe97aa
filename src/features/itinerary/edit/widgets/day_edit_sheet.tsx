import { ChevronRight, MapPin, NotebookPen } from 'lucide-react';
import { useState } from 'react';
import { useBackGuard } from '../../../../navigation/page_hooks';
import { hideKeyboard } from '../../../../platform/keyboard';
import { toast } from '../../../../utils/toast';
import { Button, FooterBar } from '../../../../widgets/button';
import { showConfirm } from '../../../../widgets/dialog';
import { TextArea } from '../../../../widgets/text_area';
import { TextInput } from '../../../../widgets/text_input';
import type { TripDayItem } from '../../trip/data/trip_models';
import { PhotoField } from '../../trip/widgets/photo_field';
import { useDraft } from '../../trip/widgets/use_draft';
import { showWritingSheet, WritingSheet } from '../../trip/widgets/writing_sheet';
import { autoTitled, dayDraft, finishedDay, titled } from '../data/day_draft';
import type { DayDraft } from '../data/open_sheet';
import { autoTitles } from '../data/trip_plan';
import styles from './day_edit_sheet.module.css';
import { FillButton } from './fill_button';
import { pickTime } from './time_pickers';

interface Props {
  day: TripDayItem;
  dayIndex: number;
  dayCount: number;
  showEnglishTitle: boolean;
  /** What was entered before and never applied: the user goes on with it. */
  unsaved?: DayDraft | undefined;
  onChange: (draft: DayDraft) => void;
}

/** What is said of a day as a whole. Whatever closes the sheet applies it. */
export const showDayEditSheet = (props: Props) =>
  showWritingSheet<Partial<TripDayItem> | 'delete'>(close => <DayEditSheet {...props} onClose={close} />);

function DayEditSheet(props: Props & { onClose: (result: Partial<TripDayItem> | 'delete') => void }) {
  const { day, dayIndex, dayCount, showEnglishTitle, unsaved, onChange, onClose } = props;
  const [draft, change] = useDraft(unsaved ?? dayDraft(day), onChange);
  const [isUploading, setUploading] = useState(false);
  const cities = autoTitles(day).cnName;

  const leave = () => {
    if (!isUploading) onClose(finishedDay(draft, day));
  };
  const complete = () => {
    if (draft.cnName.trim()) leave();
    else toast.text('标题不可为空');
  };
  const remove = async () => {
    if (dayCount < 2) return toast.text('至少要有一天');
    const question = { title: '是否要删除当日行程？', confirm: '确认', hasButtons: true, dismissible: false };
    if (await showConfirm(question)) onClose('delete');
  };
  const chooseStart = async () => {
    const startTime = await pickTime('出发时间', draft.startTime);
    if (startTime) change(() => ({ startTime }));
  };
  useBackGuard(true, leave);
  return (
    <WritingSheet
      heading={`编辑第${dayIndex + 1}天`}
      className={styles.sheet}
      action={
        <Button look="plain" className={styles.delete} disabled={isUploading} onClick={remove}>
          删除此天
        </Button>
      }
      onTapOutside={leave}
    >
      {cities && (
        <p className={styles.cities}>
          <MapPin size={16} />
          <span>{cities}</span>
        </p>
      )}
      <div className={styles.content}>
        <section className={styles.card}>
          <h3>标题</h3>
          <div className={styles.titles}>
            <div>
              <TextInput
                placeholder="输入中文"
                className={styles.title}
                text={draft.cnName}
                onChange={cnName => change(last => titled(last, day, { cnName }))}
              />
              {showEnglishTitle && (
                <TextInput
                  placeholder="输入英文"
                  className={styles.title}
                  text={draft.enName}
                  onChange={enName => change(last => titled(last, day, { enName }))}
                />
              )}
            </div>
            <FillButton
              label={['生成', '标题']}
              disabled={!day.dayPoiList.length}
              onTap={() => {
                hideKeyboard(); // ends a word that is still being composed
                change(last => autoTitled(last, day));
              }}
            />
          </div>
          <button type="button" className={styles.start} onClick={chooseStart}>
            <h3>出发时间</h3>
            <span>{draft.startTime}</span>
            <ChevronRight size={18} className={styles.arrow} />
          </button>
        </section>
        <section className={styles.card}>
          <h3>
            <NotebookPen size={18} className={styles.memo} />
            备注
          </h3>
          <TextArea
            rows={4}
            placeholder="记录今日行程备注、注意事项…"
            text={draft.dayTips}
            onChange={dayTips => change(() => ({ dayTips }))}
          />
        </section>
        <section className={styles.card}>
          <PhotoField
            images={draft.clientImageList}
            onChange={put => change(last => ({ clientImageList: put(last.clientImageList) }))}
            onUploading={setUploading}
          />
        </section>
      </div>
      <FooterBar>
        <Button disabled={isUploading} onClick={complete}>
          完成
        </Button>
      </FooterBar>
    </WritingSheet>
  );
}
