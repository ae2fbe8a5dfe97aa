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
  /** Trips looked at on this device. */
  pvCount: number;
  serverSelected: string;
  /** The running app's version; empty until known. */
  versionLabel: string;
  latestAppUpdate?: AppUpdateLog;
  hasNewVersion: boolean;
}

/** Everything that the profile tab shows. */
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
      this.set(unknownStats); // the numbers of a login that has ended are nobody's
      this.refresh();
    });
    this.loadVersionAndAppUpdateStatus();
  }

  /** Shows what the device knows, then asks the server for one count after another. */
  refresh() {
    this.readStored();
    return this.latest.run(async step => {
      if (this.state.loggedIn) await this.loadStats(step);
      await this.loadVersionAndAppUpdateStatus();
    });
  }

  /** Answers whether the region is another one now; the next request goes to its host. */
  async updateServerSelection(region: string): Promise<boolean> {
    const before = this.state.serverSelected;
    await this.api.setServerSelection(overseasRegions.includes(region) ? region : 'default');
    const serverSelected = this.api.getServerSelection(); // the old one, when the device refused to store it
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

  /** The answer, or the count as it was when the call fails. */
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

/** Whose counts the stored ones are: the user goes by the same name as at the push service. */
const resolveUserKey = resolveAliasFromUserInfo;

/** No connection, a time-out or a server in trouble, rather than an answer about the request. */
function isUnreachable(error: unknown): boolean {
  const status = error instanceof ApiException ? error.status : undefined;
  return status === undefined || status === 408 || status >= 500;
}
