import { useLayoutEffect, useRef, useState } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import type { ItineraryFeedDetailArgs } from '../../../../navigation/route_types';
import { animateScroll } from '../../../../utils/animated_scroll';
import { useValue } from '../../../../utils/notifier';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { PageNav } from '../../../../widgets/page_nav';
import { ScrollArea } from '../../../../widgets/scroll_area';
import { LoadingView, StateView } from '../../../../widgets/state_view';
import { loginOwner } from '../../../auth/data/user_session';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { type ItineraryFeedDetailNotifier, itineraryFeedDetailProvider } from '../data/itinerary_feed_detail';
import { showFeedActions } from '../widgets/feed_actions';
import { FeedMessage } from '../widgets/feed_message';
import { FeedWriter, type Writing } from '../widgets/feed_writer';
import styles from './itinerary_feed_detail_page.module.css';

/** The messages of travellers on a trip. */
export default function ItineraryFeedDetailPage({ tripUid, authorClientId }: ItineraryFeedDetailArgs) {
  const feed = itineraryFeedDetailProvider(tripUid);
  const owner = useValue(loginOwner);
  const [writing, setWriting] = useState<Writing>();
  const list = useRef<HTMLDivElement>(null);
  useErrorToasts(feed);
  useLayoutEffect(() => {
    feed.init();
  }, [feed, owner]);

  const write = async (next: Writing) => {
    if (await ensureLoggedIn()) setWriting(next);
  };
  return (
    <>
      <PageNav title="动态详情" />
      <div className={styles.talk}>
        <ScrollArea
          ref={list}
          className={styles.list}
          onRefresh={() => feed.init()}
          nearEnd={200}
          onNearEnd={() => feed.getMore()}
        >
          <Messages feed={feed} authorClientId={authorClientId} onAnswer={write} />
        </ScrollArea>
        {tripUid && (
          <FeedWriter
            tripUid={tripUid}
            writing={writing}
            onWrite={write}
            onStop={() => setWriting(undefined)}
            onSent={sent => {
              setWriting(now => (now === sent ? undefined : now));
              if (!sent.answered && list.current) animateScroll(list.current, { top: 0 }, { milliseconds: 260 });
            }}
          />
        )}
      </div>
    </>
  );
}

interface MessagesProps {
  feed: ItineraryFeedDetailNotifier;
  authorClientId: string | undefined;
  onAnswer: (writing: Writing) => void;
}

function Messages({ feed, authorClientId, onAnswer }: MessagesProps) {
  const { items, total, loading, repliesLoading, error } = useValue(feed);
  if (!items.length && loading) return <LoadingView />;
  if (total < 0) return <OfflineNoCacheView error={error} onRefresh={() => feed.init()} />;
  if (!items.length) return <StateView image="/images/no_messages.svg" text="暂无动态" />;
  return (
    <ul>
      {items.map((message, i) => (
        <FeedMessage
          key={message.feedsId ?? i}
          message={message}
          authorClientId={authorClientId}
          isLoadingReplies={repliesLoading === message.feedsId}
          onAnswer={({ feedsId = '', nickName = '' }, entry) =>
            onAnswer({ answered: { messageId: message.feedsId ?? '', feedsId, nickName }, entry })
          }
          onHold={written => showFeedActions(feed, written)}
          onMoreReplies={() => feed.loadComments(message.feedsId ?? '')}
        />
      ))}
    </ul>
  );
}
