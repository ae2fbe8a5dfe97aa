import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react';
import { flushSync } from 'react-dom';
import { AppHapticFeedback } from '../../platform/haptics';
import { followHold } from './follow_hold';
import type { Point } from './places';
import styles from './sortable.module.css';
import { itemsOf, Sorting } from './sorting';

interface Props extends ComponentProps<'div'> {
  /**
   * The item at `from` was dropped before the one at `to`, or after the last one. Both positions are those before the
   * move. Show the new order at once.
   */
  onMove: (from: number, to: number) => void;
  onLift?: (index: number) => void;
  /** How long a finger rests before it lifts an item, in milliseconds. */
  hold?: number;
  /** The other items do not make room. The item at the drop place has `data-aimed-at`. */
  othersStay?: boolean;
  /** Selects elements outside the list that accept items. The one under the finger has `data-aimed-at`. */
  targets?: string;
  onMoveTo?: (target: HTMLElement, from: number) => void;
}

/**
 * A column, row or grid whose children the user can sort. A finger lifts a child by its part with `data-grip`. A child
 * without such a part only makes room. A child with `data-stays` does not belong to the order.
 */
export function Sortable(props: Props) {
  const { onMove, onLift, hold = 300, othersStay = false, targets, onMoveTo, className = '', ...rest } = props;
  const list = useRef<HTMLDivElement>(null);
  const sorting = useRef<Sorting>(undefined);

  const lift = useEffectEvent((finger: Point, touched: Element) => {
    const element = list.current as HTMLElement;
    const held = itemsOf(element).findIndex(item => item.contains(touched));
    if (held < 0) return;
    sorting.current = new Sorting(element, { held, finger, othersStay, targets });
    AppHapticFeedback.dragStart();
    onLift?.(held);
  });
  const end = useEffectEvent((isBroken: boolean) => {
    const ended = sorting.current;
    sorting.current = undefined;
    ended?.end(() => {
      const { target, to, lift, hasOtherOrder } = ended;
      if (isBroken) return;
      if (target) flushSync(() => onMoveTo?.(target, lift.held));
      else if (hasOtherOrder) flushSync(() => onMove(lift.held, to));
    });
  });

  useEffect(
    () =>
      followHold(list.current as HTMLElement, hold, {
        isReady: touched => Boolean(touched.closest('[data-grip]')),
        onHold: (finger, touched) => lift(finger, touched),
        onMove: finger => {
          if (sorting.current) sorting.current.finger = finger;
        },
        onEnd: isBroken => end(isBroken),
      }),
    [hold],
  );
  // If items are added or removed during a drag, the drag ends.
  useEffect(() => {
    if (sorting.current?.isCurrent === false) end(true);
  });
  return <div ref={list} className={`${styles.list} ${className}`} {...rest} />;
}
