import type { ReactNode } from 'react';
import { nav, type ShowOptions } from '../navigation/navigator';
import styles from './dialog.module.css';
import { DragToClose } from './drag_to_close';

interface DialogOptions<R> extends ShowOptions {
  title?: string;
  message?: ReactNode;
  /** The buttons, from left to right; the last one is the one to expect. */
  choices: readonly { label: string; value: R; isDanger?: boolean }[];
}

/** Asks; resolves with the choice, or with nothing when the dialog was left. */
export function showDialog<R>({ title, message, choices, ...show }: DialogOptions<R>): Promise<R | undefined> {
  return nav.show<R>(
    close => (
      <div className={styles.dialog} role="alertdialog" aria-label={title}>
        <div className={styles.body}>
          {title && <h2 className={styles.title}>{title}</h2>}
          {message && <div className={styles.message}>{message}</div>}
        </div>
        <div className={styles.actions}>
          {choices.map(({ label, value, isDanger }) => (
            <button
              key={label}
              type="button"
              className={`${styles.action} ${isDanger ? styles.danger : ''}`}
              onClick={() => close(value)}
            >
              {label}
            </button>
          ))}
        </div>
      </div>
    ),
    show,
  );
}

interface ConfirmOptions extends Omit<DialogOptions<boolean>, 'choices'> {
  confirm?: string;
  /** Null leaves only the confirming button. */
  cancel?: string | null;
  isDanger?: boolean;
}

/** Asks; true when confirmed, false when refused or left. */
export async function showConfirm(options: ConfirmOptions): Promise<boolean> {
  const { confirm = '确定', cancel = '取消', isDanger = false, ...dialog } = options;
  const refusal = cancel ? [{ label: cancel, value: false }] : [];
  const answer = await showDialog({ ...dialog, choices: [...refusal, { label: confirm, value: true, isDanger }] });
  return answer ?? false;
}

/** Opens a panel that rises from the lower edge; resolves with what it is closed with. */
export function showSheet<R>(content: (close: (result?: R) => void) => ReactNode, options: ShowOptions = {}) {
  return nav.show<R>(
    close => (
      <DragToClose className={styles.sheet} role="dialog" isDraggable={options.dismissible} onClose={() => close()}>
        {content(close)}
      </DragToClose>
    ),
    { transition: 'sheet', ...options },
  );
}
