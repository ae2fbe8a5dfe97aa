import { isSameCoordinate } from '../../platform/map/coordinate';
import type { MapLabel, MapMarker } from '../../platform/map/types';
import { type AppMapMarker, mapIcons } from './app_map';

/** The markers as the engine draws them. If several have the same name at the same place, only the top one shows it. */
export function drawnMarkers(markers: readonly AppMapMarker[]): MapMarker[] {
  const drawn = markers.map(drawnMarker);
  const nameAndPlace = ({ title, position: { latitude, longitude } }: MapMarker) =>
    [title, latitude.toFixed(6), longitude.toFixed(6)].join();
  const named = new Map<string, MapMarker>();
  for (const marker of drawn) {
    const below = named.get(nameAndPlace(marker));
    if (!below || marker.zIndex >= below.zIndex) named.set(nameAndPlace(marker), marker);
  }
  return drawn.map(marker => (named.get(nameAndPlace(marker)) === marker ? marker : { ...marker, labels: [] }));
}

export function drawnMarker(marker: AppMapMarker): MapMarker {
  const { id, position, iconAsset = mapIcons.circle, title = '', anchorX, anchorY, scaleX = 1, scaleY = 1 } = marker;
  const zIndex = Math.round(marker.zIndex ?? 100);
  return { id, position, icon: iconAsset, title, labels: labelsOf(marker), anchorX, anchorY, scaleX, scaleY, zIndex };
}

/** The possible labels of a marker, the largest first. */
function labelsOf({ title, shortTitle, iconAsset, callout, ...marker }: AppMapMarker): MapLabel[] {
  if (callout) {
    const { head, text, color, lean } = callout;
    const label = { head, text, color: '#333', background: '#fff', border: color, isPointed: true, lean };
    return text ? [label, { ...label, text: '', background: color }] : [{ ...label, background: color }];
  }
  if (!title || iconAsset === undefined) return [];
  const look = {
    color: marker.labelTextColor ?? '#333',
    background: marker.labelBackgroundColor ?? '#fff',
    border: marker.labelBorderColor ?? '#333',
    isPointed: iconAsset === '',
    lean: 0.5,
  };
  return [title, ...(shortTitle ? [shortTitle] : [])].map(text => ({ ...look, text }));
}

/** Finds the page's own marker for a tapped one: by its id, else by its place and then its title. */
export function tappedMarker(tapped: MapMarker, markers: readonly AppMapMarker[]): AppMapMarker | undefined {
  const sameId = tapped.id && markers.findLast(marker => marker.id === tapped.id);
  if (sameId) return sameId;
  const there = markers.filter(marker => isSameCoordinate(marker.position, tapped.position));
  return there.find(marker => (marker.title ?? '') === tapped.title) ?? there[0];
}
