/*
 * Wraps the notification endpoints for the message list, turning raw answers into `MessageItem`
 * records and plain numbers. Failures of a request are passed on to the caller.
 */
import { totalOf } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { integerOf, objectsOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { MessageItem } from './message_models';

/** The calls about the user's messages. */
export class MessageApi {
  constructor(private readonly api: ApiService) {}

  /** Pages count from 1. */
  async getPage(pageNum: number) {
    // A page holds up to 20 messages, so 45 messages need `pageNum` 1 to 3.
    const answer = await this.api.get('/app/notifications/getPage', { query: { pageNum, pageSize: 20 } });
    return { data: objectsOf(answer.data).map(MessageItem.fromJson), total: totalOf(answer) };
  }
  async getUnreadCount(): Promise<number> {
    // An answer without a usable integer counts as 0 unread messages.
    return integerOf((await this.api.get('/app/notifications/getUnreadCount')).data) ?? 0;
  }
  async markRead(id: string) {
    // A message without an id sends no request and still resolves, so the caller treats it as
    // marked.
    if (id) await this.api.get('/app/notifications/read', { query: { id } });
  }
  async clearAllUnread() {
    await this.api.get('/app/notifications/clearAllUnread');
  }
}

export const messageApiProvider = provider(() => new MessageApi(apiServiceProvider()));
