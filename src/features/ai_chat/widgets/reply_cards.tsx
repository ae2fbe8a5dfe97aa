import { ChevronDown, ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { NetworkImageBox } from '../../../widgets/cached_image';
import type { AiChatCardInfo } from '../data/ai_chat_models';
import styles from './reply_cards.module.css';

const few = 3;

/** What a reply recommends to open: the first few, and all of it on a tap. */
export function ReplyCards({ cards }: { cards: readonly AiChatCardInfo[] }) {
  const [isExpanded, setExpanded] = useState(false);
  if (!cards.length) return null;
  return (
    <div className={styles.cards}>
      {cards.slice(0, isExpanded ? undefined : few).map((card, i) => (
        <button key={i} type="button" className={styles.card} onClick={() => openCard(card)}>
          <NetworkImageBox imageUrl={card.image} className={styles.picture} />
          <span className={styles.name}>{card.name}</span>
          <ChevronRight size={18} />
        </button>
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

function openCard({ type, uid }: AiChatCardInfo) {
  if (!uid) return;
  switch (type) {
    case 'trip':
      nav.push('/trip/detail/browse', { tripUid: uid });
      break;
    case 'city':
      nav.push('/destination/city-detail', { cityUid: uid });
      break;
    case 'poi':
      nav.push('/poi/detail', { poiUid: uid });
      break;
    case 'article':
      nav.push('/roadbook/article', { articleUid: uid });
  }
}
