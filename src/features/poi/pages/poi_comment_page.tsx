import { useLayoutEffect, useState } from 'react';
import type { PoiCommentArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { Button, FooterBar } from '../../../widgets/button';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { ListEnd, LoadingView, StateView } from '../../../widgets/state_view';
import { loginOwner } from '../../auth/data/user_session';
import { ensureLoggedIn } from '../../auth/widgets/log_in_first';
import { type DestinationPoiCommentNotifier, destinationPoiCommentProvider } from '../data/comments';
import { showCommentActions, showReplyActions } from '../widgets/comment_actions';
import { CommentCard } from '../widgets/comment_card';
import { showCommentForm } from '../widgets/comment_form_panel';
import { type Answering, ReplyWriter } from '../widgets/reply_writer';
import styles from './poi_comment_page.module.css';

/** The comments on a place. */
export default function PoiCommentPage({ poiUid, poiName }: PoiCommentArgs) {
  const comments = destinationPoiCommentProvider(poiUid);
  const { items, hasCommented } = useValue(comments);
  const owner = useValue(loginOwner);
  const [answering, setAnswering] = useState<Answering>();
  useLayoutEffect(() => {
    comments.refresh();
  }, [comments, owner]);

  const answer = async (next: Answering) => {
    if (await ensureLoggedIn()) setAnswering(next);
  };
  const write = async () => {
    if (await ensureLoggedIn()) showCommentForm(poiUid, poiName);
  };
  return (
    <>
      <PageNav title={poiName} />
      <div className={styles.talk} data-is-empty={!items.length}>
        <ScrollArea onRefresh={() => comments.refresh()} nearEnd={120} onNearEnd={() => comments.loadMore()}>
          <Comments comments={comments} onAnswer={answer} />
        </ScrollArea>
        {answering && (
          <ReplyWriter
            key={answering.replyId}
            comments={comments}
            answering={answering}
            onStop={() => setAnswering(now => (now === answering ? undefined : now))}
          />
        )}
      </div>
      {!answering && !hasCommented && (
        <FooterBar>
          <Button size="l" onClick={write}>
            我要点评
          </Button>
        </FooterBar>
      )}
    </>
  );
}

interface CommentsProps {
  comments: DestinationPoiCommentNotifier;
  onAnswer: (answering: Answering) => void;
}

function Comments({ comments, onAnswer }: CommentsProps) {
  const { items, total, loading, loadingMore, hasMore, repliesLoading, error } = useValue(comments);
  if (!items.length && loading) return <LoadingView />;
  if (total < 0) return <OfflineNoCacheView error={error} onRefresh={() => comments.refresh()} />;
  if (!items.length) return <StateView image="/images/no_messages.svg" text="暂无评论" />;
  return (
    <>
      <ul className={styles.cards}>
        {items.map((comment, i) => (
          <CommentCard
            key={comment.commentId || i}
            comment={comment}
            isLoadingReplies={repliesLoading === comment.commentId}
            onMoreReplies={() => comments.loadReplies(comment.commentId)}
            onAnswer={({ commentId: replyId, clientInfo: { nickName } }, entry) =>
              onAnswer({ commentId: comment.commentId, replyId, nickName, entry })
            }
            onHoldComment={() => showCommentActions(comments, comment)}
            onHoldReply={reply => showReplyActions(comments, reply)}
          />
        ))}
      </ul>
      <ListEnd isLoading={loadingMore} hasMore={hasMore} />
    </>
  );
}
