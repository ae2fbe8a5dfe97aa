import {
  createContext,
  memo,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { type Entry, nav, type RouteAware } from './navigator';
import { RouteErrorBoundary } from './route_error';
import styles from './stack_view.module.css';

const EntryContext = createContext<Entry | null>(null);

/** The entry of the stack that the calling component is part of. */
export const useEntry = () => use(EntryContext) as Entry;

/** Tells the calling page when other pages cover and uncover it. */
export function useRouteAware(page: RouteAware) {
  const entry = useEntry();
  const didPushNext = useEffectEvent(() => page.didPushNext?.());
  const didPopNext = useEffectEvent(() => page.didPopNext?.());
  const didPop = useEffectEvent(() => page.didPop?.());
  useEffect(
    () =>
      nav.observe(entry, {
        didPushNext: () => didPushNext(),
        didPopNext: () => didPopNext(),
        didPop: () => didPop(),
      }),
    [entry],
  );
}

/** While `blocked`, the system's back button runs `onBack` instead of closing the page. */
export function useBackGuard(blocked: boolean, onBack: () => void) {
  const entry = useEntry();
  const run = useEffectEvent(onBack);
  useEffect(() => (blocked ? nav.guard(entry, () => run()) : undefined), [entry, blocked]);
}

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

/** Draws the stack. Covered pages stay mounted; the ones not visible are skipped by layout and paint. */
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
    const before = shown.current;
    shown.current = entries;
    const was = before.at(-1);
    const top = entries.at(-1) as Entry;
    const elementOf = (e: Entry) => elements.current.get(e) as HTMLElement;
    // Taps reach the new top at once, not only when its transition is over.
    for (const e of entries) elementOf(e).inert = e !== top;
    if (drawn.leaving) elementOf(drawn.leaving).inert = true;
    // Pages below the topmost page are covered once its transition is over.
    const settle = () => {
      const now = shown.current;
      const lowest = now.findLastIndex(e => e.kind === 'page');
      now.forEach((e, i) => {
        elementOf(e).style.contentVisibility = i < lowest ? 'hidden' : '';
      });
    };
    for (const e of entries.slice(-2)) elementOf(e).style.contentVisibility = '';
    if (!was || was === top) return settle();
    const isPush = entries.includes(was);
    const moving = isPush ? top : drawn.leaving;
    const below = moving && entries.at(isPush ? -2 : -1);
    const done = () => {
      settle();
      if (!isPush) setDrawn(d => (d.leaving === moving ? { ...d, leaving: null } : d));
    };
    if (!moving || moving.transition === 'none') return done();
    const run = (element: Element | null, keyframes: Keyframe[]) =>
      element?.animate(isPush ? keyframes : keyframes.toReversed(), { ...timing, duration: moving.duration });
    const target = moving.kind === 'popup' ? elementOf(moving).lastElementChild : elementOf(moving);
    const animation = run(target, frames[moving.transition]);
    if (moving.kind === 'popup') run(elementOf(moving).firstElementChild, frames.fade);
    else if (below) run(elementOf(below), parallax)?.finished.then(a => a.cancel(), ignore);
    animation?.finished.then(() => {
      done();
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
      {entry.kind === 'popup' && (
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
      )}
      <Content entry={entry} />
    </div>
  ));
}
