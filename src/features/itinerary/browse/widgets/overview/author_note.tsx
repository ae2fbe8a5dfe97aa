import { AppCachedNetworkImage } from '../../../../../widgets/cached_image';
import { useTripPage } from '../trip_page';
import styles from './author_note.module.css';

/** The author's own words about the trip. */
export function AuthorNote() {
  const { avatar, content } = useTripPage().trip.recommendInfo ?? {};
  if (!avatar || !content) return null;
  return (
    <section className={styles.note}>
      <header className={styles.header}>
        <span className={styles.avatar}>
          <AppCachedNetworkImage imageUrl={avatar} width="100%" height="100%" />
        </span>
        <h2>作者说</h2>
      </header>
      <p>{content}</p>
    </section>
  );
}
