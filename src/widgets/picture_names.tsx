import styles from './picture_names.module.css';

interface Props {
  cnName: string | undefined;
  enName: string | undefined;
  /** For a picture as wide as the page. */
  isLarge?: boolean;
}

/** What a picture shows, in both languages over its lower end. */
export const PictureNames = ({ cnName, enName, isLarge }: Props) =>
  (cnName || enName) && (
    <span className={`${styles.names} ${isLarge ? styles.large : ''}`}>
      {cnName && <b data-lines="1">{cnName}</b>}
      {enName && <span data-lines="1">{enName}</span>}
    </span>
  );
