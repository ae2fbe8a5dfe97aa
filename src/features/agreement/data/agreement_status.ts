import { exitApp } from '../../../platform/lifecycle';
import { AgreementBootstrap } from '../../../services/agreement_bootstrap';
import { DeviceUtil } from '../../../utils/device_util';
import { Notifier, provider } from '../../../utils/notifier';
import { privacyConsent } from '../../../utils/privacy_consent';
import { StorageUtil } from '../../../utils/storage_util';

/** The stored consent to the privacy agreement. It stays until the whole store is cleared. */
export class AgreementApi {
  async loadAgreed(): Promise<boolean> {
    await StorageUtil.init();
    return privacyConsent.isGiven();
  }
  setAgreed() {
    return privacyConsent.give();
  }
  exitApp() {
    return exitApp();
  }
}

export const agreementApiProvider = provider(() => new AgreementApi());

/** Whether the user has agreed. */
export class AgreementStatusNotifier extends Notifier<{ agreed: boolean }> {
  /** Resolves with the stored value once it is read. */
  readonly ready: Promise<boolean>;

  constructor(private readonly api: AgreementApi) {
    super({ agreed: privacyConsent.isGiven() });
    this.ready = this.load();
  }
  private async load() {
    const agreed = await this.api.loadAgreed().catch(() => false);
    if (!this.state.agreed) this.set({ agreed });
    return agreed;
  }

  async agree() {
    await this.api.setAgreed();
    DeviceUtil.clearRequestHeadersCache();
    AgreementBootstrap.ensureInitialized();
    this.set({ agreed: true });
  }
}

export const agreementStatusProvider = provider(() => new AgreementStatusNotifier(agreementApiProvider()));
