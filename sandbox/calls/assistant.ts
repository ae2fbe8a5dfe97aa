import { type Calls, failure, pageOf } from '../call';
import { ask, conversationOf, forgetQuestions } from '../world/assistant_answers';

/** The travel assistant of a destination. */
export const assistant: Calls = {
  'POST /app/dest/sendDestMessage': ({ world, requireUser, body }) => {
    const user = requireUser();
    const destination = world.destinations.get(body.text('destUid'));
    const question = body.text('userInput').trim();
    if (!destination || !question) throw failure({ msg: '请输入您的问题' });
    return ask(world, user, destination, question);
  },
  'GET /app/dest/getMessageList': ({ world, requireUser, query }) => {
    const { messages, notice } = conversationOf(world, requireUser(), query.text('destUid'));
    const { rows, total } = pageOf(messages, query);
    return {
      messageList: rows,
      total,
      ...(notice && { noticeMessage: { content: notice } }),
    };
  },
  'GET /app/dest/clearMessageList': ({ world, requireUser, query }) =>
    forgetQuestions(world, requireUser(), query.text('destUid')),
};
