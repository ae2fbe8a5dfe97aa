import { objectOf, tryParseJson } from '../../utils/json';
import type { Shape } from '../../utils/record';
import { StorageUtil } from '../../utils/storage_util';
import { isOfAnotherUser } from '../stored_login';
import { RoutebookOfflineCacheKeys, type RoutebookOfflineRootType } from './offline_cache_keys';

interface Download {
  rootType: RoutebookOfflineRootType;
  rootUid: string;
  /** An empty key marks a broken entry. */
  rootKey?: string;
  owner?: string;
}

export const rootKeyOf = ({ rootType, rootUid }: Download) => RoutebookOfflineCacheKeys.rootKey(rootType, rootUid);
/** Whether the current user sees this download under that key. */
export const isShownAs = (rootKey: string, download: Download) =>
  rootKeyOf(download) === rootKey && !isOfAnotherUser(download);

/**
 * Downloads of one kind, together in one preference. They outlast the login: what another user has downloaded stays, but
 * nobody else sees, replaces or removes it.
 */
export class DownloadIndex<D extends Download> {
  private known = { text: '', all: new Map<string, D>() };

  constructor(
    readonly key: string,
    private readonly shape: Shape<D>,
  ) {}

  /** The downloads of all users, by the name of their entry. The text is parsed again only after it has changed. */
  all(): ReadonlyMap<string, D> {
    const text = StorageUtil.getString(this.key) ?? '';
    if (text !== this.known.text) this.known = { text, all: this.parse(text) };
    return this.known.all;
  }
  private parse(text: string) {
    const entries = Object.entries(objectOf(tryParseJson(text)));
    const records = entries.map(([name, json]) => [name, this.shape.fromJson(objectOf(json))] as const);
    return new Map(records.filter(([, { rootUid, rootKey }]) => rootUid && rootKey !== ''));
  }

  /** What the current user sees, by root key: the user's own downloads and those made without a login. */
  shown(): Map<string, D> {
    const shown = [...this.all().values()].filter(each => !isOfAnotherUser(each));
    return new Map(shown.map(each => [rootKeyOf(each), each]));
  }

  /** The preference's new text. This download replaces its earlier state. */
  textWith(download: D): string {
    const rootKey = rootKeyOf(download);
    const isEarlier = (each: D) => rootKeyOf(each) === rootKey && each.owner === download.owner;
    const others = new Map([...this.all()].filter(([, each]) => !isEarlier(each)));
    return this.write(others.set(others.has(rootKey) ? `${rootKey}@${download.owner ?? ''}` : rootKey, download));
  }
  textWithout(rootKey: string): string {
    return this.write(new Map([...this.all()].filter(([, each]) => !isShownAs(rootKey, each))));
  }
  private write(all: Map<string, D>) {
    this.known = { text: JSON.stringify(Object.fromEntries(all)), all };
    return this.known.text;
  }
}
