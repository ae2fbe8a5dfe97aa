import { Spinner } from '../../../../widgets/spinner';
import styles from './fill_button.module.css';

interface Props {
  /** The two lines of text. */
  label: readonly [string, string];
  disabled: boolean;
  isBusy?: boolean;
  onTap: () => void;
}

/** A button beside some fields that fills them. It is as high as they are. */
export const FillButton = ({ label, disabled, isBusy = false, onTap }: Props) => (
  <button type="button" className={styles.button} aria-label={label.join('')} disabled={disabled} onClick={onTap}>
    {isBusy ? <Spinner size={18} /> : label.map(line => <span key={line}>{line}</span>)}
  </button>
);
