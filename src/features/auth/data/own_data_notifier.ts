import { type CopiedData, withoutAnswer } from '../../../services/copied_data';
import { LatestWork } from '../../../utils/latest_work';
import { Notifier } from '../../../utils/notifier';
import { loginOwner } from './user_session';

const nothingYet = { status: 'loading', value: undefined, isNetworkPoor: false } as const;

/**
 * Something of the logged-in user. Its stored copy shows until the server has answered, what shows stays while it is
 * refreshed, and all of it goes when the login changes.
 */
export abstract class OwnDataNotifier<T> extends Notifier<CopiedData<T>> {
  private readonly latest = new LatestWork();
  private opening?: Promise<void>;
  private readonly forgetLogin = loginOwner.subscribe(() => this.open());

  constructor() {
    super(nothingYet);
    this.open();
  }
  override dispose() {
    this.latest.end();
    this.forgetLogin();
  }

  /** Never fails. Who refreshes while it still opens waits for that. */
  refresh() {
    return this.opening ?? this.load(false);
  }
  /** The same, but what the user looks at does not jump. */
  renew() {
    return this.opening ?? this.load(true);
  }

  /** The copy, when it is worth showing. */
  protected loadStored(): T | undefined | Promise<T | undefined> {
    return undefined;
  }
  /** Asks the server. On a quiet call nothing may jump that the user looks at. */
  protected abstract fetch(isQuiet: boolean): Promise<CopiedData<T>>;

  private open() {
    this.set(nothingYet);
    const opened = this.latest.run(async step => {
      await step(undefined); // until the subclass is complete
      const value = await step(this.loadStored());
      if (value !== undefined) this.set({ status: 'loaded', value });
      await this.load(true);
    });
    const opening = opened.then(() => {
      if (this.opening === opening) this.opening = undefined;
    });
    this.opening = opening;
  }
  private load(isQuiet: boolean) {
    return this.latest.run(async step => {
      try {
        this.set(await step(this.fetch(isQuiet)));
      } catch (error) {
        console.debug(`Own data was not loaded: ${error}`);
        this.set(withoutAnswer(this.state.value));
      }
    });
  }
}
