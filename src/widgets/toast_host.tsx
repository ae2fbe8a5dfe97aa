import { Check, LoaderCircle } from 'lucide-react';
import { useValue } from '../utils/notifier';
import { toast } from '../utils/toast';
import { inPhrases } from './line_breaks';
import styles from './toast_host.module.css';

/** While a `StateView` shows, texts stand higher, to leave its picture and words free. */
function place(text: HTMLElement | null) {
  if (document.querySelector('[data-state-view]:not([inert] *)')) text?.classList.add(styles.high as string);
}

export function ToastHost() {
  const { shown } = useValue(toast);
  return (
    <div className={styles.host} role="status">
      {shown && (
        <div
          key={shown.id}
          ref={shown.icon ? undefined : place}
          className={`${styles.toast} ${shown.icon ? styles.withIcon : ''}`}
        >
          {shown.icon === 'success' && <Check size={36} />}
          {shown.icon === 'loading' && <LoaderCircle size={28} className={styles.spinner} />}
          <p>{inPhrases(shown.text)}</p>
        </div>
      )}
    </div>
  );
}
