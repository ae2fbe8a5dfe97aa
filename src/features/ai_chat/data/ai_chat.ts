import { PagedList, type Pages } from '../../../services/paged_list';
import { hasLogin } from '../../../services/stored_login';
import { UnsentForm } from '../../../services/unsaved_input';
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
  /** The text that is shown while the assistant writes its reply. */
  readonly loadingTips: string;
  /** The last question, while the items do not contain it. */
  readonly question?: AiChatMessage | undefined;
  readonly errorMessage?: string;
}

/** While this is true, no other question can be asked. */
export const isBusy = ({ status }: AiChatState) => status === 'sending' || status === 'receiving';

const empty = {
  items: [],
  total: 0,
  pageNum: 1,
  hasMore: false,
  loadingTips: '',
  question: undefined,
  errorMessage: undefined,
};
const unknown = { ...empty, total: -1, loading: true, loadingMore: false, status: 'opening' } as const;

/** Milliseconds between two looks for a reply, and the longest time to wait for it. */
const pause = 2000;
const patience = 180_000;

/** The conversation with a destination's travel assistant. Methods never reject: failures become a message. */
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
  /** The last question. Empty once it has its reply. */
  private failSend = '';
  /** The messages that were known when the last question failed. The server may have received it anyway. */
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
  /** No page shows the chat any more. */
  override onUnused = () => {
    this.isOpen = false;
    clearTimeout(this.nextLook);
  };

  /** Call this when the page opens. The old messages stay until the new ones are loaded. */
  async init() {
    this.isOpen = true;
    if (this.state.status === 'sending') return; // once the server has the question, the messages are loaded
    if (!this.isBusy) this.set({ status: 'opening', question: undefined });
    await this.refreshLatestMessages();
  }
  private get isBusy() {
    return isBusy(this.state);
  }

  /** Sends a question. Resolves with true when the server has it and it is shown. */
  async sendMessage(text: string): Promise<boolean> {
    const question = text.trim();
    if (!question) this.tell('请输入消息内容');
    else if (!this.destUid) this.tell('缺少目的地信息');
    if (!question || !this.destUid || this.isBusy) return false;

    const owner = loginOwner.state;
    const known = this.state.items;
    this.giveUpFailed();
    const message = { type: 'UserInput', text: question, cardInfo: [], createTime: new Date() };
    this.set({ status: 'sending', question: message });
    const copy = this.copyOf(question);
    if (!copy.input) copy.keep({ content: question });
    const isSent = await copy.whileSending(this.arrives(question, owner));
    if (loginOwner.state !== owner) return false;
    this.failSend = question;
    if (!isSent) {
      this.knownBefore = known;
      this.set({ status: 'failed' });
      return false;
    }
    this.knownBefore = undefined;
    this.messages.reset(); // a page that was requested before does not have the question
    this.waitingSince = Date.now();
    this.set({ status: 'receiving' });
    await this.refreshLatestMessages();
    return true;
  }
  private async arrives(question: string, owner: string) {
    if (await this.hadArrived(question)) return true;
    return loginOwner.state === owner && succeeds('A question was not sent', () => this.send(question, owner));
  }
  /** Whether this question had arrived earlier and only the answer was lost. */
  private async hadArrived(question: string) {
    if (!this.knownBefore || question !== this.failSend) return false;
    await succeeds('Nobody knows whether the question arrived', () => this.messages.renew());
    if (this.isListed) this.set({ question: undefined });
    return this.isListed;
  }
  /** Whether the server has the question that seemed to fail. */
  private get isListed() {
    const last = this.state.items.find(message => !isReply(message));
    const isNew = last && this.knownBefore?.every(message => signatureOf(message) !== signatureOf(last));
    return isNew === true && last.text.trim() === this.failSend;
  }
  /** Call this when the chat no longer shows the question that failed. Otherwise it would come back in the field. */
  private giveUpFailed() {
    const { question } = this.state;
    if (question) this.copyOf(question.text).close();
  }
  /** Keeps a question until the server has it. */
  private copyOf(question: string) {
    return new UnsentForm(UnsentQuestion, this.destUid, ({ content }) => content.trim() === question);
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
  /** Sends the question again that failed or got no reply. */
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
      if (this.state.status === 'opening') this.follow(); // the known messages show whether a reply is expected
    }
  }
  async loadMore() {
    if (this.state.total < 0) return this.refreshLatestMessages();
    await this.refreshing; // the list can only load one page at a time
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
      const { status, question } = this.state;
      if (status === 'sending') this.set({ ...empty, question });
      else {
        this.giveUpFailed();
        this.set({ ...empty, status: 'idle' });
      }
      await AiChatStorage.clearConversationId(this.destUid);
    } else {
      this.tell('清空对话失败');
      if (this.state.status === 'receiving') this.wait();
    }
  }

  /** If the last message is a question, waits for its reply. */
  private follow() {
    const { status } = this.state;
    const { isListed } = this;
    if (status === 'sending' || (status === 'failed' && !isListed)) return; // the messages are older than the question
    this.set({ question: undefined });
    if (isListed) {
      this.knownBefore = undefined;
      this.copyOf(this.failSend).close();
    }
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
    // The time while the phone sleeps does not count. After that the network may need some seconds.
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
  /** Shows a message, also if it is the same as before. */
  private tell(errorMessage: string) {
    this.set({ errorMessage: undefined });
    this.set({ errorMessage });
  }
}

/** One chat per destination. Kept until the app ends, so that a late answer only appears in its own chat. */
export const aiChatProvider = family((destUid: string) => new AiChatNotifier(aiChatApiProvider(), destUid));
