import { useEffect, useState } from 'react';
import { useBackGuard } from '../navigation/page_hooks';
import { useKeyboardHeight } from './keyboard_aware';
import { MessageBar } from './message_bar';
import styles from './message_writer.module.css';

interface Props extends Omit<Parameters<typeof MessageBar>[0], 'onLeave'> {
  /** The message that the user answers. It stays visible above the keyboard. */
  entry?: Element;
  /** The user goes back to reading; the text stays. */
  onStop: () => void;
}

/** A page's bar for messages. While the user writes, a tap outside of the bar deletes the text. */
export function MessageWriter({ entry, onStop, ...bar }: Props) {
  const { isWriting, onChange } = bar;
  const keyboard = useKeyboardHeight();
  useEffect(() => {
    if (keyboard) entry?.scrollIntoView({ block: 'nearest' });
  }, [keyboard, entry]);
  useBackGuard(isWriting, onStop);
  return (
    <>
      {isWriting && (
        <Shade
          onTap={() => {
            onChange('');
            onStop();
          }}
        />
      )}
      <MessageBar {...bar} onLeave={onStop} />
    </>
  );
}

/** Covers the page behind the bar. It appears under the finger, so a second hasty tap must not throw the text away. */
function Shade({ onTap }: { onTap: () => void }) {
  const [openedAt] = useState(() => performance.now());
  return (
    <button
      type="button"
      className={styles.shade}
      aria-label="放弃"
      onPointerDown={event => event.preventDefault()} // keeps the field active, so that the click still comes
      onClick={event => event.timeStamp - openedAt > 700 && onTap()}
    />
  );
}
