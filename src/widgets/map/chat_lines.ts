import { type RefObject, useEffect, useMemo, useState } from 'react';
import { type ChatGroupDestination, inReadingOrder } from '../../services/chat_group';
import { repeatWhileSeen } from '../../utils/repeat_while_seen';

const period = 2000;

/** Which of its chat lines each destination shows. */
export interface ChatTicker {
  /** The group that has changed last; -1 before the first change. */
  group: number;
  shown: readonly number[];
}

/** Moves one group of destinations to their next line, then the next group. A group has at most a quarter of them. */
export function nextLines({ group, shown }: ChatTicker, lineCounts: readonly number[]): ChatTicker {
  const rotating = [...lineCounts.keys()].filter(i => (lineCounts[i] ?? 0) > 1);
  const count = Math.ceil(rotating.length / 4);
  const next = (group + 1) % Math.ceil(rotating.length / count);
  const moving = Array.from({ length: count }, (_, i) => rotating[(next * count + i) % rotating.length]);
  return {
    group: next,
    shown: shown.map((line, i) => (moving.includes(i) ? (line + 1) % (lineCounts[i] ?? 1) : line)),
  };
}

const linesOf = ({ chatList }: ChatGroupDestination) => inReadingOrder(chatList).map(({ content = '' }) => content);

/** One chat line for each destination, '' where nobody wrote. They change as time passes, while the view is seen. */
export function useChatLines(
  destinations: readonly ChatGroupDestination[],
  view: RefObject<HTMLElement | null>,
): string[] {
  const lines = useMemo(() => destinations.map(linesOf), [destinations]);
  const start = { lines, group: -1, shown: lines.map(() => 0) };
  const [ticker, setTicker] = useState<ChatTicker & { lines: string[][] }>(start);
  if (ticker.lines !== lines) setTicker(start);

  useEffect(() => {
    const lineCounts = lines.map(each => each.length);
    if (!lineCounts.some(count => count > 1)) return;
    const moveOn = () => setTicker(now => ({ lines, ...nextLines(now, lineCounts) }));
    return repeatWhileSeen(view.current as HTMLElement, moveOn, period);
  }, [lines, view]);
  return lines.map((each, i) => each[ticker.shown[i] ?? 0] ?? '');
}
