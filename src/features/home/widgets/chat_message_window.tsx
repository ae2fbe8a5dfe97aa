import type { ChatGroupMessage } from '../../../services/chat_group';
import { ChatLine } from '../../../widgets/chat_line';
import { Ticker } from '../../../widgets/ticker';
import styles from './chat_message_window.module.css';

/** Two lines of a chat; further ones move up in turn, round and round. */
export const ChatMessageWindow = ({ messages }: { messages: readonly ChatGroupMessage[] }) => (
  <Ticker
    size={2}
    className={styles.window}
    rows={messages.map((message, i) => <ChatLine key={i} className={styles.line} {...message} />)}
  />
);
