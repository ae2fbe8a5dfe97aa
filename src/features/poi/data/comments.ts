import { Talk, type TalkState } from '../../../services/talk';
import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import { attempt, succeeds } from '../../../utils/promises';
import { monthAndDay, timeAgo } from '../../../utils/time_ago';
import { writtenTime } from '../../../utils/written_time';
import type { DestinationPoiCommentItem, DestinationPoiCommentReply } from '../../destination/data/comment_models';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import { isWebAddress } from './poi_texts';

export interface DestinationPoiCommentState extends TalkState<DestinationPoiCommentItem> {
  /** A comment or a reply is being sent, or the list is brought up to date after it. */
  readonly submitting: boolean;
  /** The user has commented already, which can be done once. */
  readonly hasCommented: boolean;
}

/** What is answered: a comment, or one of the replies below it. */
export interface Answered {
  readonly commentId: string;
  readonly replyId: string;
}

/** What travellers say of one place. It stays for the run of the app. */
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
    idOf: ({ commentId }) => commentId,
  });
  private readonly latest = new LatestWork();
  /** The comment that was sent without an answer: the server may have it. */
  private unanswered?: string;

  constructor(
    private readonly api: DestinationApi,
    private readonly poiUid: string,
  ) {
    const total = poiUid ? -1 : 0;
    super({ items: [], total, pageNum: 1, loading: false, loadingMore: false, submitting: false, hasCommented: false });
  }

  /** Starts anew with the first page. */
  async refresh() {
    if (!this.poiUid) return;
    await this.latest.run(async step => {
      await step(attempt('Comments did not come', () => this.talk.messages.load()));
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

  /** Answers whether the server has the comment. It shows by then. */
  submitComment(content: string, imageList: readonly string[], rating: number): Promise<boolean> {
    return this.submit(async () => {
      const comment = JSON.stringify([content, rating, imageList]);
      const hasArrived = comment === this.unanswered && (await this.api.checkHavePoiCommented(this.poiUid)).data;
      this.unanswered = comment;
      if (!hasArrived) await this.api.submitPoiComment(content, this.poiUid, { rating, imageList });
      this.unanswered = undefined;
      this.talk.messages.reset(); // a page that was asked for before does not hold it
      await this.refresh();
      this.set({ hasCommented: true });
    });
  }
  sendReply(content: string, { commentId, replyId }: Answered): Promise<boolean> {
    return this.submit(async () => {
      const { data } = await this.api.submitPoiComment(content, this.poiUid, { replyId });
      const reply = { ...withTime(data), content: data.content || content, justAdded: true };
      this.talk.addReply(commentId, replyId, reply);
    });
  }
  private async submit(work: () => Promise<void>): Promise<boolean> {
    if (this.state.submitting) return false;
    this.set({ submitting: true });
    const isDone = await succeeds('The server did not take the comment', work);
    this.set({ submitting: false });
    return isDone;
  }

  async deleteComment(commentId: string): Promise<boolean> {
    const isDone = await this.deleteReply(commentId);
    if (!isDone) return false;
    await this.refresh();
    return true;
  }
  async deleteReply(replyId: string): Promise<boolean> {
    const isDone = await succeeds('The server did not delete the comment', async () => {
      await this.api.deletePoiComment(replyId);
      this.talk.messages.reset(); // a page that was asked for before still holds it
      this.talk.remove(replyId);
    });
    // Maybe only the answer was lost.
    if (!isDone) attempt('The comments were not loaded again', () => this.talk.messages.renew());
    return isDone;
  }
}

/** Comments tell the day, replies how long ago it was. */
const withTimes = (comment: DestinationPoiCommentItem): DestinationPoiCommentItem => {
  const time = writtenTime(comment.createTime);
  return {
    ...comment,
    createTimeFormatted: time ? monthAndDay(time) : '',
    imageList: comment.imageList.filter(isWebAddress), // others wrote them: no file of this phone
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
