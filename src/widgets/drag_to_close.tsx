import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react';
import { followDrag } from './follow_drag';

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
    return followDrag(element, 'down', {
      onMove: ({ y }) => {
        element.style.translate = `0 ${Math.max(0, y)}px`;
      },
      onEnd: ({ y, speedY }) => {
        if (y > element.offsetHeight / 2 || (y > 24 && speedY > 700)) return close();
        const from = element.style.translate;
        element.style.translate = '';
        element.animate([{ translate: from }, { translate: '0' }], { duration: 200, easing: 'ease-out' });
      },
    });
  }, [isDraggable]);
  return <div ref={sheet} {...rest} />;
}
