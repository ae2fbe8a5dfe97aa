import { Lightbulb } from 'lucide-react';
import styles from './poi_tips.module.css';

/** What is good to know before one goes there. */
export const PoiTips = ({ tips }: { tips: readonly string[] }) => (
  <section className={styles.frame}>
    <div className={styles.tips}>
      <h2>
        小贴士
        <Lightbulb size={16} />
      </h2>
      {tips.map((tip, i) => (
        <p key={i}>
          {tips.length > 1 && `${i + 1}.`}
          {tip}
        </p>
      ))}
    </div>
  </section>
);
