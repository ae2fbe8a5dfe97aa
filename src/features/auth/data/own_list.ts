import { PagedList, type Pages } from '../../../services/paged_list';
import { Notifier } from '../../../utils/notifier';
import { loginOwner } from './user_session';

export interface OwnList<T> extends Pages<T> {
  readonly errorMessage?: string;
}

const nothingYet = { items: [], total: -1, pageNum: 1, loading: true, loadingMore: false, errorMessage: undefined };

/**
 * A list of the logged-in user that is loaded page by page. The first page is loaded each time the list's page opens,
 * and the old items stay until then. When the login changes, everything is deleted. A subclass can add further fields.
 */
export abstract class OwnListNotifier<T, More extends object = object> extends Notifier<OwnList<T> & More> {
  private readonly pages = new PagedList<T>({
    read: () => this.state,
    write: change => this.write(change),
    ask: pageNum => this.ask(pageNum),
    keyOf: item => this.keyOf(item),
  });
  private readonly forgetLogin = loginOwner.subscribe(() => {
    this.pages.reset();
    this.write({ ...nothingYet, ...this.more });
  });

  constructor(private readonly more: More) {
    super({ ...nothingYet, ...more });
  }
  override dispose() {
    this.pages.reset();
    this.forgetLogin();
  }

  protected abstract ask(pageNum: number): Promise<{ data: readonly T[]; total: number }>;
  protected abstract keyOf(item: T): unknown;
  protected messageOf(_error: unknown) {
    return '加载失败，请稍候重试';
  }

  /** Loads the first page. Never rejects: a failure becomes a message. Resolves with true after a success. */
  refresh() {
    return this.run(() => this.pages.load());
  }
  /** Loads the next page in the same way. */
  loadMore() {
    return this.run(() => this.pages.next());
  }

  private async run(work: () => Promise<true | undefined>) {
    this.write({ errorMessage: undefined });
    try {
      return await work();
    } catch (error) {
      console.debug(`A list was not loaded: ${error}`);
      this.write({ errorMessage: this.messageOf(error) });
      return undefined;
    }
  }
  private write(change: Partial<OwnList<T>>) {
    this.set(change as Partial<OwnList<T> & More>);
  }
}
