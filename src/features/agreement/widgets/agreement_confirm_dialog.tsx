import { showConfirm } from '../../../widgets/dialog';
import styles from './agreement_confirm_dialog.module.css';
import { AgreementLink } from './agreement_link';

/** Asks the user to accept the agreement before a login. Resolves with true only if the user accepts. */
export const AgreementConfirmDialog = {
  show: () =>
    showConfirm({
      dismissible: false,
      barrier: 'rgb(0 0 0 / 60%)',
      title: '请阅读并同意以下条款',
      message: (
        <p className={styles.text}>
          若需注册或登录栖岚驿旅行，请先阅读并同意
          <AgreementLink target="service">《服务协议》</AgreementLink> 和{' '}
          <AgreementLink target="privacy">《隐私政策》</AgreementLink>
        </p>
      ),
      confirm: '同意并继续',
    }),
};
