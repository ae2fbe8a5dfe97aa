/*
 * Shows a destination's chat group with its header and latest known messages, and leads to the
 * destination page from its button.
 */
import { useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { type ChatGroupDestination, inReadingOrder } from '../../../services/chat_group';
import { toast } from '../../../utils/toast';
import { Button } from '../../../widgets/button';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { SpeechEmoji } from '../../../widgets/speech_emoji';
import { destinationProvider } from '../../destination/data/destination_notifier';
import styles from './chat_group_detail_card.module.css';
import { ChatMessageWindow } from './chat_message_window';

/** The chat group of one destination, over the map. New messages do not appear while the card is open. */
export function ChatGroupDetailCard({ destination }: { destination: ChatGroupDestination }) {
  const { destName, destClientCount, coverImage } = destination;
  // The function runs only when the card is mounted. Later refreshes change the name, count and
  // cover in the header but not the messages, so a parent that shows another destination must give
  // the card a new key.
  const [messages] = useState(() => inReadingOrder(destination.chatList));
  return (
    <section className={styles.card} data-over-map="bar">
      <header className={styles.header}>
        <div className={styles.cover}>
          {coverImage && <AppCachedNetworkImage imageUrl={coverImage} width="100%" height="100%" />}
        </div>
        <div className={styles.words}>
          <h2 className={styles.title} data-lines="1">
            【{destName}】旅行交流群
          </h2>
          <p className={styles.count} data-lines="1">
            <SpeechEmoji />
            {destClientCount}位旅行者正在热聊…
          </p>
        </div>
        <Button look="outline" size="s" onClick={() => join(destination)}>
          加入群聊
        </Button>
      </header>
      {messages.length > 0 && <ChatMessageWindow messages={messages} />}
    </section>
  );
}

/**
 * Switches the destination before going to its page, so that the page opens with the new one. A
 * destination may be known by name alone; without a uid there is nothing to switch to, and a toast
 * says so.
 */
function join({ destUid }: ChatGroupDestination) {
  if (!destUid) return toast.text('目的地信息缺失');
  destinationProvider().switchDestination(destUid);
  nav.go('/destination');
}
