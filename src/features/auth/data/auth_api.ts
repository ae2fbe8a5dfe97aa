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

/** The server calls for accounts, and the login that the device stores. */
export class AuthApi {
  constructor(private readonly api: ApiService) {}

  sendSms(phone: string, nationCode: string) {
    return this.api.post('/app/common/sendSms', { data: { phone, nationCode: digitsOf(nationCode) } });
  }
  loginBySms(phone: string, smsCode: string, nationCode = '') {
    const data = { phone, smsCode, ...(nationCode.trim() && { nationCode: digitsOf(nationCode) }) };
    return this.api.post('/app/common/loginBySms', { data, parse: parseLoginPayload });
  }
  async loginByWeChat(code: string, state: string): Promise<ApiResponse<LoginPayload | undefined>> {
    const response = await this.api.post('/app/common/weChatLogin', { data: { code, state } });
    return { ...response, data: weChatPayloadOf(response) };
  }
  /** Completes a WeChat login. `bindToken` comes from the call before. */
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

  /** Returns false if the device could not store the login. */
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
  /** Deletes everything that the device stores about the user. */
  async clearLocalCache() {
    await Promise.all([stopRunningDownload(), releasePushAlias()]);
    // The store is cleared last, because something may still have been stored until now.
    if (!(await StorageUtil.clear())) throw new Error('The device did not forget the login');
    loginChanges().emit();
  }
}

export const authApiProvider = provider(() => new AuthApi(apiServiceProvider()));

/** A calling code in the server's form: "+852" becomes 852. An empty one becomes 86, for China. */
const digitsOf = (nationCode: string) => nationCode.trim().replace('+', '') || '86';
