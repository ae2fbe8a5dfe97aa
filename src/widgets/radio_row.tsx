import styles from './radio_row.module.css';

interface Props {
  /** The same for all rows of one question. */
  name: string;
  label: string;
  isChecked: boolean;
  onSelect: () => void;
}

/** One of several answers. Only one can be chosen. */
export const RadioRow = ({ name, label, isChecked, onSelect }: Props) => (
  <label className={styles.row}>
    <input type="radio" name={name} checked={isChecked} onChange={onSelect} />
    {label}
  </label>
);
