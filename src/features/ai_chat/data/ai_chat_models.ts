import { objectOf, objectsOf, textOf } from '../../../utils/json';
import { computed, field, integer, list, part, type RecordOf, record, text } from '../../../utils/record';
import { writtenTime } from '../../../utils/written_time';

/** A page that a reply recommends. */
export const AiChatCardInfo = record({
  uid: text(''),
  /** "trip", "poi", "city" or "article". Other types are unknown to this app. */
  type: text(''),
  name: text(''),
  image: text('').from('image', 'coverImage', 'img'),
});
export interface AiChatCardInfo extends RecordOf<typeof AiChatCardInfo> {}

const reply = 'AssistantReply';

export const AiChatMessage = record({
  /** "AssistantReply". All other types, such as "UserInput", are the user's. */
  type: text(''),
  /** The user's words, or the assistant's in Markdown. */
  text: computed(({ type, content }) => textOf(type === reply ? objectOf(content)['replyText'] : content) ?? ''),
  cardInfo: computed(({ content }) => objectsOf(objectOf(content)['cardInfo']).map(AiChatCardInfo.fromJson)),
  createTime: field(writtenTime).from('createTime', 'createTimeMillis'),
});
export interface AiChatMessage extends RecordOf<typeof AiChatMessage> {}

export const isReply = ({ type }: AiChatMessage) => type === reply;

/** Identifies a message, also after it was loaded again. */
export const signatureOf = (message: AiChatMessage) =>
  `${isReply(message) ? 'A' : 'U'}|${message.createTime?.getTime() ?? 0}|${message.text}`;

/** A page of the conversation, newest first. */
export const AiChatHistoryResponse = record({
  messageList: list(AiChatMessage),
  /** The number of all messages. */
  total: integer(),
  /** The text to show while the assistant writes its reply. */
  noticeMessage: part(record({ content: text('') })),
});
