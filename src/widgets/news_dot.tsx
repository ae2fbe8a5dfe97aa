import styles from './news_dot.module.css';

/** A red dot at what the user has not seen yet. */
export const NewsDot = ({ label = '未读', className = '' }: { label?: string; className?: string }) => (
  <i className={`${styles.dot} ${className}`} role="img" aria-label={label} />
);
