import type { ReactNode } from 'react';
import { nav, type ShowOptions } from '../routes/navigator';
import styles from './dialog.module.css';

interface ConfirmOptions extends ShowOptions {
  title?: string;
  message?: ReactNode;
  confirm?: string;
  /** Null leaves only the confirming button. */
  cancel?: string | null;
  isDanger?: boolean;
}

/** Asks; true when confirmed, false when refused or left. */
export async function showConfirm(options: ConfirmOptions): Promise<boolean> {
  const { title, message, confirm = '确定', cancel = '取消', isDanger = false, ...show } = options;
  const answer = await nav.show<boolean>(
    close => (
      <div className={styles.dialog} role="alertdialog" aria-label={title}>
        <div className={styles.body}>
          {title && <h2 className={styles.title}>{title}</h2>}
          {message && <div className={styles.message}>{message}</div>}
        </div>
        <div className={styles.actions}>
          {cancel && (
            <button type="button" className={styles.action} onClick={() => close(false)}>
              {cancel}
            </button>
          )}
          <button
            type="button"
            className={`${styles.action} ${styles.confirm} ${isDanger ? styles.danger : ''}`}
            onClick={() => close(true)}
          >
            {confirm}
          </button>
        </div>
      </div>
    ),
    show,
  );
  return answer ?? false;
}

/** Opens a panel that rises from the lower edge; resolves with what it is closed with. */
export function showSheet<R>(content: (close: (result?: R) => void) => ReactNode, options: ShowOptions = {}) {
  return nav.show<R>(
    close => (
      <div className={styles.sheet} role="dialog">
        {content(close)}
      </div>
    ),
    { transition: 'sheet', ...options },
  );
}
