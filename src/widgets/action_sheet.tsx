import { nav } from '../navigation/navigator';
import styles from './action_sheet.module.css';
import { DragToClose } from './drag_to_close';

export interface ActionSheetOption<T> {
  label: string;
  /** A second line under the label. */
  subLabel?: string;
  value: T;
  /** A disabled option is greyed and takes no taps (default true). */
  enabled?: boolean;
  /** It cannot be undone. */
  isDanger?: boolean;
}

interface Props<T> {
  /** May be left out where the options say it all. */
  title?: string;
  options: ActionSheetOption<T>[];
  /** Called with the chosen value, or with nothing for "取消". */
  onClose: (value?: T) => void;
}

export function AppActionSheet<T>({ title, options, onClose }: Props<T>) {
  return (
    <DragToClose className={styles.sheet} onClose={onClose}>
      <div className={styles.card} role="dialog" aria-label={title}>
        {title && <h2 className={styles.title}>{title}</h2>}
        {options.map(({ label, subLabel, value, enabled = true, isDanger }, i) => (
          <button
            key={i}
            type="button"
            className={`${styles.option} ${isDanger ? styles.danger : ''}`}
            disabled={!enabled}
            data-careful={isDanger}
            onClick={() => onClose(value)}
          >
            {label}
            {subLabel && <span className={styles.subLabel}>{subLabel}</span>}
          </button>
        ))}
      </div>
      <div className={styles.card}>
        <button type="button" className={styles.option} onClick={() => onClose()}>
          取消
        </button>
      </div>
    </DragToClose>
  );
}

/** Resolves with the value of the chosen option, or with undefined when the sheet was left. */
AppActionSheet.show = <T,>(title: string | undefined, options: ActionSheetOption<T>[]): Promise<T | undefined> =>
  nav.show<T>(close => <AppActionSheet title={title} options={options} onClose={close} />, { transition: 'sheet' });
