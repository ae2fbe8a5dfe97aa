import styles from './two_names.module.css';

interface Props {
  cnName: string | undefined;
  enName: string | undefined;
}

/** The Chinese name of a place or city, and below it the foreign one. Each name takes one line. */
export const TwoNames = ({ cnName, enName }: Props) => (
  <span className={styles.names}>
    <strong>{cnName}</strong>
    {enName && <span>{enName}</span>}
  </span>
);
