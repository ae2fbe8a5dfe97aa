/*
 * Lets the user select, move, copy, add and delete the days of the trip in the shared edit
 * notifier. The page owns the selection, while the list and the footer report new ones through
 * `select`. Days are passed around as indexes from 0, so each operation that shifts them has to
 * set a matching selection or rely on the page to limit it.
 */
import { useState } from 'react';
import { useClose } from '../../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../../navigation/route_error';
import type { TripEditTocArgs } from '../../../../navigation/route_types';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { Button, FooterBar } from '../../../../widgets/button';
import { PageNav } from '../../../../widgets/page_nav';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { ContentsList } from '../widgets/contents_list';
import { confirmDeletion } from '../widgets/prompts';
import styles from './trip_edit_toc_page.module.css';

/** The table of contents of the edited trip, where days can be reordered. Each change is applied at once. */
export default function TripEditTocPage({ initialDayIndex, currentDayIndex }: TripEditTocArgs) {
  const notifier = itineraryEditProvider();
  const { editMode, detail } = useValue(notifier);
  const [wanted, select] = useState<number | undefined>(initialDayIndex);
  const days = detail.dayList;
  if (!editMode || !days.length) return <RouteErrorPage text="请先打开要编辑的路书" />;

  // Deleting does not change `wanted`, which may then point past the end. With the last of 5 days
  // selected, `wanted` is 4; after its deletion 4 days are left and the selection becomes 3.
  const selected = wanted === undefined ? undefined : Math.min(wanted, days.length - 1);
  return (
    <>
      <PageNav title="路书目录" />
      <ContentsList
        days={days}
        selected={selected}
        onSelect={select}
        onMove={(from, to) => {
          // The selection goes along with the moved day instead of staying at its old index.
          notifier.moveDay(from, to);
          select(to);
        }}
      />
      <Footer currentDayIndex={currentDayIndex} selected={selected} onSelect={select} />
    </>
  );
}

interface FooterProps {
  /** The day that the editor showed when the page was opened. */
  currentDayIndex: number;
  /**
   * Undefined if no day is selected. Then deleting and copying are disabled, and a new day goes to
   * the end.
   */
  selected: number | undefined;
  onSelect: (dayIndex: number) => void;
}

/** The buttons for the selected day. */
function Footer({ currentDayIndex, selected, onSelect }: FooterProps) {
  const close = useClose<'/trip/edit/toc'>();
  const notifier = itineraryEditProvider();
  const last = useValue(notifier).detail.dayList.length - 1;
  // An index, not an identity. It has to be shifted when a day is added in front of it.
  const [current, setCurrent] = useState(currentDayIndex);
  const isSelected = selected !== undefined;
  const copy = () => {
    if (!isSelected) return;
    notifier.copyDayAfter(selected);
    onSelect(selected + 1);
    toast.text('复制成功');
  };
  const add = () => {
    const before = selected ?? last;
    notifier.addDayAfter(before);
    onSelect(before + 1);
    // With `current` 3 and day 1 selected, the new day takes index 2 and the current one moves on
    // to 4. A day added after the current one leaves it alone.
    if (before < current) setCurrent(current + 1);
  };
  // The last remaining day cannot be deleted, since `last` is 0 then. The button for jumping
  // closes the page with the selected index as its result and is left out for the day that counts
  // as current.
  return (
    <AppTextScaleScope>
      <FooterBar className={styles.footer}>
        <Button
          look="plain"
          className={styles.delete}
          disabled={!isSelected || !last}
          onClick={() => isSelected && deleteDay(selected)}
        >
          删除
        </Button>
        <Button look="plain" disabled={!isSelected} onClick={copy}>
          复制
        </Button>
        {isSelected && selected !== Math.min(current, last) && (
          <Button look="secondary" onClick={() => close(selected)}>
            跳转至D{selected + 1}
          </Button>
        )}
        <Button onClick={add}>添加一天</Button>
      </FooterBar>
    </AppTextScaleScope>
  );
}

/**
 * Asks first and deletes only if the user agrees. The question counts from 1: index 2 with the
 * name 东京 gives 【第3天·东京】, and a blank name is left out together with its dot.
 */
async function deleteDay(dayIndex: number) {
  const notifier = itineraryEditProvider();
  const name = notifier.state.detail.dayList[dayIndex]?.cnName?.trim();
  const question = `确定要删除【第${dayIndex + 1}天${name ? `·${name}` : ''}】吗?`;
  if (await confirmDeletion(question)) notifier.deleteDay(dayIndex);
}
