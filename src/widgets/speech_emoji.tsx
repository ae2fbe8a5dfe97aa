import styles from './speech_emoji.module.css';

/** The emoji 💬, drawn: not every device has a font with it. */
export const SpeechEmoji = () => <span className={styles.emoji}>💬</span>;
