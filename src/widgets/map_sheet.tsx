import { type ComponentProps, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { type Drag, followDrag } from './follow_drag';
import styles from './map_sheet.module.css';
import { nearestPlace, type RestingPlaces } from './resting_places';

interface Props extends ComponentProps<'div'> {
  /** The places where the sheet's upper edge may rest, for a frame of that height. */
  places: (height: number) => RestingPlaces;
  /** Where it lies at the start, as a part of the frame's height; otherwise at its first place. */
  startsAt?: number | undefined;
  /**
   * Floats above the sheet's edge and moves with it. Hidden while the sheet is pulled, and if it would reach above the
   * sheet's highest place. Touches go through to the map, except on elements that take them.
   */
  floating?: ReactNode;
  /** Called when the edge has stopped or the frame has a new height. `top` is the edge's distance from the frame's. */
  onRest?: (top: number, height: number) => void;
}

/**
 * A sheet over a map that fills the frame. A finger pulls it by its handle, or pulls its content down once that is
 * scrolled to the top. Then it moves to the nearest place. Other properties go to the scrolling element.
 */
export function MapSheet({ places, startsAt, floating, onRest, className = '', ...rest }: Props) {
  const sheet = useRef<HTMLElement>(null);
  const latest = useEffectEvent(() => ({ places, startsAt, onRest }));
  useEffect(() => slideBetweenPlaces(sheet.current as HTMLElement, () => latest()), []);
  return (
    <section ref={sheet} className={styles.sheet}>
      <div className={`${styles.area} ${className}`} {...rest} />
      <div className={styles.handle} />
      <div className={styles.floating}>{floating}</div>
    </section>
  );
}

/** Puts the sheet at its first place and lets a finger pull it. Call the returned function to stop this. */
function slideBetweenPlaces(sheet: HTMLElement, latest: () => Pick<Props, 'places' | 'startsAt' | 'onRest'>) {
  const frame = sheet.parentElement as HTMLElement;
  const [area, handle, floating] = sheet.children as unknown as HTMLElement[];
  let at: RestingPlaces = { highest: 0, first: 0, lowest: 0 };
  /** Where a finger has left the sheet. In a low window it may lie elsewhere for a while. */
  let pulledTo: number | undefined;
  let top = 0;
  let pulledFrom = 0;
  let glide: Animation | undefined;

  const put = (to: number, isPulled = false) => {
    top = Math.min(Math.max(at.highest, to), at.lowest);
    sheet.style.top = `${top}px`;
    sheet.toggleAttribute('data-pulled', isPulled);
    const room = top - at.highest;
    sheet.toggleAttribute('data-high', room < Math.max(1, floating?.offsetHeight ?? 0));
    return top;
  };
  const lay = () => {
    const height = frame.clientHeight;
    if (!height) return; // 0 while another page covers it
    const { places, startsAt, onRest } = latest();
    at = places(height);
    const rest = put(pulledTo ?? (startsAt === undefined ? at.first : startsAt * height));
    onRest?.(rest, height);
  };
  const pull = {
    isReady: () => {
      pulledFrom = top;
      return true;
    },
    onMove: ({ y }: Drag) => {
      glide?.cancel();
      put(pulledFrom + y, true);
    },
    onEnd: () => {
      const from = top;
      const to = put(nearestPlace(at, from), true);
      pulledTo = to;
      glide = sheet.animate({ top: [`${from}px`, `${to}px`] }, { duration: 200, easing: 'ease-out' });
      glide.onfinish = lay;
    },
  };

  const frameSize = new ResizeObserver(lay);
  frameSize.observe(frame);
  const endHandle = followDrag(handle as HTMLElement, 'upright', pull);
  // At the lowest place, only the handle can pull the sheet.
  const isReady = () => pull.isReady() && pulledFrom < at.lowest;
  const endArea = followDrag(area as HTMLElement, 'down', { ...pull, isReady, isPatient: true });
  return () => {
    frameSize.disconnect();
    endHandle();
    endArea();
  };
}
