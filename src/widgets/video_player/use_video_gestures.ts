import { type PointerEvent, useEffect, useRef, useState } from 'react';
import type { Video } from './use_video';

export interface GestureOptions {
  /** A resting finger plays the video at `longPressSpeed`. */
  enableLongPressFastForward?: boolean;
  longPressSpeed?: number;
  /** Milliseconds, like the other times here. */
  longPressDelay?: number;
  /** A double tap jumps back on the left half, and forward on the right one. */
  enableDoubleTapSeek?: boolean;
  doubleTapSeekStep?: number;
  doubleTapTimeout?: number;
  /** Largest distance between the two taps in pixels. */
  doubleTapSlop?: number;
}

/** Watches every finger on the player, also those that press its buttons. */
export function useVideoGestures(video: Video, options: GestureOptions) {
  const { enableLongPressFastForward, longPressSpeed = 2, longPressDelay = 300 } = options;
  const checkDoubleTap = useDoubleTap(video, options);
  const [isFastForwarding, setFastForwarding] = useState(false);
  /** Whether the finger was held, so that lifting it is no tap. */
  const wasHeld = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const player = useRef<HTMLDivElement>(null);
  // If the page scrolled under the resting finger, the gesture would end.
  useEffect(() => {
    const keep = (event: TouchEvent) => wasHeld.current && event.preventDefault();
    const element = player.current;
    element?.addEventListener('touchmove', keep, { passive: false });
    return () => element?.removeEventListener('touchmove', keep);
  }, []);

  const setSpeed = (speed: number) => {
    if (video.ref.current) video.ref.current.playbackRate = speed;
    setFastForwarding(speed !== 1);
  };
  const fastForward = () => {
    if (!video.ref.current || video.ref.current.paused) return;
    wasHeld.current = true;
    setSpeed(longPressSpeed);
  };
  const lift = () => {
    clearTimeout(timer.current);
    setSpeed(1);
  };
  return {
    wasHeld,
    fastForwardSpeed: isFastForwarding ? longPressSpeed : undefined,
    fingers: {
      ref: player,
      onPointerDown: (event: PointerEvent) => {
        wasHeld.current = false;
        checkDoubleTap(event);
        clearTimeout(timer.current);
        if (enableLongPressFastForward) timer.current = setTimeout(fastForward, longPressDelay);
      },
      onPointerUp: lift,
      onPointerLeave: lift, // also follows when the page takes the finger over to scroll
    },
  };
}

/** Called for each touch. After the second of two taps it jumps. */
function useDoubleTap(video: Video, options: GestureOptions) {
  const { enableDoubleTapSeek, doubleTapSeekStep = 10_000, doubleTapTimeout = 250, doubleTapSlop = 24 } = options;
  const lastTap = useRef<{ at: number; x: number; y: number }>(undefined);
  return ({ timeStamp: at, clientX: x, clientY: y, currentTarget }: PointerEvent) => {
    if (!enableDoubleTapSeek) return;
    const first = lastTap.current;
    lastTap.current = { at, x, y };
    if (!first || at - first.at > doubleTapTimeout || Math.hypot(x - first.x, y - first.y) > doubleTapSlop) return;
    lastTap.current = undefined; // a third tap begins a new pair
    const { left, width } = currentTarget.getBoundingClientRect();
    video.seekBy(x - left < width / 2 ? -doubleTapSeekStep : doubleTapSeekStep);
  };
}
