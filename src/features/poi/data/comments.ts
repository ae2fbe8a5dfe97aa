import { ArrivedBefore, arrivedTexts, type Sent, sendOnce, unlessDone } from '../../../services/send_once';
import { Talk, type TalkState } from '../../../services/talk';
import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import { attempt, succeeds } from '../../../utils/promises';
import { monthAndDay, timeAgo } from '../../../utils/time_ago';
import { isOfLastDay, writtenTime } from '../../../utils/written_time';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import type { DestinationPoiCommentItem, DestinationPoiCommentReply } from './comment_models';
import { isWebAddress } from './poi_texts';

export interface DestinationPoiCommentState extends TalkState<DestinationPoiCommentItem> {
  /** A comment or reply is being sent, or the list is being loaded after that. */
  readonly submitting: boolean;
  /** The user has already commented. This is possible only once. */
  readonly hasCommented: boolean;
}

/** The comment or reply that the user answers. */
export interface Answered {
  readonly commentId: string;
  readonly replyId: string;
  /** Who wrote it. */
  readonly nickName?: string;
}

/** The comments on a place. Kept until the app ends. */
export class DestinationPoiCommentNotifier extends Notifier<DestinationPoiCommentState> {
  private readonly talk = new Talk<DestinationPoiCommentItem, DestinationPoiCommentReply>({
    read: () => this.state,
    write: change => this.set(change),
    ask: async pageNum => {
      const page = await this.api.getPoiCommentList(pageNum, this.poiUid);
      return { ...page, data: page.data.map(withTimes) };
    },
    askReplies: async (commentId, pageNum) => {
      const page = await this.api.getPoiCommentReplyList(pageNum, this.poiUid, commentId);
      return { ...page, data: page.data.map(withTime) };
    },
    replyPageSize: 10,
    idOf,
  });
  private readonly latest = new LatestWork();

  constructor(
    private readonly api: DestinationApi,
    private readonly poiUid: string,
  ) {
    const total = poiUid ? -1 : 0;
    super({ items: [], total, pageNum: 1, loading: false, loadingMore: false, submitting: false, hasCommented: false });
  }

  /** Loads the first page again. */
  refresh() {
    return this.bring(() => this.talk.messages.load());
  }
  private async bring(comments: () => Promise<unknown>) {
    if (!this.poiUid) return;
    await this.latest.run(async step => {
      await step(attempt('Comments did not come', comments));
      const check = () => this.api.checkHavePoiCommented(this.poiUid);
      const answer = await step(attempt('Nobody knows whether the user has commented', check));
      this.set({ hasCommented: answer?.data ?? false });
    });
  }
  async loadMore() {
    await attempt('More comments did not come', () => this.talk.messages.next());
  }
  async loadReplies(commentId: string) {
    await attempt('More replies did not come', () => this.talk.loadReplies(commentId));
  }

  /** Sends a comment and shows it. Returns '' after a success, otherwise the reason. */
  submitComment(content: string, imageList: readonly string[], rating: number): Promise<string> {
    const send = () =>
      sendOnce({
        place: `comment ${this.poiUid}`,
        draftId: this.poiUid, // only one comment is possible
        words: wordsOf({ content, imageList, rating }),
        wordsOf,
        idOf,
        known: this.state.items,
        list: async () => (await this.api.getPoiCommentList(1, this.poiUid)).data.filter(({ owner }) => owner),
        send: () => this.api.submitPoiComment(content, this.poiUid, { rating, imageList }),
      });
    return this.submit('提交失败', send, async () => {
      this.talk.messages.reset(); // a page that was requested before does not have the comment
      await this.refresh();
      this.set({ hasCommented: true });
    });
  }
  /** Sends a reply in the same way. */
  sendReply(content: string, answered: Answered): Promise<string> {
    const { commentId, replyId } = answered;
    const send = () =>
      sendOnce({
        place: `reply ${replyId}`,
        words: content,
        wordsOf: reply => reply.content,
        idOf,
        known: this.state.items.find(each => idOf(each) === commentId)?.replyList ?? [],
        list: async () => (await this.talk.repliesNow(commentId, 2)).filter(isNewAnswer(answered)),
        send: () => this.api.submitPoiComment(content, this.poiUid, { replyId }),
      });
    return this.submit('发送失败', send, ({ answer, arrived = answer?.data }) => {
      const reply = arrived as DestinationPoiCommentReply;
      const words = reply.content || content;
      this.talk.addReply(commentId, replyId, { ...withTime(reply), content: words, justAdded: true });
    });
  }
  /** The replies that are below their comment now although their answers were lost. */
  arrivedReplies(answered: Answered): string[] {
    const { replyList = [] } = this.state.items.find(each => idOf(each) === answered.commentId) ?? {};
    const own = replyList.filter(isNewAnswer(answered));
    return this.state.submitting ? [] : arrivedTexts({ place: `reply ${answered.replyId}`, idOf }, own);
  }
  private async submit<E, A>(
    failure: string,
    send: () => Promise<Sent<E, A>>,
    show: (sent: Sent<E, A>) => unknown,
  ): Promise<string> {
    if (this.state.submitting) return failure;
    this.set({ submitting: true });
    try {
      await show(await send());
      return '';
    } catch (error) {
      console.debug(`The server did not take the comment: ${error}`);
      if (!(error instanceof ArrivedBefore)) return failure;
      await show({ arrived: error.arrived });
      return error.message;
    } finally {
      this.set({ submitting: false });
    }
  }

  async deleteComment(commentId: string): Promise<boolean> {
    const isDone = await this.delete(commentId, async () => !(await this.api.checkHavePoiCommented(this.poiUid)).data);
    if (isDone) await this.bring(() => this.talk.messages.renew());
    return isDone;
  }
  deleteReply(replyId: string): Promise<boolean> {
    const comment = this.state.items.find(({ replyList }) => replyList.some(reply => idOf(reply) === replyId));
    const isGone = async () =>
      comment !== undefined && (await this.talk.repliesNow(idOf(comment))).every(reply => idOf(reply) !== replyId);
    return this.delete(replyId, isGone);
  }
  private async delete(id: string, isGone: () => Promise<boolean>) {
    const isDone = await succeeds('The server did not delete the comment', async () => {
      await unlessDone(this.api.deletePoiComment(id), isGone);
      this.talk.messages.reset(); // a page that was requested before still has the comment
      this.talk.remove(id);
    });
    if (!isDone) attempt('The comments were not loaded again', () => this.talk.messages.renew());
    return isDone;
  }
}

type Written = DestinationPoiCommentItem | DestinationPoiCommentReply;

const idOf = ({ commentId }: Written) => commentId;
/** Whether the user may just have sent it. An older one, or one to somebody else, may have the same words. */
const isNewAnswer =
  ({ nickName }: Answered) =>
  ({ owner, createTime, replyClientInfo }: DestinationPoiCommentReply) =>
    owner && isOfLastDay(createTime) && (!replyClientInfo || replyClientInfo.nickName === nickName);
/** The text that identifies a comment. The pictures are only counted, because the server may change their addresses. */
const wordsOf = ({ content, rating, imageList }: Pick<DestinationPoiCommentItem, 'content' | 'rating' | 'imageList'>) =>
  JSON.stringify([content, rating, imageList.length]);

/** Comments show their date, replies show how long ago they were written. */
const withTimes = (comment: DestinationPoiCommentItem): DestinationPoiCommentItem => {
  const time = writtenTime(comment.createTime);
  return {
    ...comment,
    createTimeFormatted: time ? monthAndDay(time) : '',
    imageList: comment.imageList.filter(isWebAddress), // written by others, so a file path is not on this phone
    replyList: comment.replyList.map(withTime),
  };
};
function withTime(reply: DestinationPoiCommentReply): DestinationPoiCommentReply {
  const time = writtenTime(reply.createTime);
  return { ...reply, createTimeFormatted: time ? timeAgo(time) : '' };
}

export const destinationPoiCommentProvider = family(
  (poiUid: string) => new DestinationPoiCommentNotifier(destinationApiProvider(), poiUid),
);
