import { memo, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { type Entry, nav } from './navigator';
import { EntryContext } from './page_hooks';
import { RouteErrorBoundary } from './route_error';
import styles from './stack_view.module.css';

const Content = memo(({ entry }: { entry: Entry }) => (
  <EntryContext value={entry}>
    <RouteErrorBoundary>{entry.content}</RouteErrorBoundary>
  </EntryContext>
));

const timing = { easing: 'cubic-bezier(.2,.8,.2,1)', fill: 'both' } as const;
const frames = {
  none: [],
  slide: [{ transform: 'translate3d(100%,0,0)' }, { transform: 'none' }],
  sheet: [{ transform: 'translate3d(0,100%,0)' }, { transform: 'none' }],
  fade: [{ opacity: 0 }, { opacity: 1 }],
};
const parallax = [{ transform: 'none' }, { transform: 'translate3d(-30%,0,0)' }];
const ignore = () => {};

type ElementOf = (entry: Entry) => HTMLElement;

/** Pages below the topmost page are skipped by layout and paint. */
function hideCovered(entries: readonly Entry[], elementOf: ElementOf) {
  const lowest = entries.findLastIndex(e => e.kind === 'page');
  entries.forEach((e, i) => {
    elementOf(e).style.contentVisibility = i < lowest ? 'hidden' : '';
  });
}

/** Lets an entry come or go, and the page below it give way or return. */
function animate(moving: Entry, below: Entry | undefined, isPush: boolean, elementOf: ElementOf) {
  const run = (element: Element | null, keyframes: Keyframe[]) =>
    element?.animate(isPush ? keyframes : keyframes.toReversed(), { ...timing, duration: moving.duration });
  const element = elementOf(moving);
  if (moving.kind === 'popup') run(element.firstElementChild, frames.fade);
  else if (below) run(elementOf(below), parallax)?.finished.then(a => a.cancel(), ignore);
  return run(moving.kind === 'popup' ? element.lastElementChild : element, frames[moving.transition]);
}

/** Draws the stack. Covered pages stay mounted. */
export function StackView() {
  const entries = useSyncExternalStore(nav.subscribe, nav.getEntries);
  const [drawn, setDrawn] = useState({ entries, leaving: null as Entry | null });
  if (drawn.entries !== entries) {
    const was = drawn.entries.at(-1);
    const isPopped = was && !entries.includes(was) && drawn.entries.includes(entries.at(-1) as Entry);
    setDrawn({ entries, leaving: isPopped ? was : null });
  }
  const elements = useRef(new Map<Entry, HTMLElement>());
  const shown = useRef<readonly Entry[]>([]);

  useLayoutEffect(() => {
    const was = shown.current.at(-1);
    shown.current = entries;
    const top = entries.at(-1) as Entry;
    const elementOf = (e: Entry) => elements.current.get(e) as HTMLElement;
    // Taps reach the new top at once, not only when its transition is over.
    for (const e of entries) elementOf(e).inert = e !== top;
    if (drawn.leaving) elementOf(drawn.leaving).inert = true;
    for (const e of entries.slice(-2)) elementOf(e).style.contentVisibility = '';

    const isPush = !was || entries.includes(was);
    const moving = isPush ? top : drawn.leaving;
    const settle = () => {
      hideCovered(shown.current, elementOf);
      setDrawn(d => (d.leaving && d.leaving === moving ? { ...d, leaving: null } : d));
    };
    if (!was || was === top || !moving || moving.transition === 'none') return settle();
    const animation = animate(moving, entries.at(isPush ? -2 : -1), isPush, elementOf);
    animation?.finished.then(() => {
      settle();
      if (isPush) animation.cancel();
    }, ignore);
  }, [entries, drawn.leaving]);

  return [...entries, ...(drawn.leaving ? [drawn.leaving] : [])].map(entry => (
    <div
      key={entry.id}
      className={`${styles.entry} ${styles[entry.kind]}`}
      ref={element => {
        if (element) elements.current.set(entry, element);
        else elements.current.delete(entry);
      }}
    >
      {entry.kind === 'popup' && <Barrier entry={entry} />}
      <Content entry={entry} />
    </div>
  ));
}

/** Lies between a dialog or sheet and the page behind it. */
const Barrier = ({ entry }: { entry: Entry }) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: the back button does the same
  // biome-ignore lint/a11y/useKeyWithClickEvents: the back button does the same
  <div
    className={styles.barrier}
    style={{ background: entry.barrier }}
    onClick={({ currentTarget }) => {
      // While it still comes, this is the second of two hasty taps on what opened it.
      const isComing = currentTarget.getAnimations().some(({ playState }) => playState === 'running');
      if (entry.dismissible && !isComing) nav.back();
    }}
  />
);
