import { painted } from '../utils/promises';
import { nav } from './navigator';

interface Touch {
  time: number;
  x: number;
  y: number;
  isBackItem: boolean;
}

/**
 * Ignores taps that were not meant for what they hit. Quick taps at one place are all meant for what the first one hit.
 * A question counts only touches from after it was drawn. If it opened by itself, the user must first notice it.
 */
export function ignoreHastyTaps() {
  let last: Touch | undefined;
  /** The question or page that the last touch was meant for. Missing if it hit a question unread. */
  let meant: unknown;
  let innermost = nav.innermost;
  let noticedAt = 0;

  nav.subscribe(async () => {
    if (nav.innermost === innermost) return;
    innermost = nav.innermost;
    noticedAt = Number.POSITIVE_INFINITY;
    const pause = nav.isAnswering ? 0 : 700;
    await painted();
    noticedAt = performance.now() + pause;
  });
  const isMeant = (event: Event) => meant === (questionAt(event) ?? nav.top);
  // Counts touches, not clicks: a disabled button has no clicks.
  const touch = (event: PointerEvent) => {
    const next = touchOf(event);
    const question = questionAt(event);
    const goesOnBack = last?.isBackItem && next.isBackItem; // each tap on "back" closes one page
    const pause = question && meant ? 800 : 450; // a question that was tapped unread has been seen by now
    // The second touch of a double tap may slip, but then it answers no question.
    const isHasty = isNear(last, next, pause, 30) || (question !== null && isNear(last, next, 450, 60));
    const isUnread = question !== null && next.time < noticedAt;
    if (!isHasty || goesOnBack) meant = isUnread ? undefined : (question ?? nav.top);
    last = next;
    if (!isMeant(event)) ignore(event); // some views hear only touches
  };
  const tap = (event: MouseEvent) => {
    const isByFinger = event.detail > 0;
    if (isMeant(event) || !isByFinger) nav.answer();
    else ignore(event);
  };
  addEventListener('pointerdown', touch, { capture: true });
  addEventListener('click', tap, { capture: true });
}

function ignore(event: Event) {
  event.preventDefault();
  event.stopPropagation();
}

const touchOf = ({ timeStamp, clientX, clientY, target }: PointerEvent): Touch => ({
  time: timeStamp,
  x: clientX,
  y: clientY,
  isBackItem: target instanceof Element && Boolean(target.closest('[aria-label="返回"]')),
});

const isNear = (last: Touch | undefined, next: Touch, milliseconds: number, pixels: number) =>
  last !== undefined && next.time - last.time < milliseconds && Math.hypot(next.x - last.x, next.y - last.y) < pixels;

/** A question, or what else does harm when it is tapped unseen: that has the mark `data-careful`. */
const questionAt = ({ target }: Event) => (target as Element).closest('[role=alertdialog], [data-careful=true]');
