import { overseasRegions } from '../../../config/server_host_config';
import { ApiException } from '../../../network/api_exception';
import { AppVersionUtil } from '../../../services/app_version_util';
import type { CopiedState } from '../../../services/copied_data';
import { resolveAliasFromUserInfo } from '../../../services/push_service';
import { hasLogin, storedToken } from '../../../services/stored_login';
import { LatestWork, type Step } from '../../../utils/latest_work';
import { Notifier, provider } from '../../../utils/notifier';
import { attempt } from '../../../utils/promises';
import { type AuthApi, authApiProvider } from '../../auth/data/auth_api';
import type { LoginPayload } from '../../auth/data/login_payload';
import { loginOwner } from '../../auth/data/user_session';
import type { AppUpdateLog } from './app_update_log';
import { type ProfileApi, profileApiProvider } from './profile_api';
import { type ProfilePvApi, profilePvApiProvider } from './profile_pv_api';
import { type KnownStats, noStats, ProfileStats, type ProfileStatsCache, unknownStats } from './profile_stats';

export interface ProfileState extends KnownStats, CopiedState {
  loggedIn: boolean;
  userInfo?: LoginPayload;
  /** The number of trips that were viewed on this device. */
  pvCount: number;
  serverSelected: string;
  /** The version of the app. Empty until it is known. */
  versionLabel: string;
  latestAppUpdate?: AppUpdateLog;
  hasNewVersion: boolean;
}

/** The content of the profile tab. */
export class ProfileNotifier extends Notifier<ProfileState> {
  private readonly latest = new LatestWork();

  constructor(
    private readonly api: ProfileApi,
    private readonly auth: AuthApi,
    private readonly pv: ProfilePvApi,
  ) {
    super({
      ...unknownStats,
      loggedIn: false,
      pvCount: 0,
      serverSelected: 'default',
      versionLabel: '',
      hasNewVersion: false,
      isNetworkPoor: false,
    });
    this.readStored();
    loginOwner.subscribe(() => {
      this.set(unknownStats); // the numbers belonged to the login that has ended
      this.refresh();
    });
    this.loadVersionAndAppUpdateStatus();
  }

  /** Shows the stored numbers, then loads them from the server one after the other. */
  refresh() {
    this.readStored();
    return this.latest.run(async step => {
      if (this.state.loggedIn) await this.loadStats(step);
      await this.loadVersionAndAppUpdateStatus();
    });
  }

  /** Changes the region, and so the host of all requests. Returns whether the region has changed. */
  async updateServerSelection(region: string): Promise<boolean> {
    const before = this.state.serverSelected;
    await this.api.setServerSelection(overseasRegions.includes(region) ? region : 'default');
    const serverSelected = this.api.getServerSelection(); // if storing has failed, this is still the old region
    this.set({ serverSelected });
    return serverSelected !== before;
  }

  private readStored() {
    const userInfo = this.auth.getCachedUserInfo();
    const loggedIn = hasLogin();
    const known = loggedIn ? this.api.getCachedStats(resolveUserKey(userInfo)) : noStats;
    const { userKey, ...counts }: Partial<ProfileStatsCache> = known ?? {};
    this.set({
      ...counts,
      loggedIn,
      userInfo,
      pvCount: this.pv.getPvCount(),
      serverSelected: this.api.getServerSelection(),
      isNetworkPoor: false,
    });
  }

  private async loadStats(step: Step) {
    const token = storedToken();
    const userKey = resolveUserKey(this.state.userInfo);
    const stats: KnownStats = {
      hasOrderNotPay: await this.safe('hasOrderNotPay', step(this.api.checkHasOrderNotPay())),
      unreadCount: await this.safe('unreadCount', step(this.api.getUnreadCount())),
      msgCount: await this.safe('msgCount', step(this.api.getMsgTotal())),
      orderCount: await this.safe('orderCount', step(this.api.getOrderTotal())),
      couponCount: await this.safe('couponCount', step(this.api.getCouponCount())),
    };
    if (storedToken() !== token) return; // the login is being removed
    this.set(stats);
    if (isComplete(stats)) await this.api.setCachedStats({ userKey, ...stats });
  }

  /** The loaded count. If the call fails, the old one. */
  private async safe<K extends keyof ProfileStats>(field: K, call: Promise<ProfileStats[K]>) {
    const before = this.state[field];
    try {
      return await call;
    } catch (error) {
      console.debug(`Profile fetch error: ${error}`);
      if (isUnreachable(error)) this.set({ isNetworkPoor: true });
      return before;
    }
  }

  private async loadVersionAndAppUpdateStatus() {
    const installed = await AppVersionUtil.load();
    this.set({ versionLabel: installed.version });
    const latestAppUpdate = await attempt('读取最新版本信息失败', () => this.api.getLatestAppUpdate('android'));
    const hasNewVersion =
      latestAppUpdate !== undefined &&
      AppVersionUtil.hasRemoteNewerVersion(installed, latestAppUpdate.versionCode, latestAppUpdate.version);
    this.set({ latestAppUpdate, hasNewVersion });
  }
}

const isComplete = (stats: KnownStats): stats is ProfileStats =>
  Object.keys(ProfileStats.fields).every(name => stats[name as keyof ProfileStats] !== undefined);

export const profileProvider = provider(
  () => new ProfileNotifier(profileApiProvider(), authApiProvider(), profilePvApiProvider()),
);

/** The key of the user whose counts are stored. It is the same name as for push messages. */
const resolveUserKey = resolveAliasFromUserInfo;

/** Whether there is no usable answer: no connection, a time-out, or an error inside the server. */
function isUnreachable(error: unknown): boolean {
  const status = error instanceof ApiException ? error.status : undefined;
  return status === undefined || status === 408 || status >= 500;
}
