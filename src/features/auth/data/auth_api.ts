import { ApiException } from '../../../network/api_exception';
import { type ApiResponse, listParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { stopRunningDownload } from '../../../services/offline_store/running_download';
import { PushService } from '../../../services/push_service';
import { releasePushAlias } from '../../../services/session_manager';
import { loginChanges, storedUser, storeLogin } from '../../../services/stored_login';
import { provider } from '../../../utils/notifier';
import { StorageUtil } from '../../../utils/storage_util';
import { type LoginPayload, parseLoginPayload, weChatPayloadOf, withBothAvatars } from './login_payload';
import { SmsNationItem } from './sms_nation';

/** The account calls, and the login that the app keeps. */
export class AuthApi {
  constructor(private readonly api: ApiService) {}

  async sendSms(phone: string, nationCode: string) {
    try {
      const data = { phone, nationCode: digitsOf(nationCode) };
      return await this.api.post('/app/common/sendSms', { data });
    } catch (error) {
      throw error instanceof ApiException ? readable(error) : error;
    }
  }
  loginBySms(phone: string, smsCode: string, nationCode = '') {
    const data = { phone, smsCode, ...(nationCode.trim() && { nationCode: digitsOf(nationCode) }) };
    return this.api.post('/app/common/loginBySms', { data, parse: parseLoginPayload });
  }
  async loginByWeChat(code: string, state: string): Promise<ApiResponse<LoginPayload | undefined>> {
    const response = await this.api.post('/app/common/weChatLogin', { data: { code, state } });
    return { ...response, data: weChatPayloadOf(response) };
  }
  /** Completes a WeChat login; `bindToken` is the token that it gave. */
  bindPhone(nationCode: string, phone: string, smsCode: string, bindToken: string) {
    const data = { phone, smsCode, ...(nationCode && { nationCode }) };
    const headers = { Authorization: `Bearer ${bindToken}` };
    return this.api.post('/app/common/bindPhone', { data, headers, parse: parseLoginPayload });
  }
  getSmsNationList() {
    return this.api.get('/app/common/smsNationList', { parse: listParser(SmsNationItem) });
  }
  logout() {
    return this.api.post('/app/common/logout');
  }
  cancelAccount() {
    return this.api.post('/app/common/cancelAccount');
  }

  /** False when the device did not store the login. */
  async saveLoginSession(payload: LoginPayload): Promise<boolean> {
    const user = withBothAvatars(payload);
    const isStored = await storeLogin(user);
    if (isStored) PushService.instance.syncAliasFromUserInfo(user);
    return isStored;
  }
  getCachedUserInfo(): LoginPayload | undefined {
    const user = storedUser();
    return user && withBothAvatars(user);
  }
  /** Leaves the app as it was when installed: after a logout nothing of the user stays on the device. */
  async clearLocalCache() {
    await Promise.all([stopRunningDownload(), releasePushAlias()]);
    // Only now, for what arrived meanwhile was still stored.
    if (!(await StorageUtil.clear())) throw new Error('The device did not forget the login');
    loginChanges().emit();
  }
}

export const authApiProvider = provider(() => new AuthApi(apiServiceProvider()));

/** A calling code as the server wants it: "+852" is 852, nothing is China. */
const digitsOf = (nationCode: string) => nationCode.trim().replace('+', '') || '86';

const technicalWords = ['exception', 'java.', 'arraycopy', 'nullpointer'];

/** The server may pass on the text of a crash; the user gets a plain one instead. */
function readable(error: ApiException) {
  const told = error.message.trim();
  const isTechnical = technicalWords.some(word => told.toLowerCase().includes(word));
  return new ApiException(told && !isTechnical ? told : '验证码发送失败，请稍候重试', error);
}
