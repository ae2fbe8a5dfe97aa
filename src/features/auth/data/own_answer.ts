import { LatestWork } from '../../../utils/latest_work';
import { type Loadable, Notifier } from '../../../utils/notifier';
import { loginOwner } from './user_session';

/** An answer of the server, and a message for the user after a failure. */
export type OwnAnswer<T> = Loadable<T> & { readonly errorMessage?: string };

const nothingYet = { status: 'loading', value: undefined, errorMessage: undefined } as const;

/**
 * Data of the logged-in user that is loaded each time its page opens. The old data stays until the new data is there.
 * When the login changes, everything is deleted.
 */
export class OwnAnswerNotifier<T> extends Notifier<OwnAnswer<T>> {
  private readonly latest = new LatestWork();
  private readonly forgetLogin = loginOwner.subscribe(() => {
    this.latest.end();
    this.set(nothingYet);
  });

  constructor(
    private readonly ask: () => Promise<T>,
    /** The message after a failure. */
    private readonly failure: string,
  ) {
    super(nothingYet);
  }
  override dispose() {
    this.latest.end();
    this.forgetLogin();
  }

  /** Never rejects: a failure becomes a message. */
  load() {
    return this.latest.run(async step => {
      this.set({ status: 'loading', errorMessage: undefined });
      try {
        this.set({ status: 'loaded', value: await step(this.ask()) });
      } catch (error) {
        console.debug(`An answer did not come: ${error}`);
        this.set({ status: 'failed', errorMessage: this.failure, error });
      }
    });
  }
}
