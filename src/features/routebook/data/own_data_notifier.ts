import { currentOwnerKey } from '../../../services/stored_login';
import { derived, type Loadable, Notifier, provider, type Source } from '../../../utils/notifier';
import { loginOwner } from '../../auth/data/user_session';

export interface OwnData<T> extends Loadable<T> {
  /** The value comes from a stored copy, or could not be brought up to date. */
  readonly isNetworkPoor: boolean;
}

const nothingYet = { status: 'loading', value: undefined, isNetworkPoor: false } as const;

/**
 * Something of the logged-in user. Its stored copy shows until the server has answered, what shows stays while it is
 * refreshed, and all of it goes when the login changes.
 */
export abstract class OwnDataNotifier<T> extends Notifier<OwnData<T>> {
  /** The latest load: the answer to an earlier one changes nothing. */
  private latest?: object;

  constructor() {
    super(nothingYet);
    loginOwner.subscribe(() => {
      this.latest = undefined;
      this.set(nothingYet);
      this.open();
    });
    queueMicrotask(() => this.open()); // when the subclass is complete
  }

  /** Never fails. */
  refresh() {
    return this.load(false);
  }

  /** The copy, when it is worth showing. */
  protected loadStored(): T | undefined | Promise<T | undefined> {
    return undefined;
  }
  /** Asks the server. When it does so by itself, `isQuiet`, nothing may jump that the user looks at. */
  protected abstract fetch(isQuiet: boolean): Promise<{ value: T; isNetworkPoor: boolean }>;
  /** Called with each new value that came from the server. */
  protected store(_value: T) {}

  private async open() {
    const owner = currentOwnerKey();
    const stored = await this.loadStored();
    if (owner !== currentOwnerKey()) return;
    if (stored !== undefined && this.state.value === undefined) this.set({ status: 'loaded', value: stored });
    if (!this.latest) await this.load(true);
  }

  private async load(isQuiet: boolean) {
    const load = { owner: currentOwnerKey() };
    this.latest = load;
    const isCurrent = () => this.latest === load && load.owner === currentOwnerKey();
    try {
      const { value, isNetworkPoor } = await this.fetch(isQuiet);
      if (!isCurrent()) return;
      this.set({ status: 'loaded', value, isNetworkPoor });
      if (!isNetworkPoor) this.store(value);
    } catch (error) {
      console.debug(`Own data was not loaded: ${error}`);
      const value = this.state.value ?? (await this.loadStored());
      if (isCurrent()) this.set({ status: value === undefined ? 'failed' : 'loaded', value, isNetworkPoor: true });
    }
  }
}

/** The flag alone, for the pages' hint. */
export const networkPoorOf = (data: () => Source<{ isNetworkPoor: boolean }>) =>
  provider(() =>
    derived(
      () => [data()],
      () => data().state.isNetworkPoor,
    ),
  );
