import { type Calls, pageOf } from '../call';
import { messageRecord, messagesOf } from '../world/account_answers';

export const notifications: Calls = {
  'GET /app/notifications/getPage': ({ world, requireUser, query }) =>
    pageOf(
      messagesOf(world, requireUser()).map(message => messageRecord(world, message)),
      query,
    ),
  'GET /app/notifications/getUnreadCount': ({ world, requireUser }) =>
    messagesOf(world, requireUser()).filter(message => !message.isRead).length,
};
