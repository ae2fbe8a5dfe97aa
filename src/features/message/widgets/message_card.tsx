/*
 * Draws one message as a card, along with grey cards for the time before the first page arrives.
 * The card keeps no state of its own: the icon, the title and the dot for unread messages follow
 * from the `MessageItem`, so the dot goes as soon as the notifier replaces the item with a read
 * one. A tap is passed to the page through `onOpen`.
 */
import { ChevronRight, Megaphone, MessageCircleMore } from 'lucide-react';
import { NewsDot } from '../../../widgets/news_dot';
import { Skeleton } from '../../../widgets/skeleton';
import { type MessageItem, titleOf } from '../data/message_models';
import styles from './message_card.module.css';

/** A message to the user. Its last row opens the page that the message is about. */
export const MessageCard = ({ message, onOpen }: { message: MessageItem; onOpen: () => void }) => (
  <article className={styles.card}>
    <header className={styles.title}>
      <span className={styles.icon} data-is-news={message.type === 'system'}>
        {message.type === 'system' ? <Megaphone size={17} /> : <MessageCircleMore size={17} />}
      </span>
      <h3>{titleOf(message)}</h3>
      {!message.isRead && <NewsDot />}
    </header>
    <p className={styles.content} data-lines="3">
      {message.content}
    </p>
    <button type="button" className={styles.footer} onClick={onOpen}>
      <time>{message.createTime}</time>
      查看详情
      <ChevronRight size={16} />
    </button>
  </article>
);

/**
 * Four placeholders with the classes of the real card, so that the layout changes little when the
 * messages replace them.
 */
export const MessageCardSkeletons = () => (
  <>
    {[1, 2, 3, 4].map(card => (
      <div key={card} className={styles.card}>
        <div className={styles.title}>
          <Skeleton width="0.6rem" height="0.6rem" radius="50%" />
          <Skeleton width="3rem" height="0.3rem" />
        </div>
        <Skeleton height="0.28rem" />
        <div className={styles.footer}>
          <Skeleton width="2.4rem" height="0.24rem" />
        </div>
      </div>
    ))}
  </>
);
