import { PagedList, type Pages } from '../../../../services/paged_list';
import { LatestWork, type Step } from '../../../../utils/latest_work';
import { family, Notifier } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import { type Answered, bringsReplies, nextReplyPage, withoutFeed, withReply, withReplyPage } from './feed_changes';
import { shownTime } from './shown_time';
import { feedPageSize, type TripFeedApi, tripFeedApiProvider } from './trip_feed_api';
import { type TripFeedDetailItem, TripFeedReplyItem } from './trip_feed_models';

export interface ItineraryFeedDetailState extends Pages<TripFeedDetailItem> {
  /** The message whose replies are on their way. */
  readonly commentLoading?: string;
  /** Something that the user wrote is being sent. */
  readonly posting: boolean;
  readonly errorMessage?: string;
}

/** Everything that travellers wrote to each other on one trip. It stays for the run of the app. */
export class ItineraryFeedDetailNotifier extends Notifier<ItineraryFeedDetailState> {
  private readonly messages = new PagedList<TripFeedDetailItem>({
    read: () => this.state,
    write: change => this.set(change),
    ask: pageNum => this.askPage(pageNum),
    keyOf: ({ feedsId }) => feedsId,
  });
  private readonly replies = new LatestWork();

  constructor(
    private readonly api: TripFeedApi,
    private readonly tripUid: string,
  ) {
    super({ items: [], total: tripUid ? -1 : 0, pageNum: 1, loading: false, loadingMore: false, posting: false });
  }

  /** Starts anew with the first page. */
  async init() {
    if (this.tripUid) await this.succeeds('加载动态失败', () => this.messages.load());
  }
  async getMore() {
    await this.succeeds('加载更多失败', () => this.messages.next());
  }
  private async askPage(pageNum: number) {
    const page = await this.api.getTripFeedFullList(this.tripUid, pageNum);
    if (pageNum === 1) {
      // Replies that are still on their way belong to the list before.
      this.replies.end();
      this.set({ commentLoading: undefined });
    }
    const data = page.data.map(message => ({ ...withTime(message), replyList: message.replyList.map(withTime) }));
    return { ...page, data };
  }

  /** Loads more replies, of one message at a time. */
  async loadComments(messageId: string) {
    if (this.state.commentLoading !== undefined) return;
    this.set({ commentLoading: messageId });
    const load = async (step: Step) => {
      try {
        await this.loadNextReplies(messageId, step);
      } finally {
        this.set({ commentLoading: undefined });
      }
    };
    await this.succeeds('加载评论失败', () => this.replies.run(load));
  }
  private async loadNextReplies(messageId: string, step: Step) {
    const shown = this.state.items.find(({ feedsId }) => feedsId === messageId);
    for (let pageNum = shown ? nextReplyPage(shown, feedPageSize) : 0; shown; pageNum++) {
      const answer = await step(this.api.getFeedCommentList(messageId, pageNum, this.tripUid));
      const { data, total = shown.totalReply } = answer;
      const isLast = !data.length || pageNum * feedPageSize >= total;
      if (!isLast && !bringsReplies(shown, data)) continue;
      const page = { replies: data.map(withTime), pageNum, total };
      return this.changeMessage(messageId, message => withReplyPage(message, page));
    }
  }

  /** Leaves a message, or answers one. Answers whether the server has it. */
  async postFeed(text: string, answered?: Answered): Promise<boolean> {
    const content = text.trim();
    if (!content || this.state.posting || !this.tripUid) return false;
    this.set({ posting: true });
    const isSent = await this.succeeds('发送失败，请稍候重试', () =>
      answered ? this.reply(content, answered) : this.api.postTripFeed(content, this.tripUid),
    );
    this.set({ posting: false });
    if (isSent && !answered) {
      this.messages.reset(); // a page that was asked for before does not hold the message
      this.init();
    }
    return isSent;
  }
  private async reply(content: string, answered: Answered) {
    const told = await this.api.postTripFeedDetail(content, answered.feedsId, this.tripUid);
    const reply = { ...withTime(told ?? TripFeedReplyItem.fromJson({ content })), justAdded: true };
    this.changeMessage(answered.messageId, message => withReply(message, answered.feedsId, reply));
  }

  async deleteFeed(feedsId: string): Promise<boolean> {
    const isDone = await this.succeeds('删除失败，请稍候重试', () => this.api.deleteTripFeed(feedsId));
    if (!isDone) return false;
    const items = withoutFeed(this.state.items, feedsId);
    this.set({ items, total: this.state.total - (this.state.items.length - items.length) });
    this.succeeds('加载动态失败', () => this.messages.renew());
    return true;
  }
  reportFeed(feedsId: string, reason: string): Promise<boolean> {
    return this.succeeds('举报失败，请稍候重试', () => this.api.reportTripFeed(feedsId, reason));
  }

  private changeMessage(messageId: string, change: (message: TripFeedDetailItem) => TripFeedDetailItem) {
    this.set({ items: this.state.items.map(each => (each.feedsId === messageId ? change(each) : each)) });
  }
  private async succeeds(failure: string, work: () => Promise<unknown>): Promise<boolean> {
    this.set({ errorMessage: undefined });
    const isDone = await attempt(failure, async () => {
      await work();
      return true;
    });
    if (!isDone) this.set({ errorMessage: failure });
    return isDone ?? false;
  }
}

const withTime = <T extends { readonly createTime?: string }>(written: T): T => ({
  ...written,
  createTime: shownTime(written.createTime),
});

export const itineraryFeedDetailProvider = family(
  (tripUid: string) => new ItineraryFeedDetailNotifier(tripFeedApiProvider(), tripUid),
);
