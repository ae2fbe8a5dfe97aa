import { provider } from '../../../utils/notifier';
import { succeeds } from '../../../utils/promises';
import { OwnListNotifier } from '../../auth/data/own_list';
import { loginOwner } from '../../auth/data/user_session';
import { type MessageApi, messageApiProvider } from './message_api';
import type { MessageItem } from './message_models';

const read = (message: MessageItem): MessageItem => ({ ...message, isRead: true });

/** The loaded messages to the user, and the number of all unread ones. */
export class MessageNotifier extends OwnListNotifier<MessageItem, { unreadCount: number }> {
  /** The unread count that came with the first page. It is shown together with that page. */
  private counted = 0;
  /** Counts how often messages were marked as read. Answers to earlier requests do not include the latest marks. */
  private marks = 0;

  constructor(private readonly api: MessageApi) {
    super({ unreadCount: 0 });
  }
  protected async ask(pageNum: number): ReturnType<MessageApi['getPage']> {
    const { marks } = this;
    const page = await this.api.getPage(pageNum);
    if (pageNum === 1) this.counted = await this.api.getUnreadCount();
    return marks === this.marks ? page : this.ask(pageNum);
  }
  protected keyOf({ id }: MessageItem) {
    return id;
  }
  override async refresh() {
    const hasCome = await super.refresh();
    if (hasCome) this.set({ unreadCount: this.counted });
    return hasCome;
  }

  /** Marks a message as read. Never rejects. */
  async markRead({ id, isRead }: MessageItem) {
    if (isRead) return;
    await this.mark(
      () => this.api.markRead(id),
      () => {
        const { items, unreadCount } = this.state;
        const wasUnread = items.some(item => item.id === id && !item.isRead);
        this.set({
          items: items.map(item => (item.id === id ? read(item) : item)),
          unreadCount: Math.max(0, unreadCount - (wasUnread ? 1 : 0)),
        });
      },
    );
  }
  async clearAllUnread() {
    if (!this.state.unreadCount) return;
    await this.mark(
      () => this.api.clearAllUnread(),
      () => this.set({ items: this.state.items.map(read), unreadCount: 0 }),
    );
  }

  private async mark(call: () => Promise<void>, show: () => void) {
    const owner = loginOwner.state;
    this.set({ errorMessage: undefined });
    const isMarked = await succeeds('A message was not marked', call);
    if (loginOwner.state !== owner) return;
    if (isMarked) {
      this.marks += 1;
      show();
    } else this.set({ errorMessage: '操作失败，请稍候重试' });
  }
}

export const messageProvider = provider(() => new MessageNotifier(messageApiProvider()));
