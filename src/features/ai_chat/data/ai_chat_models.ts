import { objectOf, objectsOf, textOf } from '../../../utils/json';
import { computed, field, integer, list, part, type RecordOf, record, text } from '../../../utils/record';
import { writtenTime } from '../../../utils/written_time';

/** Something to open that a reply recommends. */
export const AiChatCardInfo = record({
  uid: text(''),
  /** "trip", "poi", "city", "article", or one that this app does not know. */
  type: text(''),
  name: text(''),
  image: text('').from('image', 'coverImage', 'img'),
});
export interface AiChatCardInfo extends RecordOf<typeof AiChatCardInfo> {}

const reply = 'AssistantReply';

export const AiChatMessage = record({
  /** "AssistantReply"; whatever else there may be is the user's, as "UserInput". */
  type: text(''),
  /** The user's words, or the assistant's in Markdown. */
  text: computed(({ type, content }) => textOf(type === reply ? objectOf(content)['replyText'] : content) ?? ''),
  cardInfo: computed(({ content }) => objectsOf(objectOf(content)['cardInfo']).map(AiChatCardInfo.fromJson)),
  createTime: field(writtenTime).from('createTime', 'createTimeMillis'),
});
export interface AiChatMessage extends RecordOf<typeof AiChatMessage> {}

export const isReply = ({ type }: AiChatMessage) => type === reply;

/** Tells a message from the others, also when it was loaded again. */
export const signatureOf = (message: AiChatMessage) =>
  `${isReply(message) ? 'A' : 'U'}|${message.createTime?.getTime() ?? 0}|${message.text}`;

/** A page of the conversation, newest first. */
export const AiChatHistoryResponse = record({
  messageList: list(AiChatMessage),
  /** How many messages there are in all. */
  total: integer(),
  /** What the assistant does while the user waits. */
  noticeMessage: part(record({ content: text('') })),
});
