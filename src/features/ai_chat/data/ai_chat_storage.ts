import { conversationKey } from '../../../services/stored_login';
import { unsavedInput } from '../../../services/unsaved_input';
import { record, text } from '../../../utils/record';
import { StorageUtil } from '../../../utils/storage_util';

/** What the device stores about the travel assistant. */
export const AiChatStorage = {
  /** The server's id of the conversation about a destination. It is deleted with the login. */
  getConversationId: (destUid: string) => StorageUtil.getString(conversationKey + destUid),
  setConversationId: (destUid: string, id: string) => StorageUtil.setString(conversationKey + destUid, id),
  clearConversationId: (destUid: string) => StorageUtil.remove(conversationKey + destUid),

  /** Whether the user has ever asked a question, about any destination. */
  isUsed: () => StorageUtil.getBool('ai_chat_used') ?? false,
  markUsed: () => StorageUtil.setBool('ai_chat_used', true),

  /** When a destination's page last showed the invitation. */
  getDialogLastShowAt: (destUid: string) => StorageUtil.getInt(`ai_chat_dialog_last_show_${destUid}`),
  setDialogLastShowAt: (destUid: string, time: number) =>
    StorageUtil.setInt(`ai_chat_dialog_last_show_${destUid}`, time),
};

/** The question that the user is writing. It is restored at its destination until the server has it. */
export const UnsentQuestion = unsavedInput('question', record({ content: text('') }));
