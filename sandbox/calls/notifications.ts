/*
 * Pages the user's messages, counts the unread ones and marks them read, one or all at once,
 * through the isRead flag.
 */
import { type Calls, failure, pageOf } from '../call';
import { messageRecord, messagesOf } from '../world/account_answers';

export const notifications: Calls = {
  'GET /app/notifications/getPage': ({ world, requireUser, query }) =>
    pageOf(
      messagesOf(world, requireUser()).map(message => messageRecord(world, message)),
      query,
    ),
  'GET /app/notifications/getUnreadCount': ({ world, requireUser }) =>
    messagesOf(world, requireUser()).filter(message => !message.isRead).length,
  'GET /app/notifications/read': ({ world, requireUser, query }) => {
    // Searching among the user's own messages means that another user's message id counts as not
    // found.
    const message = messagesOf(world, requireUser()).find(({ id }) => id === query.text('id'));
    if (!message) throw failure({ msg: '消息不存在' });
    message.isRead = true;
  },
  'GET /app/notifications/clearAllUnread': ({ world, requireUser }) => {
    for (const message of messagesOf(world, requireUser())) message.isRead = true;
  },
};
