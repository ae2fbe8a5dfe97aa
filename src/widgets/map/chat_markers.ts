import type { ChatGroupDestination } from '../../services/chat_group';
import { coordinateOf, isOnEarth } from '../../utils/map_point';
import { rpx } from '../../utils/rpx';
import { type AppMapCoordinate, type AppMapMarker, mapIcons } from './app_map';

/** A pin with its chat line for every destination that has a position. `lines` has '' where nobody has written. */
export function chatMarkers(
  destinations: readonly ChatGroupDestination[],
  lines: readonly string[],
  selectedIndex: number | undefined,
): AppMapMarker[] {
  const pinScale = rpx(140) / 70; // the picture's own size
  return [...destinations.entries()]
    .filter(([, destination]) => isOnEarth(destination))
    .map(([index, destination]) => {
      const { destName, destClientCount, lat, lng } = destination;
      const isSelected = index === selectedIndex;
      return {
        id: String(index),
        position: coordinateOf(destination),
        iconAsset: mapIcons.chatPin,
        title: destName,
        callout: {
          head: `${destName}·${destClientCount}人畅聊中...`,
          text: lines[index] ?? '',
          color: isSelected ? '#17cb78' : '#3c90ff',
          // Near the left and right edge of the map the bubble moves inwards. Near the poles the pin does.
          lean: lng > 170 ? 2 / 3 : lng < -170 ? 1 / 3 : 0.5,
        },
        anchorX: 0.5,
        anchorY: lat > 85 ? 1 : lat < -85 ? 0 : 0.2,
        scaleX: pinScale,
        scaleY: pinScale,
        zIndex: isSelected ? 20 : 10,
      };
    });
}

/** How far two places may lie apart so that one map shows both, in degrees. */
const reach = { latitude: 14, longitude: 13 };

/** The middle of the largest crowd of places that the map can show at once. */
export function crowdCenter(destinations: readonly ChatGroupDestination[]): AppMapCoordinate | undefined {
  const places = destinations.filter(isOnEarth).map(coordinateOf);
  const around = (place: AppMapCoordinate) =>
    places.filter(
      ({ latitude, longitude }) =>
        Math.abs(latitude - place.latitude) <= reach.latitude &&
        Math.abs(longitude - place.longitude) <= reach.longitude,
    );
  const [crowd = []] = places.map(around).sort((a, b) => b.length - a.length);
  const middle = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2;
  return crowd.length
    ? { latitude: middle(crowd.map(p => p.latitude)), longitude: middle(crowd.map(p => p.longitude)) }
    : undefined;
}

/** Moves the nearest destination to the middle of a small map, so that its pin and its bubble can be seen whole. */
export function wholeMarkerCenter(
  destinations: readonly ChatGroupDestination[],
  { latitude, longitude }: AppMapCoordinate,
) {
  const distance = (place: AppMapCoordinate) => Math.hypot(place.latitude - latitude, place.longitude - longitude);
  const [nearest] = destinations
    .filter(isOnEarth)
    .map(coordinateOf)
    .sort((a, b) => distance(a) - distance(b));
  return nearest && { ...nearest, latitude: nearest.latitude + 0.8 }; // the bubble is higher than the pin
}
