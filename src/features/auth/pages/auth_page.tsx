import { ChevronLeft } from 'lucide-react';
import { useState } from 'react';
import { useClose } from '../../../navigation/page_hooks';
import { IconButton } from '../../../widgets/button';
import { KeyboardInsetPadding } from '../../../widgets/keyboard_aware';
import { AgreementConfirmDialog } from '../../agreement/widgets/agreement_confirm_dialog';
import { AgreementLink } from '../../agreement/widgets/agreement_link';
import { authApiProvider } from '../data/auth_api';
import { PhoneLoginForm } from '../widgets/phone_login_form';
import { WeChatLoginBlock } from '../widgets/wechat_login_block';
import styles from './auth_page.module.css';

/** The login page. Other pages open it through `ensureLoggedIn`. */
export default function AuthPage() {
  const close = useClose();
  const [isAgreed, setAgreed] = useState(false);

  const ensureAgreed = async () => {
    const answer = isAgreed || (await AgreementConfirmDialog.show());
    setAgreed(answer);
    return answer;
  };

  return (
    <div className={styles.page}>
      <KeyboardInsetPadding>
        <div className={styles.content}>
          <IconButton label="返回" className={styles.back} onClick={() => close()}>
            <ChevronLeft size={28} strokeWidth={1.8} />
          </IconButton>
          <div className={styles.middle}>
            <img className={styles.picture} src="/images/auth_header.svg" alt="" />
            <PhoneLoginForm
              submitLabel="立即登录"
              ensureAgreed={ensureAgreed}
              logIn={(phone, smsCode, nationCode) => authApiProvider().loginBySms(phone, smsCode, nationCode)}
              onLoggedIn={close}
            />
            <PolicyRow isAgreed={isAgreed} onToggle={() => setAgreed(!isAgreed)} />
          </div>
          <WeChatLoginBlock ensureAgreed={ensureAgreed} onLoggedIn={close} />
        </div>
      </KeyboardInsetPadding>
    </div>
  );
}

/** A tap on the plain text ticks the box too. */
const PolicyRow = ({ isAgreed, onToggle }: { isAgreed: boolean; onToggle: () => void }) => (
  <label className={styles.policy}>
    <input type="checkbox" checked={isAgreed} onChange={onToggle} />
    <span>
      我们的服务依赖于栖岚驿旅行账号登录，请先
      <br />
      阅读并同意
      <AgreementLink target="service">《服务协议》</AgreementLink> 和{' '}
      <AgreementLink target="privacy">《隐私政策》</AgreementLink>
    </span>
  </label>
);
