import { type Loadable, Notifier, provider } from '../../../utils/notifier';
import { oneAtATime } from '../../../utils/promises';
import { type AuthApi, authApiProvider } from './auth_api';
import type { SmsNationItem } from './sms_nation';

/** The list of calling codes. Once loaded, it stays, even if another load fails. */
export class SmsNationNotifier extends Notifier<Loadable<readonly SmsNationItem[]>> {
  constructor(private readonly api: AuthApi) {
    super({ status: 'loading' });
  }

  /** Never rejects. */
  readonly init = oneAtATime(() => this.load());
  private async load() {
    this.set({ status: 'loading' });
    try {
      const { data } = await this.api.getSmsNationList();
      this.set({ status: 'loaded', value: data });
    } catch (error) {
      console.debug(`The calling codes were not loaded: ${error}`);
      this.set({ status: 'failed' });
    }
  }
}

export const smsNationProvider = provider(() => new SmsNationNotifier(authApiProvider()));
