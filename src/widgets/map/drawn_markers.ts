import { isSamePlace } from '../../platform/map/coordinate';
import type { MapMarker } from '../../platform/map/types';
import { useDrawings } from '../../utils/use_drawings';
import { type AppMapMarker, mapIcons } from './app_map';
import { MapLabelIcon, type MapLabelIconEntry } from './map_label_icon';

/** The markers as the engine draws them. A title is drawn into the icon; until that is done the plain icon stands. */
export function useDrawnMarkers(markers: readonly AppMapMarker[]): MapMarker[] {
  const wanted = markers.filter(wantsLabel).map(marker => [labelKey(marker), () => buildLabelIcon(marker)] as const);
  const labels = useDrawings(new Map(wanted), error => console.debug(`Map label failed: ${error}`));
  return markers.map(marker => drawnMarker(marker, wantsLabel(marker) ? labels.get(labelKey(marker)) : undefined));
}

const wantsLabel = ({ title, iconAsset, iconBytes }: AppMapMarker) =>
  Boolean(title) && (iconAsset !== undefined || iconBytes !== undefined);

const bufferNumbers = new WeakMap<Uint8Array, number>();
let lastBuffer = 0;

/** Equal for markers whose labels look alike. */
function labelKey({ iconBytes, iconAsset, title, anchorX, anchorY, ...marker }: AppMapMarker): string {
  if (iconBytes && !bufferNumbers.has(iconBytes)) bufferNumbers.set(iconBytes, ++lastBuffer);
  const icon = iconBytes ? bufferNumbers.get(iconBytes) : iconAsset;
  const { labelBackgroundColor, labelBorderColor, labelTextColor } = marker;
  const colors = [labelBackgroundColor, labelBorderColor, labelTextColor];
  return JSON.stringify([icon, title, anchorX, anchorY, colors, devicePixelRatio]);
}

function buildLabelIcon(marker: AppMapMarker): Promise<MapLabelIconEntry> {
  const label = {
    text: marker.title ?? '',
    textColor: marker.labelTextColor ?? '#333',
    backgroundColor: marker.labelBackgroundColor ?? '#fff',
    borderColor: marker.labelBorderColor ?? '#333',
  };
  const icon = marker.iconBytes ?? marker.iconAsset;
  return icon ? MapLabelIcon.buildWithIcon(label, icon, marker) : MapLabelIcon.buildTextBubble(label);
}

export function drawnMarker(marker: AppMapMarker, label?: MapLabelIconEntry): MapMarker {
  const { id, position, title = '', scaleX = 1, scaleY = 1, zIndex = 100 } = marker;
  const { anchorX, anchorY } = label ?? marker;
  const icon = label?.bytes ?? marker.iconBytes ?? (marker.iconAsset || mapIcons.circle);
  return { id, position, icon, title, anchorX, anchorY, scaleX, scaleY, zIndex: Math.round(zIndex) };
}

/** The page's own marker for a tapped one. Those without an id are told apart by their place, then by their title. */
export function tappedMarker(tapped: MapMarker, markers: readonly AppMapMarker[]): AppMapMarker | undefined {
  const sameId = tapped.id && markers.findLast(marker => marker.id === tapped.id);
  if (sameId) return sameId;
  const there = markers.filter(marker => isSamePlace(marker.position, tapped.position));
  return there.find(marker => (marker.title ?? '') === tapped.title) ?? there[0];
}
