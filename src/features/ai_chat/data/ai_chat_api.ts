import { recordParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { textOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { AiChatHistoryResponse } from './ai_chat_models';

/** The calls about a user's conversation with the assistant of a destination. */
export class AiChatApi {
  constructor(private readonly api: ApiService) {}

  /** Returns the id of the conversation, which the next question must contain. */
  sendDestAiChatMsg(destUid: string, userInput: string, conversationId?: string) {
    return this.api.post('/app/dest/sendDestMessage', {
      data: { ...(conversationId && { conversationId }), destUid, userInput },
      parse: payload => textOf(payload) ?? '',
    });
  }
  /** Pages count from 1. Page 1 has the latest messages. */
  getConversationHistory(destUid: string, pageNum: number) {
    return this.api.get('/app/dest/getMessageList', {
      query: { destUid, pageNum, pageSize: 30 },
      parse: recordParser(AiChatHistoryResponse),
    });
  }
  clearDestAiChatHistory(destUid: string) {
    return this.api.get('/app/dest/clearMessageList', { query: { destUid } });
  }
}

export const aiChatApiProvider = provider(() => new AiChatApi(apiServiceProvider()));
