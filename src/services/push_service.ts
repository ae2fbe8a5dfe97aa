import { pushChannel as channel } from '../platform/push';
import { Events } from '../utils/events';
import { type JsonObject, textOf, writeJson } from '../utils/json';
import { privacyConsent } from '../utils/privacy_consent';
import { attempt, oneAtATime } from '../utils/promises';
import { StorageUtil } from '../utils/storage_util';
import { firstText, type PushMessage, payloadOf, pushMessageFromRaw } from './push_message';
import { openPushRoute, routeOfPushMessage } from './push_routing';
import { storedUser } from './stored_login';

export type PushEvent =
  { kind: 'received' | 'opened'; message: PushMessage } | { kind: 'registrationIdUpdated'; registrationId: string };

const appSwitch = 'app_push_enabled';

/**
 * Push notifications: all calls to the SDK in the native host. The SDK does not start before the user's consent.
 * Methods never reject. A failure is logged, and the result is the last known state, or undefined.
 */
export class PushService {
  static readonly instance = new PushService();
  readonly events = new Events<PushEvent>();
  private isBridgeInstalled = false;
  private isInitialized = false;
  private readonly initializeOnce = oneAtATime(() => this.initialize());
  private registrationId: string | undefined;
  private lastOpenedPayload: string | undefined;

  /** A failed start is tried again by whatever needs the SDK next. */
  ensureInitialized(): Promise<void> {
    this.installBridge();
    if (!privacyConsent.isGiven() || this.isInitialized) return Promise.resolve();
    return this.initializeOnce();
  }
  private installBridge() {
    if (this.isBridgeInstalled) return;
    this.isBridgeInstalled = true;
    channel.onCall('onNotificationOpened', payload => this.openNotification(payload));
    channel.onCall('onNotificationReceived', payload => {
      const raw = payloadOf(payload);
      if (raw) this.events.emit({ kind: 'received', message: pushMessageFromRaw(raw) });
    });
    channel.onCall('onRegistrationIdUpdated', id => this.updateRegistrationId(id));
  }
  private async initialize() {
    try {
      await channel.invoke('initialize');
      await this.openLaunchNotification();
      await this.getRegistrationId();
      this.isInitialized = true;
    } catch (error) {
      console.debug(`Push initialize failed: ${error}`);
    }
  }

  private async openLaunchNotification() {
    try {
      this.openNotification(await channel.invoke('getInitialNotificationOpen'), { isLaunch: true });
    } catch (error) {
      console.debug(`Push initial payload consume failed: ${error}`);
    }
  }
  /** The host may report the notification that launched the app twice. */
  private openNotification(payload: unknown, { isLaunch = false } = {}) {
    const raw = payloadOf(payload);
    if (!raw) return;
    const text = writeJson(raw);
    if (isLaunch && text === this.lastOpenedPayload) return;
    this.lastOpenedPayload = text;
    const message = pushMessageFromRaw(raw);
    this.events.emit({ kind: 'opened', message });
    const route = routeOfPushMessage(message);
    if (route) openPushRoute(route);
  }

  /** The push service's name for this device, if it is known. */
  async getRegistrationId(): Promise<string | undefined> {
    if (!privacyConsent.isGiven()) return undefined;
    this.updateRegistrationId(
      await attempt('Push registration id read failed', () => channel.invoke('getRegistrationId')),
    );
    return this.registrationId;
  }
  private updateRegistrationId(value: unknown) {
    const registrationId = textOf(value)?.trim();
    if (!registrationId || registrationId === this.registrationId) return;
    this.registrationId = registrationId;
    this.events.emit({ kind: 'registrationIdUpdated', registrationId });
  }

  /** The SDK's own switch; undefined when it cannot be known. */
  async getPushEnabled(): Promise<boolean | undefined> {
    if (!privacyConsent.isGiven()) return undefined;
    return flag(await attempt('Push status read failed', () => this.call('getPushEnabled')));
  }
  /** Answers what the SDK reports afterwards. */
  async setPushEnabled(enabled: boolean): Promise<boolean | undefined> {
    if (!privacyConsent.isGiven()) return undefined;
    await attempt('Push status update failed', () => this.call('setPushEnabled', { enabled }));
    return this.getPushEnabled();
  }

  /** Whether the system lets the app show notifications. */
  async getSystemNotificationEnabled(): Promise<boolean | undefined> {
    try {
      return flag(await this.call('getSystemNotificationEnabled'));
    } catch (error) {
      console.debug(`System notification status read failed: ${error}`);
      return this.getPushEnabled();
    }
  }
  async openSystemNotificationSettings(): Promise<boolean> {
    const open = () => this.call('openSystemNotificationSettings');
    return (await attempt('Open system notification settings failed', open)) === true;
  }

  /** The switch that the user sees. At first it copies the SDK's switch; then it is stored on its own. */
  async getAppPushEnabled(): Promise<boolean> {
    const stored = StorageUtil.getBool(appSwitch);
    if (stored !== undefined) return stored;
    const enabled = (await this.getPushEnabled()) ?? true;
    await StorageUtil.setBool(appSwitch, enabled);
    return enabled;
  }
  /** Answers at once. If the SDK refuses later, the stored switch changes back. */
  async setAppPushEnabled(enabled: boolean): Promise<boolean> {
    await StorageUtil.setBool(appSwitch, enabled);
    this.setPushEnabled(enabled).then(actual => {
      if (actual !== undefined && actual !== enabled) StorageUtil.setBool(appSwitch, actual);
    });
    return enabled;
  }

  async bindAlias(alias: string) {
    if (!privacyConsent.isGiven() || !alias.trim()) return;
    await attempt('Push alias bind failed', () => this.call('setAlias', { alias: alias.trim() }));
  }
  async clearAlias() {
    if (!privacyConsent.isGiven()) return;
    await attempt('Push alias clear failed', () => this.call('clearAlias'));
  }
  syncAliasFromUserInfo(userInfo: JsonObject | undefined) {
    const alias = resolveAliasFromUserInfo(userInfo);
    return alias ? this.bindAlias(alias) : this.clearAlias();
  }
  syncAliasFromCachedSession() {
    return this.syncAliasFromUserInfo(storedUser());
  }

  private async call(method: string, args?: object) {
    await this.ensureInitialized();
    return channel.invoke(method, args);
  }
}

export const pushServiceProvider = () => PushService.instance;

const flag = (value: unknown) => (typeof value === 'boolean' ? value : undefined);

/** The user's name at the push service: the first of these fields that has a value. */
export function resolveAliasFromUserInfo(userInfo: JsonObject | undefined): string | undefined {
  return userInfo && firstText(userInfo, ['identify', 'userId', 'user_id', 'id', 'uid']);
}
