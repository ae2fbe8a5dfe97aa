import { useEffect } from 'react';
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

/** A page's bar for messages. While the user writes, a tap beside it deletes the text. */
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
        <button
          type="button"
          data-careful
          className={styles.shade}
          aria-label="放弃"
          onPointerDown={event => event.preventDefault()} // keeps the field active, so that the click still comes
          onClick={() => {
            onChange('');
            onStop();
          }}
        />
      )}
      <MessageBar {...bar} onLeave={onStop} />
    </>
  );
}
