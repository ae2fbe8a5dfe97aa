import { useState } from 'react';
import type { ChatGroupMessage } from '../services/chat_group';
import { ButtonFace } from './button';
import { ChatLine } from './chat_line';
import styles from './destination_chat_feed.module.css';
import { SpeechEmoji } from './speech_emoji';
import { Ticker } from './ticker';

interface Props {
  /** Members of the group; without any the view stays away. */
  clientCount: number;
  /** Pass the same list until its data changes: a new list starts the movement again. */
  messages: readonly ChatGroupMessage[];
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
            rows={messages.map((message, i) => <ChatLine key={i} className={styles.bubble} {...message} />)}
          />
        </span>
      )}
      <span className={styles.bar}>
        <span className={styles.count}>
          <SpeechEmoji />
          {clientCount}人正在热聊...
        </span>
        <ButtonFace className={styles.join}>加入群聊</ButtonFace>
      </span>
    </button>
  );
}
