import { type CopiedData, withoutAnswer } from '../../../services/copied_data';
import { LatestWork } from '../../../utils/latest_work';
import { Notifier } from '../../../utils/notifier';
import { loginOwner } from './user_session';

const nothingYet = { status: 'loading', value: undefined, isNetworkPoor: false } as const;

/**
 * Data of the logged-in user. The stored copy shows until the server answers. The old data stays during a refresh. When
 * the login changes, everything is deleted.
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

  /** Never rejects. During the first load, this waits for that load. */
  refresh() {
    return this.opening ?? this.load(false);
  }
  /** Like `refresh`, but nothing that the user is looking at moves. */
  renew() {
    return this.opening ?? this.load(true);
  }

  /** The stored copy, if it is worth showing. */
  protected loadStored(): T | undefined | Promise<T | undefined> {
    return undefined;
  }
  /** Loads the data from the server. If `isQuiet`, nothing that the user is looking at may move. */
  protected abstract fetch(isQuiet: boolean): Promise<CopiedData<T>>;

  private open() {
    this.set(nothingYet);
    const opened = this.latest.run(async step => {
      await step(undefined); // lets the subclass finish its constructor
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
        this.set({ error: undefined, ...(await step(this.fetch(isQuiet))) });
      } catch (error) {
        console.debug(`Own data was not loaded: ${error}`);
        this.set(withoutAnswer(this.state.value, error));
      }
    });
  }
}
