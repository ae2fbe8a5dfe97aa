/*
 * Checks which destinations become markers and where the map opens, using a few places whose
 * distances are easy to work out.
 */
import { expect, test } from 'vitest';
import type { ChatGroupDestination } from '../../services/chat_group';
import { chatMarkers, crowdCenter, wholeMarkerCenter } from './chat_markers';

// chatMarkers scales its pins with rpx, a unit tied to the screen's width, so a width is set
// first.
globalThis.innerWidth = 375;
const group = (lat: number, lng: number): ChatGroupDestination => ({
  destUid: '',
  destName: '冰岛',
  destClientCount: 7,
  coverImage: undefined,
  lat,
  lng,
  chatList: [],
});

test('groups without a place have no marker; the others keep their number', () => {
  // The survivor keeps index 2, which also picks its chat line and makes it the selected one.
  const markers = chatMarkers([group(0, 0), group(95, 10), group(64, -19)], ['', '', '你好'], 2);
  expect(markers).toMatchObject([
    { id: '2', callout: { head: '冰岛·7人畅聊中...', text: '你好', color: '#17cb78' }, zIndex: 20 },
  ]);
});

test('the map opens on the largest crowd that it can show', () => {
  const [iceland, sichuan, yunnan, xinjiang] = [group(64, -19), group(30, 102), group(25, 101), group(43, 85)];
  // The last two lie 5 and 1 degrees apart, within reach of each other, so they outnumber the
  // first.
  expect(crowdCenter([iceland, group(0, 0), sichuan, yunnan])).toEqual({ latitude: 27.5, longitude: 101.5 });
  expect(crowdCenter([iceland])).toEqual({ latitude: 64, longitude: -19 });
  // These two are too far apart to share a map. Both crowds have one place, and the stable sort
  // keeps the earlier.
  expect(crowdCenter([iceland, xinjiang])).toEqual({ latitude: 64, longitude: -19 });
  expect(crowdCenter([group(0, 0)])).toBeUndefined();
});

test('a small map shows one destination whole, the nearest to the middle', () => {
  const places = [group(43, 85), group(37, 98), group(0, 0)];
  expect(wholeMarkerCenter(places, { latitude: 30, longitude: 93 })).toEqual({ latitude: 37.8, longitude: 98 });
});
