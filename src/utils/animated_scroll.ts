interface Place {
  left?: number;
  /** `top` may be a function: it is asked at every step, because the place moves while the page loads. */
  top?: number | (() => number);
}
interface ScrollOptions {
  milliseconds: number;
  /** Any CSS timing function. */
  curve?: string;
}

/** Scrolls to a place in a given time. Completes when it is there, or when the user's finger takes over. */
export function animateScroll(
  scroller: Element,
  { left, top }: Place,
  { milliseconds, curve = 'ease-out' }: ScrollOptions,
): Promise<void> {
  const [fromLeft, fromTop] = [scroller.scrollLeft, scroller.scrollTop];
  const clamp = (to: number, largest: number) => Math.min(Math.max(0, to), largest);
  const byLeft = left === undefined ? 0 : clamp(left, scroller.scrollWidth - scroller.clientWidth) - fromLeft;
  const topNow = typeof top === 'function' ? top : () => top ?? fromTop;
  const byTop = () => clamp(topNow(), scroller.scrollHeight - scroller.clientHeight) - fromTop;

  // This animation moves nothing. The browser only computes the curve with it.
  const effect = new KeyframeEffect(null, null, { duration: milliseconds, easing: curve, fill: 'forwards' });
  const clock = new Animation(effect);
  const stop = () => clock.cancel();
  scroller.addEventListener('touchstart', stop, { passive: true, once: true });
  scroller.addEventListener('wheel', stop, { passive: true, once: true });
  running.get(scroller)?.cancel();
  running.set(scroller, clock);
  clock.play();

  return new Promise(resolve => {
    const step = () => {
      const progress = effect.getComputedTiming().progress;
      if (typeof progress === 'number') scroller.scrollTo(fromLeft + byLeft * progress, fromTop + byTop() * progress);
      if (clock.playState === 'running') return requestAnimationFrame(step);
      scroller.removeEventListener('touchstart', stop);
      scroller.removeEventListener('wheel', stop);
      return resolve();
    };
    step();
  });
}

/** The last animation of each scroller: a new one takes its place. */
const running = new WeakMap<Element, Animation>();

/** How far the scroller must be scrolled for the element's top to meet the top of the visible area. */
export function scrollTopOf(element: Element, scroller: Element): number {
  return element.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop;
}
