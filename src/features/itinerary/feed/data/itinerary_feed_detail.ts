import { Talk, type TalkState } from '../../../../services/talk';
import { family, Notifier } from '../../../../utils/notifier';
import { attempt, succeeds } from '../../../../utils/promises';
import { shownTime } from './shown_time';
import { feedPageSize, type TripFeedApi, tripFeedApiProvider } from './trip_feed_api';
import { type TripFeedDetailItem, TripFeedReplyItem } from './trip_feed_models';

export interface ItineraryFeedDetailState extends TalkState<TripFeedDetailItem> {
  /** Something that the user wrote is being sent. */
  readonly posting: boolean;
  readonly errorMessage?: string;
}

/** What is answered: a message, or one of the replies below it. */
export interface Answered {
  readonly messageId: string;
  readonly feedsId: string;
}

/** Everything that travellers wrote to each other on one trip. It stays for the run of the app. */
export class ItineraryFeedDetailNotifier extends Notifier<ItineraryFeedDetailState> {
  private readonly talk = new Talk<TripFeedDetailItem, TripFeedReplyItem>({
    read: () => this.state,
    write: change => this.set(change),
    ask: async pageNum => {
      const page = await this.api.getTripFeedFullList(this.tripUid, pageNum);
      const data = page.data.map(message => ({ ...withTime(message), replyList: message.replyList.map(withTime) }));
      return { ...page, data };
    },
    askReplies: async (messageId, pageNum) => {
      const page = await this.api.getFeedCommentList(messageId, pageNum, this.tripUid);
      return { ...page, data: page.data.map(withTime) };
    },
    replyPageSize: feedPageSize,
    idOf: ({ feedsId }) => feedsId,
  });

  constructor(
    private readonly api: TripFeedApi,
    private readonly tripUid: string,
  ) {
    super({ items: [], total: tripUid ? -1 : 0, pageNum: 1, loading: false, loadingMore: false, posting: false });
  }

  /** Starts anew with the first page. */
  async init() {
    if (this.tripUid) await this.succeeds('加载动态失败', () => this.talk.messages.load());
  }
  async getMore() {
    await this.succeeds('加载更多失败', () => this.talk.messages.next());
  }
  async loadComments(messageId: string) {
    await this.succeeds('加载评论失败', () => this.talk.loadReplies(messageId));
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
      this.talk.messages.reset(); // a page that was asked for before does not hold the message
      this.init();
    }
    return isSent;
  }
  private async reply(content: string, { messageId, feedsId }: Answered) {
    const told = await this.api.postTripFeedDetail(content, feedsId, this.tripUid);
    const reply = { ...withTime(told ?? TripFeedReplyItem.fromJson({ content })), justAdded: true };
    this.talk.addReply(messageId, feedsId, reply);
  }

  async deleteFeed(feedsId: string): Promise<boolean> {
    const isDone = await this.succeeds('删除失败，请稍候重试', () => this.api.deleteTripFeed(feedsId));
    if (!isDone) {
      // Maybe only the answer was lost.
      attempt('The messages were not loaded again', () => this.talk.messages.renew());
      return false;
    }
    this.talk.messages.reset(); // a page that was asked for before still holds it
    this.talk.remove(feedsId);
    this.succeeds('加载动态失败', () => this.talk.messages.renew());
    return true;
  }
  reportFeed(feedsId: string, reason: string): Promise<boolean> {
    return this.succeeds('举报失败，请稍候重试', () => this.api.reportTripFeed(feedsId, reason));
  }

  private async succeeds(failure: string, work: () => Promise<unknown>): Promise<boolean> {
    this.set({ errorMessage: undefined });
    const isDone = await succeeds(failure, work);
    if (!isDone) this.set({ errorMessage: failure });
    return isDone;
  }
}

const withTime = <T extends { readonly createTime?: string }>(written: T): T => ({
  ...written,
  createTime: shownTime(written.createTime),
});

export const itineraryFeedDetailProvider = family(
  (tripUid: string) => new ItineraryFeedDetailNotifier(tripFeedApiProvider(), tripUid),
);
