import styles from './two_names.module.css';

interface Props {
  cnName: string | undefined;
  enName: string | undefined;
}

/** What a place or a city is called, and below it in its own country. Each keeps to its line. */
export const TwoNames = ({ cnName, enName }: Props) => (
  <span className={styles.names}>
    <strong>{cnName}</strong>
    {enName && <span>{enName}</span>}
  </span>
);
