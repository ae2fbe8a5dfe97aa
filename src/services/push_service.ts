import { hostChannel } from '../platform/host';
import { isObject, type JsonObject, textOf, tryParseJson } from '../utils/json';
import { StorageUtil } from '../utils/storage_util';

const channel = hostChannel('app.push');
const isPrivacyAgreed = () => StorageUtil.getBool('privacy_agreement_accepted') === true;

/** The app's one bridge to the push SDK of its native host. Nothing reaches the SDK before the user's consent. */
export class PushService {
  static readonly instance = new PushService();
  private isInitialized = false;
  private initializing: Promise<void> | undefined;

  ensureInitialized(): Promise<void> {
    if (!isPrivacyAgreed() || this.isInitialized) return Promise.resolve();
    this.initializing ??= this.initialize().finally(() => {
      this.initializing = undefined;
    });
    return this.initializing;
  }
  private async initialize() {
    try {
      await channel.invoke('initialize');
      this.isInitialized = true;
    } catch (error) {
      console.debug(`Push initialize failed: ${error}`);
    }
  }

  async bindAlias(alias: string) {
    if (!isPrivacyAgreed() || !alias.trim()) return;
    try {
      await this.ensureInitialized();
      await channel.invoke('setAlias', { alias: alias.trim() });
    } catch (error) {
      console.debug(`Push alias bind failed: ${error}`);
    }
  }
  async clearAlias() {
    if (!isPrivacyAgreed()) return;
    try {
      await this.ensureInitialized();
      await channel.invoke('clearAlias');
    } catch (error) {
      console.debug(`Push alias clear failed: ${error}`);
    }
  }
  syncAliasFromUserInfo(userInfo: JsonObject | undefined) {
    const alias = resolveAliasFromUserInfo(userInfo);
    return alias ? this.bindAlias(alias) : this.clearAlias();
  }
  syncAliasFromCachedSession() {
    const stored = tryParseJson(StorageUtil.getString('user_info')?.trim());
    return this.syncAliasFromUserInfo(isObject(stored) ? stored : undefined);
  }
}

/** The name under which the user receives notifications: the first of these that is filled. */
export function resolveAliasFromUserInfo(userInfo: JsonObject | undefined): string | undefined {
  const candidates = ['identify', 'userId', 'user_id', 'id', 'uid'];
  return candidates.map(key => textOf(userInfo?.[key])?.trim()).find(Boolean);
}
