import { useState } from 'react';
import { useClose } from '../../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../../navigation/route_error';
import type { TripEditTocArgs } from '../../../../navigation/route_types';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { Button, FooterBar } from '../../../../widgets/button';
import { showConfirm } from '../../../../widgets/dialog';
import { PageNav } from '../../../../widgets/page_nav';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { ContentsList } from '../widgets/contents_list';
import styles from './trip_edit_toc_page.module.css';

/** The contents of the trip in the editor, where its days are put in order. Every change is made at once. */
export default function TripEditTocPage({ initialDayIndex, currentDayIndex }: TripEditTocArgs) {
  const close = useClose<'/trip/edit/toc'>();
  const notifier = itineraryEditProvider();
  const { editMode, detail } = useValue(notifier);
  const [wanted, select] = useState<number | undefined>(initialDayIndex);
  const [shown, setShown] = useState(currentDayIndex);
  const days = detail.dayList;
  if (!editMode || !days.length) return <RouteErrorPage text="请先打开要编辑的路书" />;

  const last = days.length - 1;
  const selected = wanted === undefined ? undefined : Math.min(wanted, last);
  const add = () => {
    const before = selected ?? last;
    notifier.addDayAfter(before);
    select(before + 1);
    if (before < shown) setShown(shown + 1);
  };
  return (
    <>
      <PageNav title="路书目录" />
      <ContentsList
        days={days}
        selected={selected}
        onSelect={select}
        onMove={(from, to) => {
          notifier.moveDay(from, to);
          select(to);
        }}
      />
      <AppTextScaleScope>
        <FooterBar className={styles.footer}>
          <Button
            look="plain"
            className={styles.delete}
            disabled={selected === undefined || !last}
            onClick={() => deleteDay(selected)}
          >
            删除
          </Button>
          <Button
            look="plain"
            disabled={selected === undefined}
            onClick={() => {
              if (selected === undefined) return;
              notifier.copyDayAfter(selected);
              select(selected + 1);
              toast.text('复制成功');
            }}
          >
            复制
          </Button>
          {selected !== undefined && selected !== Math.min(shown, last) && (
            <Button look="secondary" onClick={() => close(selected)}>
              跳转至D{selected + 1}
            </Button>
          )}
          <Button onClick={add}>添加一天</Button>
        </FooterBar>
      </AppTextScaleScope>
    </>
  );
}

async function deleteDay(dayIndex = 0) {
  const notifier = itineraryEditProvider();
  const name = notifier.state.detail.dayList[dayIndex]?.cnName?.trim();
  const title = `确定要删除【第${dayIndex + 1}天${name ? `·${name}` : ''}】吗?`;
  if (await showConfirm({ title, confirm: '确认', hasButtons: true, dismissible: false })) notifier.deleteDay(dayIndex);
}
