/*
 * Lets the user edit a copy of a day and turns it into one result when the sheet closes: the
 * changed fields, or 'delete'. Every input goes through `change`, which updates the draft, and
 * `onChange` lets the caller keep it in case the app ends. The day itself is not touched here; the
 * caller applies the result after the promise resolves.
 */
import { ChevronRight, MapPin, NotebookPen } from 'lucide-react';
import { useState } from 'react';
import { useBackGuard } from '../../../../navigation/page_hooks';
import { hideKeyboard } from '../../../../platform/keyboard';
import { toast } from '../../../../utils/toast';
import { Button, FooterBar } from '../../../../widgets/button';
import { TextArea } from '../../../../widgets/text_area';
import { TextInput } from '../../../../widgets/text_input';
import type { TripDayItem } from '../../trip/data/trip_models';
import { PhotoField } from '../../trip/widgets/photo_field';
import { type ChangeDraft, useDraft } from '../../trip/widgets/use_draft';
import { showWritingSheet, WritingSheet } from '../../trip/widgets/writing_sheet';
import { autoTitled, dayDraft, finishedDay, titled } from '../data/day_draft';
import type { DayDraft } from '../data/open_sheet';
import { autoTitles } from '../data/trip_plan';
import styles from './day_edit_sheet.module.css';
import { FillButton } from './fill_button';
import { confirmDeletion } from './prompts';
import { pickTime } from './time_pickers';

interface Props {
  day: TripDayItem;
  dayIndex: number;
  /**
   * The number of days in the trip, needed to refuse the deletion of the last one.
   */
  dayCount: number;
  showEnglishTitle: boolean;
  /** What the user entered before the app ended, to go on with. */
  unsaved?: DayDraft | undefined;
  onChange: (draft: DayDraft) => void;
}

/** The sheet for the title, the note and the start of a day. Closing it in any way applies the changes. */
export const showDayEditSheet = (props: Props) =>
  showWritingSheet<Partial<TripDayItem> | 'delete'>(close => <DayEditSheet {...props} onClose={close} />);

function DayEditSheet(props: Props & { onClose: (result: Partial<TripDayItem> | 'delete') => void }) {
  const { day, dayIndex, dayCount, showEnglishTitle, unsaved, onChange, onClose } = props;
  // A kept draft wins over the day's stored values, so the user goes on where the work stopped.
  const [draft, change] = useDraft(unsaved ?? dayDraft(day), onChange);
  // While true, both buttons are disabled and `leave` does nothing, so the sheet cannot close with
  // a draft that still lacks the photos on their way.
  const [isUploading, setUploading] = useState(false);
  // Made from the stored day, not from the draft, so the line does not change while the user types
  // a title.
  const cities = autoTitles(day).cnName;

  // The shared way out for a tap outside, the back action and the finish button. `finishedDay`
  // compares nothing until this moment; it gets the last draft together with the original day.
  const leave = () => {
    if (!isUploading) onClose(finishedDay(draft, day));
  };
  // Only the finish button insists on a Chinese title, and spaces alone do not count. The other
  // ways out go straight to `leave`, so a blank title can reach `finishedDay`.
  const complete = () => {
    if (draft.cnName.trim()) leave();
    else toast.text('标题不可为空');
  };
  const remove = async () => {
    // A trip keeps at least one day: with `dayCount` 1 the user gets a message and no question.
    // With 2 or more, the sheet closes only after the user confirms.
    if (dayCount < 2) toast.text('至少要有一天');
    else if (await confirmDeletion('是否要删除当日行程？')) onClose('delete');
  };
  // Sends the back action through `leave`, so going back applies the draft instead of dropping it.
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
      <Fields day={day} draft={draft} change={change} hasEnglish={showEnglishTitle} onUploading={setUploading} />
      <FooterBar>
        <Button disabled={isUploading} onClick={complete}>
          完成
        </Button>
      </FooterBar>
    </WritingSheet>
  );
}

interface FieldsProps {
  day: TripDayItem;
  draft: DayDraft;
  /**
   * Takes a function from the latest draft to the changed fields. An upload can end after other
   * edits, so its photos must be added to `last`, not to the draft of an earlier render.
   */
  change: ChangeDraft<DayDraft>;
  hasEnglish: boolean;
  onUploading: (isUploading: boolean) => void;
}

function Fields({ onUploading, ...titles }: FieldsProps) {
  const { draft, change } = titles;
  return (
    <div className={styles.content}>
      <section className={styles.card}>
        <Titles {...titles} />
        <StartTime time={draft.startTime} onChange={startTime => change(() => ({ startTime }))} />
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
          onUploading={onUploading}
        />
      </section>
    </div>
  );
}

/** The day's title: the user's own, or made of the cities of its stops. */
function Titles({ day, draft, change, hasEnglish }: Omit<FieldsProps, 'onUploading'>) {
  const fill = () => {
    hideKeyboard(); // finishes a word that is still being composed
    // Uses `last` because finishing the composed word above may have just changed the draft; the
    // `draft` of this render would not have that word yet.
    change(last => autoTitled(last, day));
  };
  return (
    <>
      <h3>标题</h3>
      <div className={styles.titles}>
        <div>
          <TextInput
            placeholder="输入中文"
            className={styles.title}
            text={draft.cnName}
            onChange={cnName => change(last => titled(last, day, { cnName }))}
          />
          {hasEnglish && (
            <TextInput
              placeholder="输入英文"
              className={styles.title}
              text={draft.enName}
              onChange={enName => change(last => titled(last, day, { enName }))}
            />
          )}
        </div>
        <FillButton label={['生成', '标题']} disabled={!day.dayPoiList.length} onTap={fill} />
      </div>
    </>
  );
}

function StartTime({ time, onChange }: { time: string; onChange: (time: string) => void }) {
  const choose = async () => {
    const chosen = await pickTime(time);
    // Without a chosen time the old one stays.
    if (chosen) onChange(chosen);
  };
  return (
    <button type="button" className={styles.start} onClick={choose}>
      <h3>出发时间</h3>
      <span>{time}</span>
      <ChevronRight size={18} className={styles.arrow} />
    </button>
  );
}
