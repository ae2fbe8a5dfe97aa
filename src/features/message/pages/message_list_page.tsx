/*
 * Shows the message list behind a login and lets the user open messages, mark all as read, reload
 * and load more. `Messages` draws the state of the shared `MessageNotifier` and sends the user's
 * actions back to it. Opening a message first marks it as read and then hands it to `openMessage`.
 */
import { MailCheck } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import { useValue } from '../../../utils/notifier';
import { Button } from '../../../widgets/button';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { ListEnd, StateView } from '../../../widgets/state_view';
import { WithLogin } from '../../auth/widgets/with_login';
import type { MessageItem } from '../data/message_models';
import { messageProvider } from '../data/message_state';
import { MessageCard, MessageCardSkeletons } from '../widgets/message_card';
import { openMessage } from '../widgets/open_message';
import styles from './message_list_page.module.css';

/** The messages to the user, from the operator and from other users. */
export default function MessageListPage() {
  // The title bar stands outside `WithLogin`, so it does not depend on the login.
  return (
    <>
      <PageNav title="消息" />
      <div className={styles.page}>
        <WithLogin>
          <Messages />
        </WithLogin>
      </div>
    </>
  );
}

function Messages() {
  const messages = messageProvider();
  const { items, total, unreadCount, loading, loadingMore, error } = useValue(messages);
  const entry = useEntry();
  // A ref changes at once, without a new render, so a second tap in the same moment already sees
  // it.
  const isOpening = useRef(false);
  useErrorToasts(messages);
  useEffect(() => {
    messages.refresh();
  }, [messages]);

  const refresh = () => messages.refresh();
  // Opens one message at a time. `markRead` does not reject, so a message opens even if the server
  // could not mark it.
  const open = async (message: MessageItem) => {
    if (isOpening.current) return;
    isOpening.current = true;
    await withLoadingToast(messages.markRead(message));
    // The user may have left the page while the request ran. Without this check the message would
    // open on top of whatever page is shown by then.
    if (nav.topPage === entry) await openMessage(message);
    isOpening.current = false;
  };

  // A total below 0 means that no page has been loaded yet. A list that loaded empty has a total
  // of 0 and gets the "暂无消息" view below instead.
  if (!items.length && total < 0 && !loading) return <OfflineNoCacheView error={error} onRefresh={refresh} />;
  // The header also shows during the first load, but without a number until the total is known.
  // The key falls back to the index because a message's id can be empty.
  return (
    <ScrollArea className={styles.list} onRefresh={refresh} nearEnd={120} onNearEnd={() => messages.loadMore()}>
      {(items.length > 0 || loading) && (
        <header className={styles.header}>
          <h2>全部消息{total >= 0 && `(${total}条)`}</h2>
          {unreadCount > 0 && (
            <Button look="outline" size="s" onClick={() => withLoadingToast(messages.clearAllUnread())}>
              <MailCheck size={14} />
              清除未读
            </Button>
          )}
        </header>
      )}
      {items.map((message, i) => (
        <MessageCard key={message.id || i} message={message} onOpen={() => open(message)} />
      ))}
      {items.length > 0 && <ListEnd isLoading={loadingMore} hasMore={items.length < total} />}
      {!items.length &&
        (loading ? <MessageCardSkeletons /> : <StateView image="/images/no_messages.svg" text="暂无消息" />)}
    </ScrollArea>
  );
}
