import type { ChatGroupMessage } from '../../../services/chat_group';
import { ChatLine } from '../../../widgets/chat_line';
import { Ticker } from '../../../widgets/ticker';
import styles from './chat_message_window.module.css';

/** Shows two messages of a chat at a time. The others move up one after the other, and then all begins again. */
export const ChatMessageWindow = ({ messages }: { messages: readonly ChatGroupMessage[] }) => (
  <Ticker
    size={2}
    className={styles.window}
    rows={messages.map((message, i) => <ChatLine key={i} className={styles.line} {...message} />)}
  />
);
