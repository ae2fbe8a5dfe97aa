/*
 * Shows the avatar and text from the trip's recommendInfo. Both are needed: a text without an
 * avatar, or an avatar without a text, renders nothing.
 */
import { Avatar } from '../../../../../widgets/avatar';
import { useTripPage } from '../trip_page';
import styles from './author_note.module.css';

/** The author's own words about the trip. */
export function AuthorNote() {
  const { avatar, content } = useTripPage().trip.recommendInfo ?? {};
  if (!avatar || !content) return null;
  return (
    <section className={styles.note}>
      <header className={styles.header}>
        <Avatar url={avatar} className={styles.avatar} />
        <h2>作者说</h2>
      </header>
      <p>{content}</p>
    </section>
  );
}
