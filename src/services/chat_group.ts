import { withEmojis } from '../utils/chat_emojis';
import { hasWords, textOf } from '../utils/json';
import { count, decimal, field, list, type RecordOf, record, text } from '../utils/record';

const words = field(value => {
  const content = textOf(value);
  return content && withEmojis(content);
});
export const ChatGroupMessage = record({ avatar: text().fromFilled('avatar', 'avatarUrl'), content: words });
export interface ChatGroupMessage extends RecordOf<typeof ChatGroupMessage> {}

/** A destination whose travellers chat. */
export const ChatGroupDestination = record({
  destUid: text().from('destUid', 'countryUid'),
  destName: text(''),
  /** How many travellers are in its groups. */
  destClientCount: count(0),
  coverImage: text(),
  lat: decimal(0),
  lng: decimal(0),
  chatList: list(ChatGroupMessage),
});
export interface ChatGroupDestination extends RecordOf<typeof ChatGroupDestination> {}

/** The messages that have a text, oldest first. The server sends the newest first. */
export const inReadingOrder = <M extends { readonly content?: string }>(messages: readonly M[]): readonly M[] =>
  messages.filter(({ content }) => hasWords(content)).toReversed();
