import type { ApiResponse } from '../network/api_response';
import { LatestWork, type Step } from '../utils/latest_work';
import { PagedList, type Pages } from './paged_list';

interface Reply {
  /** The user has written it since the replies were loaded. */
  readonly justAdded: boolean;
}
interface Message<R> {
  /** The replies that are loaded. */
  readonly replyList: readonly R[];
  /** How many the server has. */
  readonly totalReply: number;
}

export interface TalkState<M> extends Pages<M> {
  /** The message whose replies are on their way. */
  readonly repliesLoading?: string;
}

type Page<T> = Pick<ApiResponse<readonly T[]>, 'data' | 'total' | 'code'>;

interface Source<M, R> {
  read: () => TalkState<M>;
  write: (change: Partial<TalkState<M>>) => void;
  ask: (pageNum: number) => Promise<Page<M>>;
  askReplies: (messageId: string, pageNum: number) => Promise<Page<R>>;
  /** How many replies come at once. */
  replyPageSize: number;
  idOf: (written: M | R) => string | undefined;
}

/** Messages page by page, each with the replies below it. Like a `PagedList`, it fails where an answer does not come. */
export class Talk<M extends Message<R>, R extends Reply> {
  readonly messages: PagedList<M>;
  private readonly replies = new LatestWork();

  constructor(private readonly source: Source<M, R>) {
    const { read, write, idOf } = source;
    this.messages = new PagedList({ read, write, ask: pageNum => this.ask(pageNum), keyOf: idOf });
  }
  private async ask(pageNum: number) {
    const { read, write, ask } = this.source;
    const page = await ask(pageNum);
    if (pageNum > 1) return page;
    const { items, loading } = read();
    if (!loading) return { ...page, data: page.data.map(message => this.unfolded(message, items)) };
    // Replies that are still on their way belong to the list before.
    this.replies.end();
    write({ repliesLoading: undefined });
    return page;
  }
  /** When the list is renewed in the background, open replies stay open. */
  private unfolded(message: M, shown: readonly M[]): M {
    const { idOf } = this.source;
    const { replyList = [] } = shown.find(each => idOf(each) === idOf(message)) ?? {};
    return replyList.length > message.replyList.length ? { ...message, replyList } : message;
  }

  /** Loads more replies, of one message at a time. */
  async loadReplies(messageId: string) {
    const { read, write } = this.source;
    if (read().repliesLoading !== undefined) return;
    write({ repliesLoading: messageId });
    await this.replies.run(async step => {
      try {
        await this.loadNextReplies(messageId, step);
      } finally {
        write({ repliesLoading: undefined });
      }
    });
  }
  /** Loads pages until one has a new reply: after deletions a page may hold only replies that already show. */
  private async loadNextReplies(messageId: string, step: Step) {
    const { read, askReplies, replyPageSize, idOf } = this.source;
    const shown = read().items.find(message => idOf(message) === messageId);
    if (!shown) return;
    const isNew = (reply: R) => !idsOf(shown.replyList, idOf).has(idOf(reply));
    // Replies that the user has just written are not part of a loaded page.
    const known = shown.replyList.filter(({ justAdded }) => !justAdded).length;
    for (let pageNum = Math.floor(known / replyPageSize) + 1; ; pageNum++) {
      const { data, total = shown.totalReply } = await step(askReplies(messageId, pageNum));
      const isLast = !data.length || pageNum * replyPageSize >= total;
      if (!isLast && !data.some(isNew)) continue;
      return this.change(messageId, message => {
        const replyList = withReplyPage(message.replyList, data, pageNum, idOf);
        return { replyList, totalReply: data.some(isNew) ? total : replyList.length };
      });
    }
  }

  /** The replies to a message as the server has them now: all, or those of page 1 and the last pages. */
  async repliesNow(messageId: string, lastPages = Number.POSITIVE_INFINITY): Promise<readonly R[]> {
    const { askReplies, replyPageSize } = this.source;
    const first = await askReplies(messageId, 1);
    const pages = Math.ceil((first.total ?? 0) / replyPageSize);
    const next = Math.max(2, pages - lastPages + 1);
    const others = Array.from({ length: Math.max(0, pages - next + 1) }, (_, i) => askReplies(messageId, next + i));
    return [first, ...(await Promise.all(others))].flatMap(({ data }) => data);
  }
  /** Shows a new reply below the one that it answers, else at the end. */
  async addReply(messageId: string, answeredId: string, reply: R) {
    this.placeReply(messageId, answeredId, reply);
    // A list that was requested earlier does not contain the new reply.
    if (await this.messages.arrival()) this.placeReply(messageId, answeredId, reply);
  }
  private placeReply(messageId: string, answeredId: string, reply: R) {
    const { idOf } = this.source;
    this.change(messageId, ({ replyList, totalReply }) => {
      const id = idOf(reply);
      if (id && idsOf(replyList, idOf).has(id)) return {};
      const place = replyList.findIndex(each => idOf(each) === answeredId);
      const at = place < 0 ? replyList.length : place + 1;
      return { replyList: replyList.toSpliced(at, 0, reply), totalReply: totalReply + 1 };
    });
  }
  /** Takes away a message, or one reply. */
  remove(id: string) {
    const { read, write, idOf } = this.source;
    this.messages.remove(message => idOf(message) === id);
    const items = read().items.map((message): M => {
      const replyList = message.replyList.filter(reply => idOf(reply) !== id);
      const gone = message.replyList.length - replyList.length;
      return gone ? { ...message, replyList, totalReply: Math.max(0, message.totalReply - gone) } : message;
    });
    write({ items });
  }

  private change(messageId: string, change: (message: M) => Partial<Message<R>>) {
    const { read, write, idOf } = this.source;
    write({ items: read().items.map(each => (idOf(each) === messageId ? { ...each, ...change(each) } : each)) });
  }
}

type IdOf<R> = (reply: R) => string | undefined;

const idsOf = <R>(replies: readonly R[], idOf: IdOf<R>) => new Set(replies.map(idOf).filter(Boolean));

/** Page 1 replaces the few replies that came with the message. Replies that the user has just written stay. */
function withReplyPage<R extends Reply>(shown: readonly R[], page: readonly R[], pageNum: number, idOf: IdOf<R>) {
  const without = (replies: readonly R[], others: readonly R[]) => {
    const ids = idsOf(others, idOf);
    return replies.filter(reply => !ids.has(idOf(reply)));
  };
  const own = shown.filter(({ justAdded }) => justAdded);
  return pageNum === 1 ? [...page, ...without(own, page)] : [...shown, ...without(page, shown)];
}
