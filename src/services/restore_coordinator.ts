import { pathOf, queryOf } from '../navigation/navigator';
import type { TripEditArgs } from '../navigation/route_types';
import { isInForeground } from '../platform/lifecycle';
import { type Release, reserve } from '../platform/other_tabs';
import { restoreEligibilityChannel } from '../platform/restore_eligibility';
import { integerOf, isObject, type JsonObject, parseJson, textOf, writeJson } from '../utils/json';
import { attempt, oneAtATime } from '../utils/promises';
import { StorageUtil } from '../utils/storage_util';
import { hasLogin, keptOwnerKey } from './stored_login';

const snapshotKey = 'app_restore_snapshot';
const schemaVersion = 3;
const maximumAge = 24 * 60 * 60 * 1000;

type RestoreKind = 'tripEdit';

/** Names an editor's trip for as long as the editor is open. A trip that was never saved has no uid. */
export const rootUidOf = ({ tripUid, createDraft }: TripEditArgs) => (createDraft ? 'add' : tripUid.trim());

/** What an open editor registers, so that it can be opened again after the system has ended the app. */
interface RestoreRegistration {
  routeLocation: string;
  rootUid: string;
  kind: RestoreKind;
  /** The page's state as plain JSON values. */
  capture: () => JsonObject;
}

interface RestoreIntent {
  location: string;
  rootUid: string;
  kind: RestoreKind;
  uiState: JsonObject;
}

/**
 * Remembers an interrupted trip edit and hands it back once, at the next start. There is only one snapshot. While it
 * belongs to an editor in one tab of the browser, the other tabs neither read nor change it.
 */
export class RestoreCoordinator {
  static readonly instance = new RestoreCoordinator();
  private active: RestoreRegistration | undefined;
  /** An interrupted edit that waits for its editor. As long as it waits, no new snapshot replaces the stored one. */
  private pending: RestoreIntent | undefined;
  private isWriteScheduled = false;
  private resuming = Promise.resolve();
  /** Set while the snapshot belongs to this tab. */
  private release: Release | undefined;
  private readonly own = oneAtATime(async () => {
    this.release ??= await reserve(snapshotKey);
    return this.release !== undefined;
  });

  registerActiveContent(registration: RestoreRegistration) {
    const rootUid = registration.rootUid.trim();
    if (!rootUid) return;
    const routeLocation = restorableLocation(registration.routeLocation, rootUid);
    this.active = { ...registration, rootUid, routeLocation };
  }
  /** An editor that closes in the background keeps its snapshot. */
  unregisterActiveContent(uid: string) {
    if (this.active?.rootUid !== uid.trim()) return;
    this.active = undefined;
    if (isInForeground()) this.forget();
  }

  /** Several calls in a row write the snapshot only once. */
  schedulePersistActiveSnapshot() {
    if (this.isWriteScheduled) return;
    this.isWriteScheduled = true;
    queueMicrotask(() => {
      this.isWriteScheduled = false;
      this.persistActiveSnapshot();
    });
  }
  async persistActiveSnapshot() {
    if (this.pending || !this.active || !(this.release || (await this.own()))) return;
    if (!this.active) return this.forget(); // the editor was closed meanwhile
    try {
      const { routeLocation, rootUid, kind, capture } = this.active;
      const snapshot = {
        schemaVersion,
        savedAtMs: Date.now(),
        routeLocation,
        rootUid,
        restoreKind: kind,
        loggedIn: hasLogin(),
        userKey: keptOwnerKey() ?? null,
        uiState: capture(),
      };
      await StorageUtil.setString(snapshotKey, writeJson(snapshot));
    } catch (error) {
      console.debug(`Persist restore snapshot failed: ${error}`);
    }
  }

  /** Where the app starts: the interrupted edit, or the home tab. */
  async resolveInitialLocation(): Promise<string> {
    if (!(await this.own())) return '/home';
    this.pending = (await shouldRestore()) ? readValidSnapshot() : undefined;
    if (this.pending) return this.pending.location;
    this.forget(); // not awaited: the start must not hang on a slow device
    return '/home';
  }
  /** Called when a reload has opened the editor itself. Keeps the interrupted edit only if it is of the same trip. */
  resume(rootUid: string): Promise<void> {
    const resolve = async () => {
      await this.resolveInitialLocation();
      if (this.pending?.rootUid !== rootUid) await this.abandonPendingRestore();
    };
    this.resuming = resolve();
    return this.resuming;
  }
  /** The interrupted edit of that trip. It stays on the device until it is consumed or abandoned. */
  async findIntent(uid: string): Promise<RestoreIntent | undefined> {
    await this.resuming;
    return this.pending?.rootUid === uid.trim() ? this.pending : undefined;
  }
  /** Hands the interrupted edit of that trip to its editor, once. */
  consumeIntent(uid: string): RestoreIntent | undefined {
    const intent = this.pending;
    if (intent?.rootUid !== uid.trim()) return undefined;
    this.pending = undefined;
    StorageUtil.remove(snapshotKey);
    return intent;
  }
  async abandonPendingRestore() {
    this.pending = undefined;
    await this.forget();
  }
  private async forget() {
    const { release } = this;
    if (!release) return;
    this.release = undefined;
    await StorageUtil.remove(snapshotKey);
    release();
  }
}

/** The native host may forbid a restore. If the host does not answer, the app restores. */
async function shouldRestore(): Promise<boolean> {
  const ask = () => restoreEligibilityChannel.invoke('shouldRestore');
  return (await attempt('Resolve app restore eligibility failed', ask)) !== false;
}

function readValidSnapshot(): RestoreIntent | undefined {
  const stored = StorageUtil.getString(snapshotKey)?.trim();
  if (!stored) return undefined;
  try {
    const snapshot = parseJson(stored);
    return isObject(snapshot) ? intentOf(snapshot) : undefined;
  } catch (error) {
    console.debug(`Read restore snapshot failed: ${error}`);
    return undefined;
  }
}

function intentOf(snapshot: JsonObject): RestoreIntent | undefined {
  if (snapshot['schemaVersion'] !== schemaVersion || snapshot['restoreKind'] !== 'tripEdit') return undefined;
  const age = Date.now() - (integerOf(snapshot['savedAtMs']) ?? Number.NaN);
  if (!(age >= 0 && age <= maximumAge)) return undefined;
  if (snapshot['loggedIn'] === true && !hasLogin()) return undefined;
  const userKey = textOf(snapshot['userKey'])?.trim();
  if (userKey && userKey !== keptOwnerKey()) return undefined;

  const location = textOf(snapshot['routeLocation']) ?? '';
  const rootUid = textOf(snapshot['rootUid'])?.trim() ?? '';
  if (!rootUid || !isEditLocationOf(location, rootUid)) return undefined;
  const uiState = isObject(snapshot['uiState']) ? snapshot['uiState'] : {};
  return { location: restorableLocation(location, rootUid), rootUid, kind: 'tripEdit', uiState };
}

function isEditLocationOf(location: string, uid: string) {
  return pathOf(location) === '/trip/edit' && queryOf(location).get('tripUid')?.trim() === uid;
}
function restorableLocation(location: string, uid: string) {
  const query = queryOf(location);
  if (!query.has('tripUid')) query.set('tripUid', uid);
  return `${pathOf(location)}?${query}`;
}
