import { AppVersionUtil } from '../../../services/app_version_util';
import { Notifier, provider } from '../../../utils/notifier';
import { privacyConsent } from '../../../utils/privacy_consent';
import { attempt } from '../../../utils/promises';
import { StorageUtil } from '../../../utils/storage_util';
import type { AppUpdateLog } from './app_update_log';
import { type ProfileApi, profileApiProvider } from './profile_api';

export interface AppUpdatePromptState {
  checking: boolean;
  /** The check runs only once per start of the app, even if it fails. */
  checkedThisSession: boolean;
  /** The release to announce. */
  pendingPrompt?: AppUpdateLog;
}

/** Decides whether a newer release is announced after the start. Each release is announced at most once a day. */
export class AppUpdatePromptNotifier extends Notifier<AppUpdatePromptState> {
  constructor(private readonly api: ProfileApi) {
    super({ checking: false, checkedThisSession: false });
  }

  async checkForStartupPrompt() {
    if (this.state.checking || this.state.checkedThisSession) return;
    if (!privacyConsent.isGiven()) return;
    this.set({ checking: true, checkedThisSession: true });
    const pendingPrompt = await attempt('启动版本弹窗检查失败', () => this.findNews());
    this.set({ checking: false, pendingPrompt });
  }

  async markPromptDisplayed(release: AppUpdateLog) {
    const isStored =
      (await StorageUtil.setString('app_update_prompt_version', releaseKey(release))) &&
      (await StorageUtil.setString('app_update_prompt_date', todayLabel()));
    if (!isStored) console.debug('记录版本弹窗展示失败');
    this.set({ pendingPrompt: undefined });
  }

  private async findNews(): Promise<AppUpdateLog | undefined> {
    const installed = await AppVersionUtil.load();
    const release = await this.api.getLatestAppUpdate('android');
    const isNews =
      release !== undefined &&
      AppVersionUtil.hasRemoteNewerVersion(installed, release.versionCode, release.version) &&
      !wasPromptShownToday(release);
    return isNews ? release : undefined;
  }
}

export const appUpdatePromptProvider = provider(() => new AppUpdatePromptNotifier(profileApiProvider()));

const wasPromptShownToday = (release: AppUpdateLog) =>
  StorageUtil.getString('app_update_prompt_version') === releaseKey(release) &&
  StorageUtil.getString('app_update_prompt_date') === todayLabel();

function releaseKey({ id, version, versionCode }: AppUpdateLog): string {
  const [name, build] = [version.trim(), versionCode.trim()];
  return name || build ? `${name}+${build}` : String(id);
}

/** The local date, such as "2025-03-07". The Swedish format happens to look like this. */
const todayLabel = () => new Date().toLocaleDateString('sv');
