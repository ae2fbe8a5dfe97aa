import styles from './block_title.module.css';

/** The heading of a block, with a short coloured line. Its size does not follow the user's text size. */
export const BlockTitle = ({ children }: { children: string }) => (
  <h2 className={styles.title} data-text-scale="fixed">
    {children}
  </h2>
);
