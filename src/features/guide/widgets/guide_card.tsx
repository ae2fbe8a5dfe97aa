import styles from './guide_card.module.css';

interface Props {
  /** Sets position, size and colour. */
  className?: string;
  picture: string;
  title: string;
  subtitle: string;
  onTap: () => void;
}

/** Opens a chapter of the guide. */
export const GuideCard = ({ className, picture, title, subtitle, onTap }: Props) => (
  <button type="button" className={`${styles.card} ${className}`} onClick={onTap}>
    <span className={styles.words}>
      <span className={styles.title}>{title}</span> <span className={styles.subtitle}>{subtitle}</span>
    </span>
    <img src={`/images/guide/${picture}.svg`} alt="" className={styles.picture} />
  </button>
);
