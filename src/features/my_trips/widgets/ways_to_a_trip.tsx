import { Laptop } from 'lucide-react';
import { Button, ButtonFace } from '../../../widgets/button';
import { AppTextScaleScope } from '../../../widgets/text_scale_scope';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';
import { copyWebAddress, createTrip } from './my_trip_actions';
import styles from './ways_to_a_trip.module.css';

/** Buttons to plan a new trip here, to plan it on a computer, or to have it planned by the operator. */
export const WaysToATrip = () => (
  <AppTextScaleScope>
    <section className={styles.ways}>
      <button type="button" className={`${styles.way} ${styles.own}`} onClick={createTrip}>
        <strong>DIY路书</strong>
        <span>从0创建｜专属路书</span>
        <ButtonFace className={styles.label}>创建路书</ButtonFace>
      </button>
      <button type="button" className={`${styles.way} ${styles.custom}`} onClick={() => askAdvisor('咨询定制路书')}>
        <strong>定制路书</strong>
        <span>安全省心｜轻松出行</span>
        <ButtonFace className={styles.label}>
          <img src="/images/advisor.svg" alt="" />
          联系定制师
        </ButtonFace>
      </button>
      <div className={styles.web}>
        <Laptop size={20} />
        <p>网页版｜路书编辑上线啦！</p>
        <Button size="s" look="outline" onClick={copyWebAddress}>
          复制网址
        </Button>
      </div>
    </section>
  </AppTextScaleScope>
);
