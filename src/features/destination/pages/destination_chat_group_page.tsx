import { useEffect, useRef } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import type { DestinationChatGroupArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { useBusy } from '../../../utils/use_busy';
import { Button, FooterBar } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { LoadingView } from '../../../widgets/state_view';
import { destinationChatGroupProvider } from '../data/chat_group';
import type { DestinationGroup } from '../data/chat_group_models';
import { chatRows } from '../data/chat_rows';
import { destinationApiProvider } from '../data/destination_api';
import { ChatMessage } from '../widgets/chat_message';
import { GroupRows } from '../widgets/group_rows';
import { PinnedItems } from '../widgets/pinned_items';
import styles from './destination_chat_group_page.module.css';

/** The chat of a destination's travellers. The newest message is at the end. */
export default function DestinationChatGroupPage({ destUid, destName }: DestinationChatGroupArgs) {
  const page = useEntry();
  const chat = destinationChatGroupProvider(page.id);
  const { records, isLoading, end, errorMessage, error } = useValue(chat);
  useErrorToasts(chat);
  useEffect(() => {
    chat.init(destUid);
  }, [chat, destUid]);

  const [isFetching, whileFetching] = useBusy();
  const join = async () => {
    const groups = await whileFetching(groupsOf(destUid));
    if (nav.top === page) showGroups(groups);
  };
  return (
    <>
      <PageNav title={`${destName}旅行交流群`} />
      <PinnedItems chat={chat} destName={destName} />
      <div className={styles.talk} {...useReading(chat)}>
        {!records.length && isLoading && <LoadingView />}
        {!records.length && !isLoading && !end && errorMessage && (
          <OfflineNoCacheView error={error} onRefresh={() => chat.init(destUid)} />
        )}
        {chatRows(records).map((row, i) => (
          <ChatMessage key={row.msgId || i} row={row} />
        ))}
      </div>
      <FooterBar>
        <Button size="l" isBusy={isFetching} onClick={join}>
          加入畅聊
        </Button>
      </FooterBar>
    </>
  );
}

async function groupsOf(destUid: string): Promise<readonly DestinationGroup[]> {
  try {
    return (await destinationApiProvider().getDestGroupList(destUid)).data;
  } catch {
    toast.text('加载群聊列表失败');
    return [];
  }
}

const showGroups = (groups: readonly DestinationGroup[]) =>
  nav.show(close => (
    <DialogCard title="进群通知">
      <GroupRows groups={groups} />
      <Button onClick={() => close()}>我知道了</Button>
    </DialogCard>
  ));

/**
 * Loads older messages when the user is near the upper end, also if the list is too short to scroll. Each gesture loads
 * once, and again if the list has grown meanwhile.
 */
function useReading(chat: ReturnType<typeof destinationChatGroupProvider>) {
  /** The height of the list when this gesture last loaded messages. */
  const askedAt = useRef(0);
  const ask = ({ scrollTop, scrollHeight, clientHeight }: HTMLElement) => {
    const above = scrollHeight - clientHeight + scrollTop; // `scrollTop` is negative here: it counts from the lower end
    if (above > 120 || scrollHeight <= askedAt.current) return;
    askedAt.current = scrollHeight;
    chat.loadMore();
  };
  const endGesture = () => {
    askedAt.current = 0;
  };
  return {
    onScroll: (event: React.UIEvent<HTMLElement>) => ask(event.currentTarget),
    onScrollEnd: endGesture, // needed for a mouse wheel, which sends no touches
    onTouchStart: endGesture,
    onTouchMove: (event: React.TouchEvent<HTMLElement>) => {
      chat.collapseStickyList();
      ask(event.currentTarget);
    },
  };
}
