import { useEffect, useRef } from 'react';
import { Button } from './button';
import { GrowingField } from './growing_field';
import { useKeyboardHeight } from './keyboard_aware';
import styles from './message_bar.module.css';

interface Props {
  text: string;
  placeholder: string;
  /** True shows a field with the keyboard, false a button that opens it. */
  isWriting: boolean;
  isSending: boolean;
  onOpen: () => void;
  onChange: (text: string) => void;
  onSend: () => void;
  /** The field has lost the keyboard. */
  onLeave: () => void;
}

/** Where a message is written, at the lower edge of a page. */
export function MessageBar({ text, placeholder, isWriting, isSending, onOpen, onChange, onSend, onLeave }: Props) {
  const isClear = useKeyboardHeight() === 0;
  const field = useRef<HTMLTextAreaElement>(null);
  useEffect(() => {
    if (!isWriting || !field.current) return;
    field.current.focus();
    field.current.setSelectionRange(text.length, text.length);
  }, [isWriting]);
  return (
    <footer
      className={styles.bar}
      data-is-clear={isClear}
      // A touch beside the field must not close the keyboard.
      onPointerDown={event => event.target !== field.current && event.preventDefault()}
    >
      {isWriting ? (
        <>
          <GrowingField
            ref={field}
            text={text}
            placeholder={placeholder}
            onChange={onChange}
            // If the user only looks at another app, the field stays active and writing goes on.
            onBlur={event => document.activeElement !== event.currentTarget && onLeave()}
          />
          <Button className={styles.send} isBusy={isSending} disabled={!text.trim()} onClick={onSend}>
            发送
          </Button>
        </>
      ) : (
        <button type="button" className={styles.invitation} data-lines="1" data-has-text={text !== ''} onClick={onOpen}>
          {text || placeholder}
        </button>
      )}
    </footer>
  );
}
