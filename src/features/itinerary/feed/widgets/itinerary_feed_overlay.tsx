import { useEffect } from 'react';
import { useValue } from '../../../../utils/notifier';
import { ChatLine } from '../../../../widgets/chat_line';
import { Ticker } from '../../../../widgets/ticker';
import { itineraryFeedProvider } from '../data/itinerary_feed';
import styles from './itinerary_feed_overlay.module.css';

interface Props {
  tripUid: string;
  onTap: () => void;
}

/** The latest messages left on a trip, over its map. */
export function ItineraryFeedOverlay({ tripUid, onTap }: Props) {
  const feed = itineraryFeedProvider(tripUid);
  const { feedList = [], total = -1 } = useValue(feed).value ?? {};
  useEffect(() => {
    feed.refresh();
  }, [feed]);
  if (!tripUid) return null;

  return (
    <button type="button" className={styles.overlay} onClick={onTap}>
      {feedList.length > 0 && (
        <Ticker
          key={`${total} ${JSON.stringify(feedList)}`}
          className={styles.messages}
          rows={feedList.map(({ feedsId, avatar, content }) => (
            <ChatLine key={feedsId} className={styles.bubble} avatar={avatar} content={content} />
          ))}
        />
      )}
      <span className={styles.bar}>
        <span className={styles.invitation} data-lines="1">
          我想说...
        </span>
        <span className={styles.count}>
          {total > 0 && (
            <>
              查看<em>{total}</em>条动态
            </>
          )}
          {total === 0 && '暂无动态'}
        </span>
      </span>
    </button>
  );
}
