import { Notifier, provider } from '../../../utils/notifier';
import { type AuthApi, authApiProvider } from './auth_api';
import type { SmsNationItem } from './sms_nation';

export interface SmsNationState {
  loading: boolean;
  items: readonly SmsNationItem[];
  errorMessage?: string;
}

/** The calling codes to choose from. A loaded list stays, also when loading it again fails. */
export class SmsNationNotifier extends Notifier<SmsNationState> {
  constructor(private readonly api: AuthApi) {
    super({ loading: false, items: [] });
  }

  async init() {
    if (this.state.loading) return;
    this.set({ loading: true, errorMessage: undefined });
    try {
      const { data } = await this.api.getSmsNationList();
      this.set({ loading: false, items: data });
    } catch {
      this.set({ loading: false, errorMessage: '加载失败' });
    }
  }
}

export const smsNationProvider = provider(() => new SmsNationNotifier(authApiProvider()));
