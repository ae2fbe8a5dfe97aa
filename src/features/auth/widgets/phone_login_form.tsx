import { type Ref, useEffect, useRef, useState } from 'react';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import { useValue } from '../../../utils/notifier';
import { digitsInputFormatter } from '../../../utils/phone_input_util';
import { toast } from '../../../utils/toast';
import { Button } from '../../../widgets/button';
import { FormattedInput } from '../../../widgets/formatted_input';
import { authApiProvider } from '../data/auth_api';
import { type LogIn, PhoneLoginNotifier } from '../data/phone_login';
import styles from './phone_login_form.module.css';

interface Props {
  submitLabel: string;
  logIn: LogIn;
  onLoggedIn: () => void;
  /** Asks for the agreement before anything is sent. */
  ensureAgreed?: () => Promise<boolean>;
  className?: string;
}

const phoneFormatter = digitsInputFormatter(20);
const codeFormatter = digitsInputFormatter(6);

/** Phone number, SMS code and the button that logs in with them. */
export function PhoneLoginForm({ submitLabel, logIn, onLoggedIn, ensureAgreed, className = '' }: Props) {
  const [form] = useState(() => new PhoneLoginNotifier(authApiProvider(), logIn));
  useEffect(() => () => form.dispose(), [form]);
  const { phone, smsCode, submitting } = useValue(form);
  const codeField = useRef<HTMLInputElement>(null);
  const entry = useEntry();
  const isOpen = () => nav.entries.includes(entry);

  const sendCode = async () => {
    if (ensureAgreed && !(await ensureAgreed())) return;
    const failure = await form.sendCode();
    if (!isOpen()) return;
    toast.text(failure ?? '验证码已发送, 请稍候');
    if (!failure) codeField.current?.focus();
  };

  const submit = async () => {
    if (ensureAgreed && !(await ensureAgreed())) return;
    const mistake = form.inputMistake();
    if (mistake) return toast.text(mistake);
    const failure = await withLoadingToast(form.submit());
    if (!failure) onLoggedIn();
    else if (isOpen()) toast.text(failure);
  };

  return (
    <form
      className={`${styles.form} ${className}`}
      onSubmit={event => {
        event.preventDefault();
        submit();
      }}
    >
      <PhoneField form={form} />
      <CodeField form={form} field={codeField} onSend={sendCode} />
      <Button
        type="submit"
        size="l"
        className={styles.submit}
        disabled={!phone.trim() || !smsCode.trim() || submitting}
      >
        {submitLabel}
      </Button>
    </form>
  );
}

function PhoneField({ form }: { form: PhoneLoginNotifier }) {
  const { callingCode, phone } = useValue(form);
  const chooseCallingCode = async () => form.chooseCallingCode(await nav.push('/sign-phone-area-select'));
  return (
    <div className={styles.row}>
      <button type="button" className={styles.callingCode} aria-label="国家和地区代码" onClick={chooseCallingCode}>
        +{callingCode}
      </button>
      <FormattedInput
        type="tel"
        autoComplete="tel-national"
        aria-label="手机号"
        placeholder="请输入手机号"
        value={phone}
        formatter={phoneFormatter}
        onChange={text => form.change({ phone: text })}
      />
    </div>
  );
}

interface CodeFieldProps {
  form: PhoneLoginNotifier;
  field: Ref<HTMLInputElement>;
  onSend: () => void;
}

function CodeField({ form, field, onSend }: CodeFieldProps) {
  const { smsCode, secondsLeft, sending } = useValue(form);
  return (
    <div className={styles.row}>
      <FormattedInput
        ref={field}
        type="tel"
        autoComplete="one-time-code"
        enterKeyHint="done"
        aria-label="验证码"
        placeholder="请输入验证码"
        value={smsCode}
        formatter={codeFormatter}
        onChange={text => form.change({ smsCode: text })}
      />
      <button type="button" className={styles.send} disabled={secondsLeft > 0 || sending} onClick={onSend}>
        {secondsLeft ? `${secondsLeft}s` : '获取验证码'}
      </button>
    </div>
  );
}
