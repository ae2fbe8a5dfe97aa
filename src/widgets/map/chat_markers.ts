import { useEffect, useRef } from 'react';
import { isOnEarth } from '../../platform/map/coordinate';
import { rpx } from '../../utils/rpx';
import { useDrawings } from '../../utils/use_drawings';
import { type AppMapMarker, mapIcons } from './app_map';
import { type Callout, calloutAnchors, drawCallout, pinSize } from './chat_callout';
import type { ChatGroupDestination } from './chat_group';
import { useChatLines } from './chat_lines';
import type { MapLabelIconEntry } from './map_label_icon';

const hasPlace = ({ lat, lng }: ChatGroupDestination) =>
  isOnEarth({ latitude: lat, longitude: lng }) && (lat !== 0 || lng !== 0);

/** A marker for every destination that has a place; `areDrawn` once each of them has its callout. */
export function useChatMarkers(
  destinations: readonly ChatGroupDestination[],
  selectedIndex: number | undefined,
  { isSeen, onFailed }: { isSeen: () => boolean; onFailed: () => void },
): { markers: AppMapMarker[]; areDrawn: boolean } {
  const lines = useChatLines(destinations, isSeen);
  const placed = [...destinations.entries()]
    .filter(([, destination]) => hasPlace(destination))
    .map(([index, destination]) => {
      const isSelected = index === selectedIndex;
      const callout = calloutOf(destination, lines[index] ?? '', isSelected);
      return { index, destination, isSelected, callout, key: JSON.stringify([callout, rpx(1), devicePixelRatio]) };
    });
  const drawings = useDrawings(new Map(placed.map(({ key, callout }) => [key, () => drawCallout(callout)])), onFailed);

  // A callout stays until the next one of its destination is drawn.
  const last = useRef(new Map<string, MapLabelIconEntry>());
  useEffect(() => {
    for (const { destination, key } of placed) {
      const drawing = drawings.get(key);
      if (drawing) last.current.set(identityOf(destination), drawing);
    }
  });

  const markers = placed.map(({ index, destination, isSelected, key }) => {
    const drawing = drawings.get(key) ?? last.current.get(identityOf(destination));
    return drawing ? calloutMarker(index, destination, isSelected, drawing) : pinMarker(index, destination);
  });
  return { markers, areDrawn: markers.every(({ iconBytes }) => iconBytes) };
}

const identityOf = ({ destUid, destName }: ChatGroupDestination) => destUid ?? destName;

const calloutOf = (destination: ChatGroupDestination, text: string, isSelected: boolean): Callout => ({
  destName: destination.destName,
  destClientCount: destination.destClientCount,
  text,
  isSelected,
  ...calloutAnchors(destination),
});

const calloutMarker = (
  index: number,
  { lat, lng }: ChatGroupDestination,
  isSelected: boolean,
  { bytes, anchorX, anchorY }: MapLabelIconEntry,
): AppMapMarker => ({
  id: `chat_callout_${index}`,
  position: { latitude: lat, longitude: lng },
  iconBytes: bytes,
  anchorX,
  anchorY,
  zIndex: isSelected ? 20 : 10,
});

/** Stands where the callout is not drawn yet. */
const pinMarker = (index: number, destination: ChatGroupDestination): AppMapMarker => ({
  id: `chat_pin_${index}`,
  position: { latitude: destination.lat, longitude: destination.lng },
  iconAsset: mapIcons.chatPin,
  anchorX: 0.5,
  anchorY: calloutAnchors(destination).pinAnchorY,
  scaleX: rpx(pinSize) / 70, // the picture's own size
  scaleY: rpx(pinSize) / 70,
  zIndex: 0,
});

/** The destination's index from the id of its marker. */
export const indexOfMarker = ({ id }: AppMapMarker) => Number(id.replace(/^chat_(pin|callout)_/, ''));
