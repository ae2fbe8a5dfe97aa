import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react';
import { followPullDown } from './pull_down';

interface Props extends ComponentProps<'div'> {
  onClose: () => void;
  /** Whether a finger can pull it away (default true). */
  isDraggable?: boolean;
}

/** A sheet that a finger can pull down to close it. */
export function DragToClose({ onClose, isDraggable = true, ...rest }: Props) {
  const sheet = useRef<HTMLDivElement>(null);
  const close = useEffectEvent(onClose);

  useEffect(() => {
    const element = sheet.current;
    if (!element || !isDraggable) return;
    // `translate` adds to the transform with which the stack moves the sheet out.
    return followPullDown(element, {
      isReady: () => true,
      onMove: pixels => {
        element.style.translate = `0 ${pixels}px`;
      },
      onEnd: (pixels, speed) => {
        if (pixels > element.offsetHeight / 2 || (pixels > 24 && speed > 0.7)) return close();
        element.style.translate = '';
        element.animate([{ translate: `0 ${pixels}px` }, { translate: '0' }], { duration: 200, easing: 'ease-out' });
      },
    });
  }, [isDraggable]);
  return <div ref={sheet} {...rest} />;
}
