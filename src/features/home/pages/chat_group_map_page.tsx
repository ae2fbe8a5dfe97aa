/*
 * Shows the chat group destinations on a map, with a card for the selected one. The data comes
 * from the provider that the home page's section uses too, so both show the same state. The map
 * reports a tap as an index; the page stores a name instead and looks up index and destination
 * again on each render.
 */
import { useState } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import type { ChatGroupDestination } from '../../../services/chat_group';
import { useValue } from '../../../utils/notifier';
import { ChatGroupMapPreview } from '../../../widgets/map/chat_group_map_preview';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { StateView } from '../../../widgets/state_view';
import { emptyChatGroupPreview } from '../data/home_models';
import { homeChatGroupPreviewProvider } from '../data/home_sections';
import { ChatGroupDetailCard } from '../widgets/chat_group_detail_card';
import styles from './chat_group_map_page.module.css';

/** A map of the destinations with a chat group. A tap on one shows its group, which the user can join. */
export default function ChatGroupMapPage() {
  const preview = homeChatGroupPreviewProvider();
  const { status, value = emptyChatGroupPreview, error } = useValue(preview);
  const destinations = value.destChatGroupList;
  useErrorToasts(preview, ({ status }) => (status === 'failed' ? '加载群聊地图失败，请稍候重试' : undefined));

  // Holds the destination's name, because a refresh may change the order of the list.
  const [selected, setSelected] = useState<string>();
  // Gives -1 if no name matches, and the destination is then undefined.
  const index = destinations.findIndex(destination => nameOf(destination) === selected);
  const destination = destinations[index];
  // Forgets a selection that a refresh has removed, or its card would reopen if the destination
  // came back. React allows this during rendering because the condition is false the next time.
  if (selected !== undefined && !destination) setSelected(undefined);

  // A second tap on the selected destination clears the selection, and so does an index outside
  // the list.
  const select = (tapped: number) => {
    const name = destinations[tapped] && nameOf(destinations[tapped]);
    setSelected(name === selected ? undefined : name);
  };

  // The card's key is the name, so another selection mounts a new card, which then takes the
  // messages of its own destination.
  return (
    <>
      <PageNav title="全球自驾畅聊" />
      <div className={styles.body}>
        {destinations.length > 0 && (
          <ChatGroupMapPreview
            destinations={destinations}
            previewMode={false}
            selectedIndex={destination && index}
            onDestinationTap={select}
            loading={false}
            loadFailed={false}
            loadOverlayEnabled={false}
          />
        )}
        {!destinations.length &&
          (status === 'failed' ? (
            <OfflineNoCacheView error={error} text="暂无群聊地图" onRefresh={() => preview.retry()} />
          ) : (
            <StateView image="/images/no_messages.svg" text="暂无群聊地图" />
          ))}
        {destination && <ChatGroupDetailCard key={selected} destination={destination} />}
      </div>
    </>
  );
}

const nameOf = ({ destUid, destName }: ChatGroupDestination) => destUid || destName;
