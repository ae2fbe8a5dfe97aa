import styles from './block_title.module.css';

/** The heading of a block, over a small stroke of colour. It does not grow with the user's text size. */
export const BlockTitle = ({ children }: { children: string }) => (
  <h2 className={styles.title} data-text-scale="fixed">
    {children}
  </h2>
);
