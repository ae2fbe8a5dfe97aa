import { Volume2 } from 'lucide-react';
import styles from './thanks_bar.module.css';

/** Over everything that has to do with feedback. */
export const ThanksBar = () => (
  <p className={styles.bar}>
    <Volume2 size={16} />
    栖岚驿旅行产品团队感谢您的反馈！预祝您旅途愉快 ~
  </p>
);
