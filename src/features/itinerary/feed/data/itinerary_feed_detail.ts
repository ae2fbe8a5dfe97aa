import { arrivedTexts, sendOnce, unlessDone } from '../../../../services/send_once';
import { storedUser } from '../../../../services/stored_login';
import { Talk, type TalkState } from '../../../../services/talk';
import { textOf } from '../../../../utils/json';
import { family, Notifier } from '../../../../utils/notifier';
import { isOfLastDay } from '../../../../utils/written_time';
import { feedPageSize, type TripFeedApi, tripFeedApiProvider } from './trip_feed_api';
import { type TripFeedDetailItem, TripFeedReplyItem } from './trip_feed_models';

export interface ItineraryFeedDetailState extends TalkState<TripFeedDetailItem> {
  /** A message or reply of the user is being sent. */
  readonly posting: boolean;
  readonly errorMessage?: string;
}

/** The message or reply that the user answers. */
export interface Answered {
  readonly messageId: string;
  readonly feedsId: string;
}

/** All messages and replies on a trip. Kept until the app ends. */
export class ItineraryFeedDetailNotifier extends Notifier<ItineraryFeedDetailState> {
  private readonly talk = new Talk<TripFeedDetailItem, TripFeedReplyItem>({
    read: () => this.state,
    write: change => this.set(change),
    ask: pageNum => this.api.getTripFeedFullList(this.tripUid, pageNum),
    askReplies: (messageId, pageNum) => this.api.getFeedCommentList(messageId, pageNum, this.tripUid),
    replyPageSize: feedPageSize,
    idOf: ({ feedsId }) => feedsId,
  });

  constructor(
    private readonly api: TripFeedApi,
    private readonly tripUid: string,
  ) {
    super({ items: [], total: tripUid ? -1 : 0, pageNum: 1, loading: false, loadingMore: false, posting: false });
  }

  /** Loads the first page again. */
  async init() {
    if (this.tripUid) await this.succeeds('加载动态失败', () => this.talk.messages.load());
  }
  async getMore() {
    await this.succeeds('加载更多失败', () => this.talk.messages.next());
  }
  async loadComments(messageId: string) {
    await this.succeeds('加载评论失败', () => this.talk.loadReplies(messageId));
  }

  /** Sends a message or a reply. Returns whether the server has it. */
  async postFeed(text: string, answered?: Answered): Promise<boolean> {
    const content = text.trim();
    if (!content || this.state.posting || !this.tripUid) return false;
    this.set({ posting: true });
    const isSent = await this.succeeds('发送失败，请稍候重试', () =>
      answered ? this.reply(content, answered) : this.leave(content),
    );
    this.set({ posting: false });
    return isSent;
  }
  private async leave(content: string) {
    await sendOnce({
      place: `message ${this.tripUid}`,
      words: content,
      wordsOf: message => message.content,
      idOf,
      known: this.state.items,
      list: async () => (await this.api.getTripFeedFullList(this.tripUid, 1)).data.filter(isOwnNew),
      send: () => this.api.postTripFeed(content, this.tripUid),
    });
    this.talk.messages.reset(); // a page that was requested before does not have the new message
    this.init();
  }
  private async reply(content: string, { messageId, feedsId }: Answered) {
    const isAnswer = (reply: TripFeedReplyItem) => (reply.replyFeedsId || messageId) === feedsId;
    const { answer, arrived = answer } = await sendOnce({
      place: `reply ${feedsId}`,
      words: content,
      wordsOf: reply => reply.content,
      idOf,
      known: this.state.items.find(each => each.feedsId === messageId)?.replyList ?? [],
      list: async () => (await this.talk.repliesNow(messageId, 2)).filter(reply => isOwnNew(reply) && isAnswer(reply)),
      send: () => this.api.postTripFeedDetail(content, feedsId, this.tripUid),
    });
    const reply = { ...(arrived ?? TripFeedReplyItem.fromJson({ content })), justAdded: true };
    this.talk.addReply(messageId, feedsId, reply);
  }

  /** The messages and replies that the list shows now although their answers were lost. */
  arrivedTexts(): string[] {
    const { items, posting } = this.state;
    if (posting) return [];
    const arrived = (place: string, written: Written) =>
      isOwnNew(written) ? arrivedTexts({ place, idOf }, [written]) : [];
    return items.flatMap(message => [
      ...arrived(`message ${this.tripUid}`, message),
      ...message.replyList.flatMap(reply => arrived(`reply ${reply.replyFeedsId || message.feedsId}`, reply)),
    ]);
  }

  async deleteFeed(feedsId: string): Promise<boolean> {
    const isDone = await this.succeeds('删除失败，请稍候重试', () =>
      unlessDone(this.api.deleteTripFeed(feedsId), () => this.isGone(feedsId)),
    );
    if (!isDone) return false;
    const shown = this.state.items.length;
    this.talk.messages.reset(); // a page that was requested before still has the deleted message
    this.talk.remove(feedsId);
    if (this.state.items.length < shown) this.succeeds('加载动态失败', () => this.talk.messages.renew());
    return true;
  }
  private async isGone(feedsId: string): Promise<boolean> {
    const { items } = this.state;
    const message = items.find(({ replyList }) => replyList.some(reply => reply.feedsId === feedsId));
    if (message) return (await this.talk.repliesNow(message.feedsId ?? '')).every(reply => reply.feedsId !== feedsId);
    // Newer messages may have moved it to the next page.
    const lastPage = Math.floor(items.findIndex(each => each.feedsId === feedsId) / feedPageSize) + 2;
    const pages = Array.from({ length: lastPage }, (_, i) => this.api.getTripFeedFullList(this.tripUid, i + 1));
    return (await Promise.all(pages)).every(({ data }) => data.every(each => each.feedsId !== feedsId));
  }
  reportFeed(feedsId: string, reason: string): Promise<boolean> {
    return this.succeeds('举报失败，请稍候重试', () => this.api.reportTripFeed(feedsId, reason));
  }

  private async succeeds(failure: string, work: () => Promise<unknown>): Promise<boolean> {
    this.set({ errorMessage: undefined });
    try {
      await work();
      return true;
    } catch (error) {
      console.debug(`${failure}: ${error}`);
      this.set({ errorMessage: failure });
      return false;
    }
  }
}

type Written = TripFeedDetailItem | TripFeedReplyItem;

const idOf = ({ feedsId = '' }: Written) => feedsId;
/** Whether the user may just have sent it. An older one may have the same words. */
const isOwnNew = ({ clientId, createTime }: Written) =>
  clientId !== undefined && clientId === textOf(storedUser()?.['clientId']) && isOfLastDay(createTime);

export const itineraryFeedDetailProvider = family(
  (tripUid: string) => new ItineraryFeedDetailNotifier(tripFeedApiProvider(), tripUid),
);
