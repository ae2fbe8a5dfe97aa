/*
 * Shows an itinerary feed for the trip named in the address and three chat feeds that differ in
 * client count and number of messages. The button changes the trip while the overlay stays
 * mounted, so the overlay has to follow a new tripUid instead of starting afresh.
 */
import { useState } from 'react';
import { ItineraryFeedOverlay } from '../../src/features/itinerary/feed/widgets/itinerary_feed_overlay';
import { toast } from '../../src/utils/toast';
import { DestinationChatFeed } from '../../src/widgets/destination_chat_feed';

const lines = ['海拔高怕高反吗', '红景天提前一周喝', '折多山今天不堵', '有没有10月3日出发拼车的', '亚丁的云海太美了'];
/**
 * Avatars are numbered by position, so the first line gets avatar/0.jpg.
 */
const messages = lines.map((content, i) => ({ content, avatar: `${location.origin}/media/avatar/${i}.jpg` }));
const few = messages.slice(0, 2);

export default function Tickers() {
  const [tripUid, setTripUid] = useState(() => new URLSearchParams(location.search).get('trip') ?? '');
  return (
    <div style={{ display: 'grid', gap: 16 }}>
      <ItineraryFeedOverlay tripUid={tripUid} onTap={() => toast.text('打开动态')} />
      <button type="button" onClick={() => setTripUid('none')}>
        换一个行程
      </button>
      <DestinationChatFeed clientCount={1286} messages={messages} onTap={() => toast.text('加入')} />
      <DestinationChatFeed clientCount={5} messages={few} onTap={() => toast.text('加入')} />
      <DestinationChatFeed clientCount={0} messages={messages} onTap={() => toast.text('加入')} />
    </div>
  );
}
