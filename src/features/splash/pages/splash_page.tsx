import { useEffect } from 'react';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import { RestoreCoordinator } from '../../../services/restore_coordinator';
import { delay, within } from '../../../utils/promises';
import styles from './splash_page.module.css';

const startImage = '/images/app_start_image.svg';

export const StartImage = () => (
  <div className={styles.splash}>
    <img src={startImage} alt="" decoding="sync" />
  </div>
);

/** Shows the start image for a moment, and then the first real page. */
export function SplashPage() {
  const entry = useEntry();

  useEffect(() => {
    const show = async () => {
      try {
        await within(3000, loadImage(startImage));
      } catch (error) {
        console.debug(`Splash image precache failed: ${error}`);
      }
      await delay(1200 - timeSeen());
      const location = await RestoreCoordinator.instance.resolveInitialLocation();
      if (nav.entries.includes(entry)) nav.go(location);
      // A link or notification has opened another page, so the interrupted edit is not restored.
      else await RestoreCoordinator.instance.abandonPendingRestore();
    };
    show();
  }, [entry]);

  return <StartImage />;
}

/** The time since the start image appeared. index.html shows it before the app runs. */
function timeSeen() {
  const [painted] = performance.getEntriesByName('first-contentful-paint');
  return painted ? performance.now() - painted.startTime : 0;
}

async function loadImage(address: string) {
  const image = new Image();
  image.src = address;
  await image.decode();
}
