/*
 * Shows the chat group map twice, as a still preview and as a map to choose on, with the same
 * made-up destinations. The address can put the preview into its loading or failed state, and then
 * the second map is left out. Retrying runs through loading to success.
 */
import { useState } from 'react';
import type { ChatGroupDestination } from '../../src/services/chat_group';
import { delay } from '../../src/utils/promises';
import { toast } from '../../src/utils/toast';
import { ChatGroupMapPreview } from '../../src/widgets/map/chat_group_map_preview';

/**
 * The name doubles as the id, so names must differ. The member count follows from the latitude:
 * 64.1 gives 1000 + 449 = 1449, and -41.3 gives 1000 - 289 = 711.
 */
const destination = (destName: string, lng: number, lat: number, ...lines: string[]): ChatGroupDestination => ({
  destUid: destName,
  destName,
  destClientCount: 1000 + Math.round(lat * 7),
  lat,
  lng,
  chatList: lines.map(content => ({ content })),
});
/**
 * Besides ordinary entries there are chat lines that hold the text "null" or a blank, a
 * destination without lines, and one at 0, 0.
 */
const destinations = [
  destination('冰岛', -21.9, 64.1, '南岸今天风很大，黑沙滩别靠近水线', '明天有去冰河湖的吗？', '蓝湖记得提前订'),
  destination('挪威', 10.7, 59.9, '峡湾轮渡要排队吗？', '大西洋公路日落绝了'),
  destination('青甘大环线', 101.8, 36.6, '翡翠湖门口的停车场满了', 'null', ' '),
  destination('北海道', 141.3, 43),
  destination('新西兰', 174.7, -41.3, '南岛环线十天够不够', '米尔福德路面结冰，带好防滑链'),
  destination('未定', 0, 0, '没有位置'),
];

/** The still preview in a card, and the map to choose on. `?state=` sets the state of the page around them. */
export default function ChatGroupMaps() {
  const state = new URLSearchParams(location.search).get('state');
  const [host, setHost] = useState({ loading: state === 'loading', loadFailed: state === 'failed' });
  const [selected, setSelected] = useState<number>();
  // Both flags change together, so loading and failure are never set at once.
  const retry = async () => {
    setHost({ loading: true, loadFailed: false });
    await delay(500);
    setHost({ loading: false, loadFailed: false });
  };
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%', gap: 12 }}>
      <div style={{ height: '3.74rem', margin: '0 .36rem' }}>
        <ChatGroupMapPreview
          destinations={host.loading || host.loadFailed ? none : destinations}
          previewMode
          loadOverlayEnabled
          onTap={() => toast.text('打开地图')}
          onRetry={retry}
          {...host}
        />
      </div>
      <div style={{ flex: 1 }}>
        {!state && (
          <ChatGroupMapPreview
            destinations={destinations}
            previewMode={false}
            loadOverlayEnabled={false}
            loading={false}
            loadFailed={false}
            selectedIndex={selected}
            onDestinationTap={index => {
              setSelected(index);
              toast.text(`选择 ${destinations[index]?.destName}`);
            }}
          />
        )}
      </div>
    </div>
  );
}
/**
 * One constant keeps the empty list the same object on every render; a literal in the markup would
 * look like new destinations each time.
 */
const none: ChatGroupDestination[] = [];
