import { showDialog } from '../../../widgets/dialog';
import { AgreementLink } from './agreement_link';
import styles from './privacy_agreement_dialog.module.css';

const policy = <span className={styles.name}>《隐私政策》</span>;
const agreement = <span className={styles.name}>《服务协议》</span>;

export type AgreementPrimaryAction = 'agree' | 'disagree';
export type AgreementSecondaryAction = 'agree' | 'exit';

/** Asks for the consent that the app needs to work. The back button closes a dialog without an answer. */
export const PrivacyAgreementDialog = {
  showPrimary: () =>
    showDialog<AgreementPrimaryAction>({
      dismissible: false,
      title: '请阅读并同意以下条款',
      message: (
        <p className={styles.text}>
          欢迎使用栖岚驿旅行。在您使用服务前，请认真阅读并充分理解
          <AgreementLink target="privacy">隐私政策</AgreementLink> 跟{' '}
          <AgreementLink target="service">服务协议</AgreementLink>
          。点击“同意”后，我们将依据{policy}处理您的个人信息，并依据{agreement}为您提供相关服务。
        </p>
      ),
      choices: [
        { label: '不同意', value: 'disagree' },
        { label: '同意', value: 'agree' },
      ],
    }),

  showSecondary: () =>
    showDialog<AgreementSecondaryAction>({
      dismissible: false,
      title: '温馨提示',
      message: (
        <p className={styles.text}>
          1. 栖岚驿旅行会按照{policy}处理您的个人信息，并采取相应措施保护信息安全。您可点击下方协议查看完整内容。
          <br />
          2. 如果您仍不同意{policy}，很遗憾我们将无法继续为您提供基础服务。您仍可阅读完整版{' '}
          <AgreementLink target="privacy">隐私政策</AgreementLink> 和{' '}
          <AgreementLink target="service">服务协议</AgreementLink>。
        </p>
      ),
      choices: [
        { label: '放弃使用', value: 'exit' },
        { label: '同意并继续', value: 'agree' },
      ],
    }),

  /** Asks once, and after a refusal a second time. The caller acts on the answer. */
  ask: async (): Promise<AgreementSecondaryAction | undefined> => {
    const answer = await PrivacyAgreementDialog.showPrimary();
    return answer === 'disagree' ? PrivacyAgreementDialog.showSecondary() : answer;
  },
};
