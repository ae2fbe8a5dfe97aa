import { nav } from '../../../../navigation/navigator';
import { twoDigits } from '../../../../utils/two_digits';
import styles from './article_contents.module.css';

/** The contents of an article at the left edge; resolves with the heading that was tapped, or with nothing. */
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
