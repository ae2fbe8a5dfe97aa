import { memo, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { type Entry, nav } from './navigator';
import { EntryContext } from './page_hooks';
import { RouteErrorBoundary } from './route_error';
import { isCovered, type Move, moveBetween } from './stack_moves';
import styles from './stack_view.module.css';

/** The content of an entry. After a reload, covered pages are made only when they are uncovered. */
const Content = memo(({ entry, isHidden }: { entry: Entry; isHidden: boolean }) => {
  const [isMade, setMade] = useState(!isHidden);
  if (!isMade && !isHidden) setMade(true);
  return (
    isMade && (
      <EntryContext value={entry}>
        <RouteErrorBoundary>{entry.content}</RouteErrorBoundary>
      </EntryContext>
    )
  );
});

const timing = { easing: 'cubic-bezier(.2,.8,.2,1)', fill: 'both' } as const;
const frames = {
  none: [],
  slide: [{ transform: 'translate3d(100%,0,0)' }, { transform: 'none' }],
  sheet: [{ transform: 'translate3d(0,100%,0)' }, { transform: 'none' }],
  fade: [{ opacity: 0 }, { opacity: 1 }],
};
const parallax = [{ transform: 'none' }, { transform: 'translate3d(-30%,0,0)' }];

/** Moves an entry in or out. If it is a page, what lies below moves, too. */
async function animate({ entry, isComing, under }: Move, elementOf: (entry: Entry) => HTMLElement) {
  const run = (element: Element | null, keyframes: Keyframe[]) =>
    element?.animate(isComing ? keyframes : keyframes.toReversed(), { ...timing, duration: entry.duration });
  const element = elementOf(entry);
  const isPage = entry.kind === 'page';
  const barrier = isPage ? undefined : run(element.firstElementChild, frames.fade);
  const own = run(isPage ? element : element.lastElementChild, frames[entry.transition]);
  const below = isPage ? under.map(e => run(elementOf(e), parallax)) : [];
  await own?.finished;
  // An entry that closes keeps its last position until it is removed.
  for (const animation of isComing ? [own, barrier, ...below] : below) animation?.cancel();
}

/** Draws the stack. Covered pages stay mounted. */
export function StackView() {
  const entries = useSyncExternalStore(nav.subscribe, nav.getEntries);
  const [drawn, setDrawn] = useState<{ entries: readonly Entry[]; move?: Move }>({ entries });
  if (drawn.entries !== entries) setDrawn({ entries, move: moveBetween(drawn.entries, entries) });
  const elements = useRef(new Map<Entry, HTMLElement>());

  useLayoutEffect(() => {
    const { entries, move } = drawn;
    const elementOf = (e: Entry) => elements.current.get(e) as HTMLElement;
    // Taps reach the new top at once, not only when its transition is over.
    for (const [entry, element] of elements.current) element.inert = entry !== entries.at(-1);
    // Covered entries are neither laid out nor painted, but only after the transition has ended.
    for (const entry of move?.under ?? entries)
      elementOf(entry).style.contentVisibility = !move && isCovered(entry, entries) ? 'hidden' : '';
    if (move) animate(move, elementOf).finally(() => setDrawn(now => (now.move === move ? { entries } : now)));
  }, [drawn]);

  const leaving = drawn.move && !drawn.move.isComing ? [drawn.move.entry] : [];
  return [...entries, ...leaving].map(entry => {
    const Frame = entry.kind === 'page' ? 'main' : 'div';
    return (
      <Frame
        key={entry.id}
        data-entry={entry.kind}
        className={`${styles.entry} ${styles[entry.kind]}`}
        ref={element => {
          if (element) elements.current.set(entry, element);
          else elements.current.delete(entry);
        }}
      >
        {entry.kind === 'popup' && <Barrier entry={entry} />}
        <Content entry={entry} isHidden={isCovered(entry, entries)} />
      </Frame>
    );
  });
}

/** Lies between a dialog or sheet and the page behind it. */
const Barrier = ({ entry }: { entry: Entry }) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: the back button does the same
  // biome-ignore lint/a11y/useKeyWithClickEvents: the back button does the same
  <div
    className={styles.barrier}
    data-careful={entry.barrier !== 'transparent'} // a block of taps asks nothing
    style={{ background: entry.barrier }}
    onClick={() => {
      if (entry.dismissible) nav.back();
    }}
  />
);
