/*
 * Fetches the numbers, releases and user changes of the profile through `ApiService`, and keeps
 * counts, user and region on the device. The count readers turn missing or odd data into 0 or
 * false, but a failed request rejects, and the caller decides what to show. Stored values are read
 * synchronously, so they can be shown before any request has finished.
 */
import { totalOf } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { changeStoredUser, profileStatsKey, storedUser } from '../../../services/stored_login';
import { uploadForm } from '../../../services/upload_form';
import {
  integerOf,
  isObject,
  type JsonObject,
  listOf,
  objectOf,
  objectsOf,
  textOf,
  tryParseJson,
  writeJson,
} from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { StorageUtil } from '../../../utils/storage_util';
import { AppUpdateLog, type AppUpdatePageResult } from './app_update_log';
import { ProfileStatsCache } from './profile_stats';

/** The server calls for the profile, and its stored data. */
export class ProfileApi {
  constructor(private readonly api: ApiService) {}

  async checkHasOrderNotPay(): Promise<boolean> {
    const { data } = await this.api.get('/app/order/checkClientOrderState');
    // Only a real true counts; 1 or a missing field gives false.
    return objectOf(data)['hasNotPayOrder'] === true;
  }
  async getUnreadCount(): Promise<number> {
    const { data } = await this.api.get('/app/notifications/getUnreadCount');
    // The text '7' gives 7, and 'abc' gives 0.
    return integerOf(data) ?? 0;
  }
  getMsgTotal(): Promise<number> {
    return this.countRows('/app/notifications/getPage');
  }
  getOrderTotal(): Promise<number> {
    return this.countRows('/app/order/page');
  }
  /** The number of all coupons, in every state. */
  async getCouponCount(): Promise<number> {
    const { data } = await this.api.get('/app/coupon/getMyList');
    // If the data is null, both lists are missing and count as empty. One available and one
    // invalid coupon give 2.
    const { availableList, invalidList } = objectOf(data);
    return listOf(availableList).length + listOf(invalidList).length;
  }
  private async countRows(path: string) {
    // The count is the total that the server reports, not the number of rows, so the page size
    // does not limit it: a total of 45 gives 45.
    return totalOf(await this.api.get(path, { query: { pageSize: 10, pageNum: 1 } }));
  }

  async getLatestAppUpdate(platform: string): Promise<AppUpdateLog | undefined> {
    const { data } = await this.api.get('/app/appUpdateLog/latest', { query: { platform } });
    const release = objectOf(data);
    // An empty object means that there is no release. Without this check it would become a release
    // without content.
    return Object.keys(release).length ? AppUpdateLog.fromJson(release) : undefined;
  }
  async getAppUpdatePage(pageNum: number, platform: string): Promise<AppUpdatePageResult> {
    const query = { platform, pageNum, pageSize: 20 };
    const answer = await this.api.get('/app/appUpdateLog/page', { query });
    // Entries that are no objects are dropped, so a page can hold fewer items than the server
    // sent, while the total stays as reported.
    return { items: objectsOf(answer.rows).map(AppUpdateLog.fromJson), total: totalOf(answer) };
  }

  async editUserInfo(avatarUrl: string, nickName: string): Promise<boolean> {
    const { data } = await this.api.post('/app/common/editUserInfo', { data: { nickName, avatarUrl } });
    // An answer without data counts as success too; other values, such as false or 0, do not.
    return data === undefined || data === null || data === true || data === 1;
  }
  /** Returns the address of the uploaded picture. */
  async uploadAvatar(path: string): Promise<string> {
    // The form is built before the request starts, so if that fails, nothing is sent and the
    // promise rejects.
    const { data } = await this.api.post('/app/common/uploadAvatar', { data: await uploadForm('file', path) });
    return textOf(data) ?? '';
  }

  /** The stored counts. With a `userKey`, only if they belong to that user. */
  getCachedStats(userKey?: string): ProfileStatsCache | undefined {
    const stored = tryParseJson(StorageUtil.getString(profileStatsKey));
    const stats = isObject(stored) ? ProfileStatsCache.fromJson(stored) : undefined;
    // Counts of another user give undefined, so the caller can treat them as unknown instead of
    // showing them.
    return !userKey || stats?.userKey === userKey ? stats : undefined;
  }
  setCachedStats({ userKey, ...counts }: ProfileStatsCache) {
    // JSON has no undefined, so a missing key is stored as null.
    return StorageUtil.setString(profileStatsKey, writeJson({ userKey: userKey ?? null, ...counts }));
  }

  /** The stored login as the server sent it. */
  getCachedUserInfo(): JsonObject | undefined {
    return storedUser();
  }
  updateCachedUserInfo(avatarUrl: string, nickName: string): Promise<JsonObject | undefined> {
    // The address goes into both `avatarUrl` and `avatar`, so the two cannot differ after a
    // change. Without a stored login nothing is written, and the result is undefined.
    return changeStoredUser({ nickName, avatarUrl, avatar: avatarUrl, unheard: undefined });
  }

  /** The region that decides the host of all requests: "default", "eur", "us" or "others". */
  getServerSelection(): string {
    return StorageUtil.getString('server_host') ?? 'default';
  }
  setServerSelection(region: string) {
    // The region is stored as given. `ProfileNotifier` replaces unknown regions with "default"
    // before it calls this, and reads the value back afterwards to see whether it was stored.
    return StorageUtil.setString('server_host', region);
  }
}

export const profileApiProvider = provider(() => new ProfileApi(apiServiceProvider()));
