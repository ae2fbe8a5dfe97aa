import { Lightbulb } from 'lucide-react';
import { PlaceTips } from '../../../../widgets/place_extras';
import styles from './tips_box.module.css';

/** What the designer wants the traveller to know. */
export const TipsBox = ({ title, tips }: { title: string; tips: readonly string[] }) =>
  tips.length > 0 && (
    <div className={styles.box}>
      <h3 className={styles.title}>
        {title}
        <Lightbulb size={17} />
      </h3>
      <PlaceTips tips={tips} className={styles.tips} />
    </div>
  );
