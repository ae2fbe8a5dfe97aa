import { PagedList, type Pages } from '../../../services/paged_list';
import { hasLogin } from '../../../services/stored_login';
import { family, Notifier } from '../../../utils/notifier';
import { succeeds } from '../../../utils/promises';
import { loginOwner } from '../../auth/data/user_session';
import { type AiChatApi, aiChatApiProvider } from './ai_chat_api';
import { type AiChatMessage, isReply, signatureOf } from './ai_chat_models';
import { AiChatStorage, UnsentQuestion } from './ai_chat_storage';

/** Newest first. */
export interface AiChatState extends Pages<AiChatMessage> {
  /**
   * - opening: nobody knows yet whether a reply is awaited
   * - sending: the server is told a question
   * - receiving: the assistant works on its reply
   * - failed: a question was not sent, or got no reply in time
   */
  readonly status: 'opening' | 'idle' | 'sending' | 'receiving' | 'failed';
  /** What the assistant does while its reply is awaited. */
  readonly loadingTips: string;
  readonly errorMessage?: string;
}

/** No other question can be asked meanwhile. */
export const isBusy = ({ status }: AiChatState) => status === 'sending' || status === 'receiving';

const empty = { items: [], total: 0, pageNum: 1, hasMore: false, loadingTips: '', errorMessage: undefined };
const unknown = { ...empty, total: -1, loading: true, loadingMore: false, status: 'opening' } as const;

/** Milliseconds between an answer without the reply and the next look, and after which nobody waits any longer. */
const pause = 2000;
const patience = 180_000;

/** What the user and a destination's travel assistant say to each other. No operation fails: a message tells of it. */
export class AiChatNotifier extends Notifier<AiChatState> {
  private readonly messages = new PagedList<AiChatMessage>({
    read: () => this.state,
    write: change => this.set(change),
    ask: pageNum => this.ask(pageNum),
    keyOf: signatureOf,
  });
  private isOpen = false;
  private refreshing?: Promise<void>;
  private nextLook?: ReturnType<typeof setTimeout>;
  private waitingSince?: number;
  /** The last question, until its reply has come. */
  private failSend = '';
  /** What was known when the sending of that question failed. The server may have it all the same. */
  private knownBefore?: readonly AiChatMessage[];
  private notice = '';

  constructor(
    private readonly api: AiChatApi,
    private readonly destUid: string,
  ) {
    super(unknown);
    loginOwner.subscribe(() => {
      this.forget();
      this.set(unknown);
      if (this.isOpen) this.refreshLatestMessages();
    });
  }
  /** Its pages are closed. */
  override onUnused = () => {
    this.isOpen = false;
    clearTimeout(this.nextLook);
  };

  /** For a page that opens. What it showed before stays while the latest messages come. */
  async init() {
    this.isOpen = true;
    if (!this.isBusy) this.set({ status: 'opening' });
    await this.refreshLatestMessages();
  }
  private get isBusy() {
    return isBusy(this.state);
  }

  /** Answers whether the server has the question. It shows by then. */
  async sendMessage(text: string): Promise<boolean> {
    const question = text.trim();
    if (!question) this.tell('请输入消息内容');
    else if (!this.destUid) this.tell('缺少目的地信息');
    if (!question || !this.destUid || this.isBusy) return false;

    const owner = loginOwner.state;
    this.set({ status: 'sending' });
    if (!UnsentQuestion.of(this.destUid)) UnsentQuestion.keep(this.destUid, { content: question });
    const known = this.state.items;
    const isSent =
      (await this.hadArrived(question)) ||
      (loginOwner.state === owner && (await succeeds('A question was not sent', () => this.send(question, owner))));
    if (loginOwner.state !== owner) return false;
    this.failSend = question;
    if (!isSent) {
      this.knownBefore = known;
      this.set({ status: 'failed' });
      return false;
    }
    this.endSending();
    this.messages.reset(); // a page that was asked for before does not hold it
    this.waitingSince = Date.now();
    this.set({ status: 'receiving' });
    await this.refreshLatestMessages();
    return true;
  }
  /** Whether only the answer was lost when the same question was sent before. */
  private async hadArrived(question: string) {
    if (!this.knownBefore || question !== this.failSend) return false;
    await succeeds('Nobody knows whether the question arrived', () => this.messages.renew());
    return this.isListed;
  }
  /** Whether the server has the question whose sending failed. */
  private get isListed() {
    const last = this.state.items.find(message => !isReply(message));
    const isNew = last && this.knownBefore?.every(message => signatureOf(message) !== signatureOf(last));
    return isNew === true && last.text.trim() === this.failSend;
  }
  private endSending() {
    this.knownBefore = undefined;
    if (UnsentQuestion.of(this.destUid)?.content.trim() === this.failSend) UnsentQuestion.forget();
  }
  private async send(question: string, owner: string) {
    const { data: id } = await this.api.sendDestAiChatMsg(
      this.destUid,
      question,
      AiChatStorage.getConversationId(this.destUid),
    );
    if (loginOwner.state !== owner) return;
    if (id) await AiChatStorage.setConversationId(this.destUid, id);
    await AiChatStorage.markUsed();
  }
  /** Sends the question again that has failed, or got no reply. */
  retry() {
    return this.sendMessage(this.failSend || (this.state.items.find(message => !isReply(message))?.text ?? ''));
  }

  async refreshLatestMessages() {
    if (!this.destUid || !hasLogin()) return;
    const work = this.load();
    this.refreshing = work;
    await work;
  }
  private async load() {
    try {
      if (await this.messages.renew()) this.follow();
    } catch (error) {
      console.debug(`The latest messages did not come: ${error}`);
      if (this.state.status === 'receiving') return this.wait();
      this.tell('加载消息失败');
      if (this.state.status === 'opening') this.follow(); // what is known already decides whether to wait
    }
  }
  async loadMore() {
    if (this.state.total < 0) return this.refreshLatestMessages();
    await this.refreshing; // the list takes one answer at a time
    const isDone = await succeeds('Older messages did not come', () => this.messages.next());
    if (!isDone) this.tell('加载历史记录失败');
  }
  private async ask(pageNum: number) {
    const { data, total } = await this.api.getConversationHistory(this.destUid, pageNum);
    const { messageList, noticeMessage } = data;
    if (pageNum === 1 && noticeMessage) this.notice = noticeMessage.content;
    return { data: messageList, total: data.total ?? total };
  }

  async clearChat() {
    if (!this.destUid) return;
    const owner = loginOwner.state;
    clearTimeout(this.nextLook);
    const isCleared = await succeeds('The conversation was not cleared', () =>
      this.api.clearDestAiChatHistory(this.destUid),
    );
    if (loginOwner.state !== owner) return;
    if (isCleared) {
      this.forget();
      this.set({ ...empty, status: this.state.status === 'sending' ? 'sending' : 'idle' });
      await AiChatStorage.clearConversationId(this.destUid);
    } else {
      this.tell('清空对话失败');
      if (this.state.status === 'receiving') this.wait();
    }
  }

  /** A question at the end waits for its reply. */
  private follow() {
    const { status } = this.state;
    const { isListed } = this;
    if (status === 'sending' || (status === 'failed' && !isListed)) return; // it is older than the question
    if (isListed) this.endSending();
    const [last] = this.state.items;
    if (last && !isReply(last)) return this.wait();
    this.endWait('idle');
    this.failSend = '';
  }
  private wait() {
    this.waitingSince ??= Date.now();
    if (Date.now() - this.waitingSince > patience) return this.endWait('failed');
    this.set({ status: 'receiving', loadingTips: this.notice });
    clearTimeout(this.nextLook);
    const due = Date.now() + pause;
    if (this.isOpen) this.nextLook = setTimeout(() => this.look(due), pause);
  }
  private look(due: number) {
    // Nobody waits while the phone sleeps; when it wakes, its network may need some seconds more.
    const slept = Date.now() - due;
    if (slept > pause && this.waitingSince) this.waitingSince += slept;
    if (this.state.loadingMore) this.wait();
    else this.refreshLatestMessages();
  }
  private endWait(status: 'idle' | 'failed') {
    clearTimeout(this.nextLook);
    this.waitingSince = undefined;
    this.notice = '';
    this.set({ status, loadingTips: '' });
  }

  private forget() {
    this.messages.reset();
    clearTimeout(this.nextLook);
    this.waitingSince = undefined;
    this.failSend = '';
    this.knownBefore = undefined;
    this.notice = '';
  }
  /** Also when it is told the same again. */
  private tell(errorMessage: string) {
    this.set({ errorMessage: undefined });
    this.set({ errorMessage });
  }
}

/** One for each destination, kept for the run of the app: what its late answers bring shows nowhere else. */
export const aiChatProvider = family((destUid: string) => new AiChatNotifier(aiChatApiProvider(), destUid));
