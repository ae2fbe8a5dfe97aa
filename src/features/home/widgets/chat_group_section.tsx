/*
 * Shows the chat groups on the home page as a small map that leads to the full one. The section
 * reads the shared preview notifier and passes loading and failure on to the map, which also gets
 * the retry action. The skeletons below need no data.
 */
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { ChatGroupMapPreview } from '../../../widgets/map/chat_group_map_preview';
import { Skeleton } from '../../../widgets/skeleton';
import { SpeechEmoji } from '../../../widgets/speech_emoji';
import { StateView } from '../../../widgets/state_view';
import { emptyChatGroupPreview } from '../data/home_models';
import { homeChatGroupPreviewProvider } from '../data/home_sections';
import { BlockTitle } from './block_title';
import styles from './chat_group_section.module.css';

const openMap = () => nav.push('/chat-group-map');

/** The number of travellers in the chat groups, and a map of the groups. */
export function ChatGroupSection() {
  const preview = homeChatGroupPreviewProvider();
  // The flag is also true when a stored copy is shown because the server did not answer, so a
  // failure can go along with destinations.
  const { status, value = emptyChatGroupPreview, isNetworkPoor: hasFailed } = useValue(preview);
  const { totalDestClientCount, destChatGroupList } = value;
  const isLoading = status === 'loading';

  // The map is drawn even without destinations while loading or after a failure, because it is
  // given both states. An empty list with isNetworkPoor false shows the text instead; the same
  // list with true shows the map with its retry.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the map within is a button
    // biome-ignore lint/a11y/useKeyWithClickEvents: the map within is a button
    <section className={styles.card} onClick={openMap}>
      {isLoading ? (
        <HeaderSkeleton />
      ) : (
        <header className={styles.header}>
          <BlockTitle>全球自驾畅聊</BlockTitle>
          {totalDestClientCount > 0 && (
            <p className={styles.count} data-lines="1" data-text-scale="fixed">
              <SpeechEmoji />
              {totalDestClientCount}旅行者正在热聊...
            </p>
          )}
        </header>
      )}
      <div className={styles.map}>
        {destChatGroupList.length || isLoading || hasFailed ? (
          <ChatGroupMapPreview
            destinations={destChatGroupList}
            previewMode
            onTap={openMap}
            loading={isLoading}
            loadFailed={hasFailed}
            onRetry={() => preview.retry()}
            loadOverlayEnabled
          />
        ) : (
          <StateView text="暂无群聊地图" />
        )}
      </div>
    </section>
  );
}

/**
 * Creates no notifier and has no click handler, so it can stand in before the user's consent.
 */
export const ChatGroupSkeleton = () => (
  <section className={styles.card}>
    <HeaderSkeleton />
    <Skeleton height="3.74rem" radius="0.12rem" />
  </section>
);

/**
 * Shared by both loading states, so the header's outline stays the same when the real section
 * replaces the skeleton.
 */
const HeaderSkeleton = () => (
  <div className={styles.header}>
    <Skeleton width="1.8rem" height="0.3rem" />
    <Skeleton width="2.2rem" height="0.34rem" radius="0.17rem" />
  </div>
);
