import { useEffect, useRef } from 'react';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import type { ChatGroupMessage } from '../../../widgets/map/chat_group';
import styles from './chat_message_window.module.css';

/** Each line stays for a while, then the next one moves up. */
const [period, movement] = [2500, 1500];

/** Two lines of a chat; further ones move up in turn, round and round. */
export function ChatMessageWindow({ messages }: { messages: readonly ChatGroupMessage[] }) {
  const column = useRef<HTMLDivElement>(null);
  const isMoving = messages.length > 2;
  useEffect(() => {
    if (!isMoving) return;
    const duration = messages.length * period;
    const animation = column.current?.animate(framesOf(messages.length), {
      duration,
      delay: period,
      iterations: Number.POSITIVE_INFINITY,
    });
    return () => animation?.cancel();
  }, [isMoving, messages.length]);

  // The first two follow the last line, so that the jump back to the start is not seen.
  const rows = isMoving ? [...messages, ...messages.slice(0, 2)] : messages;
  return (
    <div className={styles.window}>
      <div ref={column} className={styles.column}>
        {rows.map(({ avatar, content }, i) => (
          <div key={i} className={styles.row}>
            <span className={styles.avatar}>
              {avatar && <AppCachedNetworkImage imageUrl={avatar} width="100%" height="100%" />}
            </span>
            <span className={styles.text}>{content}</span>
          </div>
        ))}
      </div>
    </div>
  );
}

function framesOf(count: number): Keyframe[] {
  const at = (line: number) => `translateY(calc(-${line} * var(--step)))`;
  return Array.from({ length: count }, (_, line) => [
    { offset: line / count, transform: at(line), easing: 'ease-in-out' },
    { offset: (line + movement / period) / count, transform: at(line + 1) },
  ])
    .flat()
    .concat({ offset: 1, transform: at(count) });
}

/** Lines that say something. */
export const usableMessages = (messages: readonly ChatGroupMessage[]) =>
  messages.filter(({ content = '' }) => !['', 'null'].includes(content.trim()));
