import { Check } from 'lucide-react';
import { useLayoutEffect, useRef, useState } from 'react';
import { Button, FooterBar } from './button';
import { showSheet } from './dialog';
import styles from './show_choice.module.css';

interface Options<T> {
  title: string;
  options: readonly { label: string; value: T }[];
  current: T;
  /** If it is set, a tap only marks a row, and this button confirms it. */
  confirm?: string;
}

/** A sheet with rows; `current` is marked. Resolves with the user's choice, or with nothing if the user left. */
export const showChoice = <T,>({ title, ...options }: Options<T>): Promise<T | undefined> =>
  showSheet<T>(close => <Choice {...options} onClose={close} />, { title });

function Choice<T>({
  options,
  current,
  confirm,
  onClose,
}: Omit<Options<T>, 'title'> & { onClose: (value: T) => void }) {
  const [chosen, choose] = useState(current);
  const rows = useRef<HTMLUListElement>(null);
  useLayoutEffect(() => {
    rows.current?.querySelector('[aria-pressed=true]')?.scrollIntoView({ block: 'center' });
  }, []);
  return (
    <>
      <ul ref={rows} className={styles.rows}>
        {options.map(({ label, value }) => (
          <li key={label}>
            <button
              type="button"
              className={styles.row}
              aria-pressed={value === chosen}
              onClick={() => (confirm ? choose(value) : onClose(value))}
            >
              <span>{label}</span>
              {value === chosen && <Check size={20} />}
            </button>
          </li>
        ))}
      </ul>
      {confirm && (
        <FooterBar>
          <Button onClick={() => onClose(chosen)}>{confirm}</Button>
        </FooterBar>
      )}
    </>
  );
}
