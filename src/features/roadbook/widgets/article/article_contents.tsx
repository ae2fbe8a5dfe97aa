import { nav } from '../../../../navigation/navigator';
import { twoDigits } from '../../../../utils/two_digits';
import styles from './article_contents.module.css';

/** Shows an article's table of contents at the left edge. Resolves with the heading that the user tapped, if any. */
export const askForHeading = (headings: readonly string[]) =>
  nav.show<number>(
    close => (
      <nav className={styles.panel} aria-label="目录">
        <h2>目录</h2>
        <ol>
          {headings.map((heading, i) => (
            <li key={i}>
              <button type="button" onClick={() => close(i)}>
                <span>{twoDigits(i + 1)}/</span>
                {heading}
              </button>
            </li>
          ))}
        </ol>
      </nav>
    ),
    { transition: 'fade' },
  );
