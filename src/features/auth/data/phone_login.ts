import { messageFor } from '../../../network/api_exception';
import type { ApiResponse } from '../../../network/api_response';
import { tokenOf } from '../../../services/stored_login';
import { Notifier } from '../../../utils/notifier';
import type { AuthApi } from './auth_api';
import type { LoginPayload } from './login_payload';

export interface PhoneLoginState {
  /** Digits without "+". */
  callingCode: string;
  phone: string;
  smsCode: string;
  /** Seconds until another code can be sent. 0 if it can be sent now. */
  secondsLeft: number;
  sending: boolean;
  submitting: boolean;
}

/** Logs in with a phone number and its code. China's calling code is left out. */
export type LogIn = (phone: string, smsCode: string, nationCode?: string) => Promise<ApiResponse<LoginPayload>>;

const resendAfter = 60;

/** A login with a phone number and a code by SMS. Methods return the reason of a failure as a text for the user. */
export class PhoneLoginNotifier extends Notifier<PhoneLoginState> {
  private countdown: ReturnType<typeof setInterval> | undefined;

  constructor(
    private readonly api: AuthApi,
    private readonly logIn: LogIn,
  ) {
    super({ callingCode: '86', phone: '', smsCode: '', secondsLeft: 0, sending: false, submitting: false });
  }

  change(input: Partial<Pick<PhoneLoginState, 'phone' | 'smsCode'>>) {
    this.set(input);
  }
  /** Takes the calling code from the picker. Nothing changes if the user has chosen none. */
  chooseCallingCode(chosen = '') {
    const callingCode = chosen.replace('+', '');
    if (callingCode) this.set({ callingCode });
  }

  async sendCode(): Promise<string | undefined> {
    const { phone, callingCode, smsCode } = this.state;
    const mistake = phoneMistake(phone.trim(), callingCode);
    if (mistake) return mistake;
    this.set({ sending: true });
    try {
      await this.api.sendSms(phone.trim(), callingCode);
      // The new code makes the old one invalid. A code that was typed meanwhile is the new one and stays.
      if (this.state.smsCode === smsCode) this.set({ smsCode: '' });
      this.startCountdown();
    } catch (error) {
      return messageFor(error, '验证码发送失败，请稍候重试');
    } finally {
      this.set({ sending: false });
    }
  }

  inputMistake(): string | undefined {
    const { phone, smsCode, callingCode } = this.state;
    return phoneMistake(phone.trim(), callingCode) ?? (/^\d{6}$/.test(smsCode.trim()) ? undefined : '验证码错误');
  }
  async submit(): Promise<string | undefined> {
    const { phone, smsCode, callingCode } = this.state;
    const failed = '登录失败，请检查验证码';
    this.set({ submitting: true });
    try {
      const nationCode = callingCode === '86' ? undefined : callingCode;
      const { data } = await this.logIn(phone.trim(), smsCode.trim(), nationCode);
      // An answer without a token is not a login.
      if (!tokenOf(data['token'])) return failed;
      if (!(await this.api.saveLoginSession(data))) return '存储空间不足';
    } catch (error) {
      return messageFor(error, failed);
    } finally {
      this.set({ submitting: false });
    }
  }

  /** Uses the clock, because timers stop in the background. If the clock is set back, it counts single seconds. */
  private startCountdown() {
    const end = Date.now() + resendAfter * 1000;
    clearInterval(this.countdown);
    this.countdown = setInterval(() => {
      const byClock = Math.round((end - Date.now()) / 1000);
      const secondsLeft = Math.max(0, Math.min(byClock, this.state.secondsLeft - 1));
      if (!secondsLeft) clearInterval(this.countdown);
      this.set({ secondsLeft });
    }, 1000);
    this.set({ secondsLeft: resendAfter });
  }
  override dispose() {
    clearInterval(this.countdown);
  }
}

export function phoneMistake(phone: string, callingCode: string): string | undefined {
  if (callingCode === '86') return /^1\d{10}$/.test(phone) ? undefined : '请输入11位中国大陆手机号';
  return /^\d{6,20}$/.test(phone) ? undefined : '手机号格式错误';
}
