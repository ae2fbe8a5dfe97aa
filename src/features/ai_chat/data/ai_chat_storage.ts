import { conversationKey } from '../../../services/stored_login';
import { unsavedInput } from '../../../services/unsaved_input';
import { record, text } from '../../../utils/record';
import { StorageUtil } from '../../../utils/storage_util';

/** What the app remembers of the travel assistant. */
export const AiChatStorage = {
  /** The server's id of the conversation about a destination; it goes with the login. */
  getConversationId: (destUid: string) => StorageUtil.getString(conversationKey + destUid),
  setConversationId: (destUid: string, id: string) => StorageUtil.setString(conversationKey + destUid, id),
  clearConversationId: (destUid: string) => StorageUtil.remove(conversationKey + destUid),

  /** Whether a question was ever asked, about any destination. */
  isUsed: () => StorageUtil.getBool('ai_chat_used') ?? false,
  markUsed: () => StorageUtil.setBool('ai_chat_used', true),

  /** When a destination's page last invited the user to ask. */
  getDialogLastShowAt: (destUid: string) => StorageUtil.getInt(`ai_chat_dialog_last_show_${destUid}`),
  setDialogLastShowAt: (destUid: string, time: number) =>
    StorageUtil.setInt(`ai_chat_dialog_last_show_${destUid}`, time),
};

/** The question that is being written: it comes back at its destination until the server has it. */
export const UnsentQuestion = unsavedInput('question', record({ content: text('') }));
