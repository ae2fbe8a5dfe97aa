/*
 * Keeps the list of applications and sends the user's decisions on them. `PagedList` does the
 * paging but stores its results in this notifier's state, so pages, decisions and errors share one
 * object. Decisions and page loads exclude each other through `isDeciding`. After a stored
 * decision the list is changed locally first and then loaded again.
 */
import { PagedList, type Pages } from '../../../services/paged_list';
import { unlessDone } from '../../../services/send_once';
import { Notifier, provider } from '../../../utils/notifier';
import { attempt, succeeds } from '../../../utils/promises';
import { loginOwner } from '../../auth/data/user_session';
import type { ItineraryCollaboratorApplyMsg } from './collaborator_models';
import { refreshMyTrips } from './my_trips_tab';
import { type RoutebookApi, routebookApiProvider } from './routebook_api';

interface CollaboratorApplications extends Pages<ItineraryCollaboratorApplyMsg> {
  /** The user's decision is being sent to the server. */
  readonly isDeciding: boolean;
  /**
   * The text for the last failed action. It is cleared when the next one starts.
   */
  readonly errorMessage?: string;
}

/**
 * A total of -1 means that nothing has been loaded, unlike 0 for a user without applications.
 */
const nothingYet: CollaboratorApplications = {
  items: [],
  total: -1,
  pageNum: 1,
  loading: false,
  loadingMore: false,
  isDeciding: false,
};

/** The applications to edit the user's trips, and whether they were accepted. */
export class CollaboratorApplicationsNotifier extends Notifier<CollaboratorApplications> {
  private readonly applications = new PagedList<ItineraryCollaboratorApplyMsg>({
    read: () => this.state,
    write: change => this.set(change),
    ask: pageNum => this.api.getItineraryCollaboratorApplyMsgs(pageNum),
  });

  constructor(private readonly api: RoutebookApi) {
    super(nothingYet);
    // The applications belong to one user, so a change of login drops them along with the paging.
    loginOwner.subscribe(() => {
      this.applications.reset();
      this.set(nothingYet);
    });
  }

  async refresh() {
    // A list loaded during a decision could still hold the old status, so loading is skipped until
    // the decision is through.
    if (!this.state.isDeciding) await this.succeeds('消息加载失败，请稍候重试', () => this.applications.load());
  }
  async loadMore() {
    if (!this.state.isDeciding) await this.succeeds('加载失败，请稍候重试', () => this.applications.next());
  }
  /** Allows the applicant to edit the trip (1) or refuses it (2). Returns whether the server has stored this. */
  async decide({ applyId }: ItineraryCollaboratorApplyMsg, status: 1 | 2): Promise<boolean> {
    if (this.state.isDeciding || !applyId) return false;
    // The page where the application should be found again, at 10 per page: index 12 gives
    // floor(1.2) + 1 = 2. An application that is not in the list has index -1 and gives 0, which
    // is raised to 1 below.
    const pageNum = Math.floor(this.state.items.findIndex(each => each.applyId === applyId) / 10) + 1;
    // Set before the first `await`, so a second tap is turned away at once.
    this.set({ isDeciding: true });
    const isDone = await this.succeeds('操作失败，请稍候重试', () =>
      unlessDone(this.api.handleItineraryCollaboratorApply(applyId, status), async () => {
        // A request can fail although the server has stored the decision. The page is read again,
        // and the decision counts as done if the application has the wanted status there.
        const { data } = await this.api.getItineraryCollaboratorApplyMsgs(Math.max(1, pageNum));
        return data.some(each => each.applyId === applyId && each.status === status);
      }),
    );
    // This must come before `refresh` below, which does nothing while a decision is running.
    this.set({ isDeciding: false });
    if (!isDone) {
      // Calling `refresh` here would clear the error message that was just set.
      attempt('The applications were not loaded again', () => this.applications.renew());
      return false;
    }
    this.applications.reset(); // a page that was requested before would undo the change
    // Shows the decision at once, and keeps it if the reload below fails.
    this.set({ items: this.state.items.map(each => (each.applyId === applyId ? { ...each, status } : each)) });
    refreshMyTrips();
    // Not awaited: the decision is stored, and a failed reload has its own error message.
    this.refresh();
    return true;
  }

  /**
   * Runs the work and turns a failure into an error message in the state. The result tells the
   * caller whether it worked.
   */
  private async succeeds(failure: string, work: () => Promise<unknown>): Promise<boolean> {
    this.set({ errorMessage: undefined });
    const isDone = await succeeds(failure, work);
    if (!isDone) this.set({ errorMessage: failure });
    return isDone;
  }
}

/** Whether the user is waiting for any answer of the server. */
export const isBusy = ({ loading, loadingMore, isDeciding }: CollaboratorApplications) =>
  loading || loadingMore || isDeciding;

/**
 * `routebookApiProvider` supplies the API here, while tests pass a stub to the constructor.
 */
export const collaboratorApplicationsProvider = provider(
  () => new CollaboratorApplicationsNotifier(routebookApiProvider()),
);
