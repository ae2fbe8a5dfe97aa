import { useRef } from 'react';
import { copyText } from '../../../platform/clipboard';
import { pushServiceProvider } from '../../../services/push_service';
import styles from './version_footer.module.css';

/** Three quick taps copy the device's push name, which the operator's support may ask for. */
export function VersionFooter({ versionLabel }: { versionLabel: string }) {
  const taps = useRef({ count: 0, last: Number.NEGATIVE_INFINITY });

  const countTap = () => {
    const { count, last } = taps.current;
    const now = Date.now();
    const next = now - last > 900 ? 1 : count + 1;
    taps.current = { count: next % 3, last: now };
    if (next === 3) copyRegistrationIdSilently();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a hidden aid, no control
    // biome-ignore lint/a11y/useKeyWithClickEvents: a hidden aid, no control
    <footer className={styles.footer} onClick={countTap}>
      栖岚驿旅行 v{versionLabel || '--'}
    </footer>
  );
}

async function copyRegistrationIdSilently() {
  const id = await pushServiceProvider().getRegistrationId();
  if (id) await copyText(id);
}
