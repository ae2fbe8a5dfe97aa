import { LatestWork } from '../../../utils/latest_work';
import { type Loadable, Notifier } from '../../../utils/notifier';
import { loginOwner } from './user_session';

/** An answer of the server with what the user is to be told about it. */
export type OwnAnswer<T> = Loadable<T> & { readonly errorMessage?: string };

const nothingYet = { status: 'loading', value: undefined, errorMessage: undefined } as const;

/**
 * Something of the logged-in user that its page asks for whenever it opens. What came before shows meanwhile, and all
 * of it goes when the login changes.
 */
export class OwnAnswerNotifier<T> extends Notifier<OwnAnswer<T>> {
  private readonly latest = new LatestWork();
  private readonly forgetLogin = loginOwner.subscribe(() => {
    this.latest.end();
    this.set(nothingYet);
  });

  constructor(
    private readonly ask: () => Promise<T>,
    /** What the user is told when it does not come. */
    private readonly failure: string | ((error: unknown) => string),
  ) {
    super(nothingYet);
  }
  override dispose() {
    this.latest.end();
    this.forgetLogin();
  }

  /** Never fails: a message tells of it. */
  load() {
    return this.latest.run(async step => {
      this.set({ status: 'loading', errorMessage: undefined });
      try {
        this.set({ status: 'loaded', value: await step(this.ask()) });
      } catch (error) {
        console.debug(`An answer did not come: ${error}`);
        const errorMessage = typeof this.failure === 'string' ? this.failure : this.failure(error);
        this.set({ status: 'failed', errorMessage });
      }
    });
  }
}
