import { ChevronDown, ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { NetworkImageBox } from '../../../widgets/cached_image';
import type { AiChatCardInfo } from '../data/ai_chat_models';
import styles from './reply_cards.module.css';

const few = 3;
/** Opens the page that a card is about. The keys are the types of cards. */
const openers = new Map<string, (uid: string) => unknown>([
  ['trip', tripUid => nav.push('/trip/detail/browse', { tripUid })],
  ['city', cityUid => nav.push('/destination/city-detail', { cityUid })],
  ['poi', poiUid => nav.push('/poi/detail', { poiUid })],
  ['article', articleUid => nav.push('/roadbook/article', { articleUid })],
]);

/** The pages that a reply recommends: at first a few, and all of them after a tap. */
export function ReplyCards({ cards }: { cards: readonly AiChatCardInfo[] }) {
  const [isExpanded, setExpanded] = useState(false);
  if (!cards.length) return null;
  return (
    <div className={styles.cards}>
      {cards.slice(0, isExpanded ? undefined : few).map((card, i) => (
        <Card key={i} card={card} />
      ))}
      {cards.length > few && (
        <button
          type="button"
          className={styles.toggle}
          aria-expanded={isExpanded}
          onClick={() => setExpanded(!isExpanded)}
        >
          {isExpanded ? '收起' : '查看更多'}
          <ChevronDown size={16} />
        </button>
      )}
    </div>
  );
}

function Card({ card: { type, uid, name, image } }: { card: AiChatCardInfo }) {
  const open = uid ? openers.get(type) : undefined;
  return (
    <button type="button" className={styles.card} disabled={!open} onClick={() => open?.(uid)}>
      <NetworkImageBox imageUrl={image} className={styles.picture} />
      <span className={styles.name} data-lines="1">
        {name}
      </span>
      {open && <ChevronRight size={18} />}
    </button>
  );
}
