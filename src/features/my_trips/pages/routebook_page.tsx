/*
 * Puts two lists side by side in a pager that scrolls sideways, with a row of tabs above it.
 * `type` says which list is active, and the other one is inert. It changes in two ways: a tap on a
 * tab sets it at once and scrolls the pager there, and a swipe sets it after the pager has come to
 * rest. Both go through `change`, which also refreshes the list that was opened. A trip to focus
 * on turns the page to the first list.
 */
import { type UIEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useIsOnTop } from '../../../navigation/page_hooks';
import { useValue } from '../../../utils/notifier';
import { NetworkPoorHintBar } from '../../../widgets/network_state';
import { TabRow } from '../../../widgets/tab_row';
import { likedTripPagedListProvider } from '../data/liked_trip_list';
import { routebookMyTripFocusTargetProvider } from '../data/my_trip_focus';
import { likedTripNetworkPoor, myTripNetworkPoor, refreshMyTrips } from '../data/my_trips_tab';
import { LikedTrips } from '../widgets/liked_trips';
import { MyTrips } from '../widgets/my_trips';
import styles from './routebook_page.module.css';

/**
 * The order here must match the order of the sections in the pager, because a tab's index gives
 * its scroll position.
 */
const tabs = [
  { value: 'my', label: '我的路书' },
  { value: 'like', label: '我的收藏' },
] as const;
type ListType = (typeof tabs)[number]['value'];
const placeOf = (type: ListType) => tabs.findIndex(({ value }) => value === type);

/** The third tab: the user's own trips, and beside them the liked ones. */
export default function RoutebookPage() {
  const { type, pager, turnTo, awaitRest } = useLists();
  const { tripUid } = useValue(routebookMyTripFocusTargetProvider());
  const isFocusing = useIsOnTop() && tripUid !== undefined;
  const showFocused = useEffectEvent(() => turnTo('my'));
  // Runs when `isFocusing` changes, not on each render, so the user can still turn to the other
  // list while a target is set. The effect event calls the `turnTo` of the latest render.
  useEffect(() => {
    if (isFocusing) showFocused();
  }, [isFocusing]);

  return (
    <div className={styles.page}>
      <header className={styles.header}>
        <TabRow isTitle tabs={tabs} selected={type} onSelect={turnTo} />
      </header>
      <div ref={pager} className={styles.pager} onScroll={awaitRest}>
        <section className={styles.list} inert={type !== 'my'}>
          <MyTrips />
        </section>
        <section className={styles.list} inert={type !== 'like'}>
          <LikedTrips />
        </section>
      </div>
      <PoorNetworkBar type={type} />
    </div>
  );
}

/** Which of the two lists is shown. A list is refreshed when the user opens it. */
function useLists() {
  const [type, setType] = useState<ListType>('my');
  const pager = useRef<HTMLDivElement>(null);
  const change = (next: ListType) => {
    // After a tap the smooth scroll ends in `settle`, which reports the same list again. Without
    // this line that list would be refreshed twice.
    if (next === type) return;
    setType(next);
    if (next === 'my') refreshMyTrips();
    else likedTripPagedListProvider().refresh();
  };
  const turnTo = (next: ListType) => {
    change(next);
    const { clientWidth = 0 } = pager.current ?? {};
    // In a pager 400 px wide, "my" is at 0 and "like" at 1 * 400 = 400.
    pager.current?.scrollTo({ left: placeOf(next) * clientWidth, behavior: 'smooth' });
  };
  const settle = ({ scrollLeft, clientWidth }: HTMLElement) => {
    // With a width of 0 both places would be 0, and a scroll position of 0 would be taken for the
    // first tab.
    if (!clientWidth) return; // the page is covered
    // The tolerance of 1 px allows for fractional positions. At a width of 400, 399.6 counts as
    // "like", while 200 matches neither tab and changes nothing.
    const settled = tabs.find(({ value }) => Math.abs(placeOf(value) * clientWidth - scrollLeft) < 1);
    if (settled) change(settled.value);
  };
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** A swipe counts once the list stands still. Chromium has an event for this only since version 114. */
  const awaitRest = ({ target, currentTarget }: UIEvent<HTMLElement>) => {
    // Scrolling inside one of the lists is no swipe between them.
    if (target !== currentTarget) return;
    clearTimeout(rest.current);
    // Each scroll event starts the 150 ms again, so `settle` runs once, after the last one.
    // `currentTarget` was taken out of the event beforehand because React clears it when the
    // handler returns.
    rest.current = setTimeout(() => settle(currentTarget), 150);
  };
  return { type, pager, turnTo, awaitRest };
}

/**
 * The condition picks the notifier, not the hook, so `useValue` is called once in each render, as
 * React requires.
 */
const PoorNetworkBar = ({ type }: { type: ListType }) =>
  useValue(type === 'my' ? myTripNetworkPoor : likedTripNetworkPoor) && <NetworkPoorHintBar />;
