import { ButtonFace } from '../../../widgets/button';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';
import styles from './customer_service_card.module.css';

export const CustomerServiceCard = () => (
  <button type="button" className={styles.card} onClick={() => askAdvisor()}>
    <img className={styles.advisor} src="/images/advisor.svg" alt="" />
    <span className={styles.greeting}>Hi～有什么可以帮您～</span>
    <ButtonFace>联系客服</ButtonFace>
  </button>
);
