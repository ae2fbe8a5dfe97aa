/*
 * Gathers the app's list gestures on one page: pulling to refresh, loading more near the end,
 * scrolling to a row, swiping between days and swiping a row aside. Counters in the component's
 * state make the effect of each gesture visible as text. A limited text field and some skeletons
 * complete the page.
 */
import { useRef, useState } from 'react';
import { animateScroll, scrollTopOf } from '../../src/utils/animated_scroll';
import { delay } from '../../src/utils/promises';
import { toast } from '../../src/utils/toast';
import { ScrollArea } from '../../src/widgets/scroll_area';
import { Skeleton } from '../../src/widgets/skeleton';
import { SwipeBetween } from '../../src/widgets/swipe_between';
import { SwipeCell } from '../../src/widgets/swipe_cell';
import { TextInput } from '../../src/widgets/text_input';

const row = { minHeight: 56, padding: 16, borderBottom: '1px solid var(--line)' };

function scrollToRow(area: HTMLElement | null, index: number) {
  // The rows must be direct children of the scroll area, as they are found by index: 9 is the
  // tenth row. Without an area or such a row nothing happens. Inside this function "row" is the
  // element and hides the style of that name.
  const row = area?.children[index];
  if (area && row) animateScroll(area, { top: scrollTopOf(row, area) }, { milliseconds: 300, curve: 'ease-in-out' });
}

export default function Lists() {
  const area = useRef<HTMLDivElement>(null);
  // Nearing the end turns 15 rows into 30, then 45; from there on each call counts as a failed
  // load. Two calls within one render add 15 rows once, because both start from the same count,
  // whereas failures count up from their latest value.
  const [count, setCount] = useState(15);
  const [tab, setTab] = useState(1);
  const [text, setText] = useState('');
  const [refreshed, setRefreshed] = useState(0);
  const [failed, setFailed] = useState(0);
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <TextInput placeholder="五个字以内" text={text} limit={5} onChange={setText} />
      <button type="button" onClick={() => scrollToRow(area.current, 9)}>
        到第10行
      </button>
      <p style={{ padding: '0 16px' }}>
        第{tab}天，刷新{refreshed}次
      </p>
      {failed > 0 && <p>加载失败{failed}次</p>}
      <SwipeBetween className="tabs" onNext={() => setTab(tab + 1)} onPrevious={() => setTab(tab - 1)}>
        <div style={{ height: 300 }}>
          <ScrollArea
            ref={area}
            onRefresh={async () => {
              // The pause keeps the refresh pending long enough to be seen.
              await delay(700);
              setRefreshed(refreshed + 1);
            }}
            onNearEnd={() => (count < 45 ? setCount(count + 15) : setFailed(times => times + 1))}
          >
            {Array.from({ length: count }, (_, i) => (
              <p key={i} style={row}>
                第{i + 1}行
              </p>
            ))}
          </ScrollArea>
        </div>
      </SwipeBetween>
      {['早餐', '门票'].map(bill => (
        <SwipeCell
          key={bill}
          label="删除"
          onAction={async () => {
            toast.text(`保留${bill}`);
            // The answer false goes with the toast, which says that the bill is kept; the list of
            // bills is fixed and loses no row.
            return false;
          }}
        >
          <button type="button" style={{ ...row, width: '100%' }} onClick={() => toast.text(`编辑${bill}`)}>
            {bill}
          </button>
        </SwipeCell>
      ))}
      <div style={{ display: 'grid', gap: 12, padding: 16 }}>
        <Skeleton height={120} radius={12} />
        <Skeleton height={16} width="60%" />
        <Skeleton height={16} />
      </div>
    </div>
  );
}
