import { ApiException } from '../../../network/api_exception';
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
  /** Until a code may be sent again; 0 when it may. */
  secondsLeft: number;
  sending: boolean;
  submitting: boolean;
}

/** The call that turns a proved phone number into a login. China's calling code is left out. */
export type LogIn = (phone: string, smsCode: string, nationCode?: string) => Promise<ApiResponse<LoginPayload>>;

const resendAfter = 60;

/** A phone number that is proved with a code sent by SMS. Operations answer what went wrong, in words for the user. */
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
  /** The choice of the picker, which may be nothing. */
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
      // The earlier code is worthless now, and the box has no room for a second; one typed meanwhile is the new one.
      if (this.state.smsCode === smsCode) this.set({ smsCode: '' });
      this.startCountdown();
    } catch (error) {
      return toldBy(error) || '验证码发送失败，请稍候重试';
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
      // Without a token nobody would be logged in.
      if (!tokenOf(data['token'])) return failed;
      if (!(await this.api.saveLoginSession(data))) return '存储空间不足';
    } catch (error) {
      return toldBy(error) || failed;
    } finally {
      this.set({ submitting: false });
    }
  }

  /** Goes by the clock, for timers stall while the app is in the background, but a second at a time when that is set back. */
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

const toldBy = (error: unknown) => (error instanceof ApiException ? error.message.trim() : '');
