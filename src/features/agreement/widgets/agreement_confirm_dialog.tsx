import { nav } from '../../../navigation/navigator';
import styles from './agreement_confirm_dialog.module.css';
import { AgreementLink } from './agreement_link';

/** Asks for the agreement that a login needs; true only when it is given. */
export const AgreementConfirmDialog = {
  show: async (): Promise<boolean> => {
    const answer = await nav.show<boolean>(close => <Card onAnswer={close} />, {
      dismissible: false,
      barrier: 'rgb(0 0 0 / 60%)',
    });
    return answer ?? false;
  },
};

const Card = ({ onAnswer }: { onAnswer: (answer: boolean) => void }) => (
  <div className={styles.card} role="alertdialog" aria-label="请阅读并同意以下条款">
    <h2 className={styles.title}>请阅读并同意以下条款</h2>
    <p className={styles.text}>
      若需注册或登录栖岚驿旅行，请先阅读并同意
      <AgreementLink target="service">《服务协议》</AgreementLink> 和{' '}
      <AgreementLink target="privacy">《隐私政策》</AgreementLink>
    </p>
    <div className={styles.actions}>
      <button type="button" className={styles.cancel} onClick={() => onAnswer(false)}>
        取消
      </button>
      <button type="button" className={styles.agree} onClick={() => onAnswer(true)}>
        同意并继续
      </button>
    </div>
  </div>
);
