import styles from './edit_map.module.css';

/** The trip on a map that lies behind the sheet. */
export const EditMap = () => <div className={styles.map} />;
