import { useState } from 'react';
import { AppCachedNetworkImage } from './cached_image';
import styles from './destination_chat_feed.module.css';
import { Ticker } from './ticker';

interface ChatMessage {
  avatar?: string;
  content?: string;
}

interface Props {
  /** Members of the group; without any the view stays away. */
  clientCount: number;
  /** Another list, even of the same lines, starts the movement anew: hand over the same one until it changes. */
  messages: readonly ChatMessage[];
  onTap: () => void;
}

/** The latest lines of a destination's chat group, with the way into it. */
export function DestinationChatFeed({ clientCount, messages, onTap }: Props) {
  const [shown, setShown] = useState({ messages, clientCount, run: 0 });
  if (shown.messages !== messages || shown.clientCount !== clientCount)
    setShown({ messages, clientCount, run: shown.run + 1 });
  if (clientCount < 1) return null;

  return (
    <button type="button" className={styles.feed} onClick={onTap}>
      {messages.length > 0 && (
        <span className={styles.window}>
          <Ticker
            key={shown.run}
            className={styles.messages}
            opacityAt={place => [0.5, 0.78][place] ?? 1}
            rows={messages.map(({ avatar, content }, i) => (
              <span key={i} className={styles.bubble}>
                <span className={styles.avatar}>
                  {avatar && <AppCachedNetworkImage imageUrl={avatar} height="100%" />}
                </span>
                <span className={styles.words}>{content}</span>
              </span>
            ))}
          />
        </span>
      )}
      <span className={styles.bar}>
        <span className={styles.count}>💬{clientCount}人正在热聊...</span>
        <span className={styles.join}>加入群聊</span>
      </span>
    </button>
  );
}
