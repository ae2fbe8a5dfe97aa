import { useClose } from '../../../navigation/page_hooks';
import type { BindPhoneArgs } from '../../../navigation/route_types';
import { KeyboardAwareScrollView } from '../../../widgets/keyboard_aware';
import { PageNav } from '../../../widgets/page_nav';
import { authApiProvider } from '../data/auth_api';
import { PhoneLoginForm } from '../widgets/phone_login_form';
import styles from './bind_phone_page.module.css';

/** Adds a phone number to a WeChat login. Closes with true after a success. */
export default function BindPhonePage({ token }: BindPhoneArgs) {
  const close = useClose<'/bind-phone'>();
  return (
    <>
      <PageNav title="" />
      <KeyboardAwareScrollView keepBottomInset>
        <div className={styles.content}>
          <h2 className={styles.title}>绑定手机号</h2>
          <p className={styles.hint}>未注册手机验证后自动登录</p>
          <PhoneLoginForm
            className={styles.form}
            submitLabel="绑定手机号登录"
            logIn={(phone, smsCode, nationCode = '') => authApiProvider().bindPhone(nationCode, phone, smsCode, token)}
            onLoggedIn={() => close(true)}
          />
        </div>
      </KeyboardAwareScrollView>
    </>
  );
}
