import { tripKind } from '../../itinerary/trip/data/trip_kinds';
import { type MyTripItem, readableRoadbook } from './my_trip_models';

/** An action on a card of the list, other than opening it. */
export type CardAction = 'download' | 'delete' | 'copy' | 'edit' | 'manageCollaborators';
type Kind = Partial<Pick<MyTripItem, 'source' | 'tripType' | 'type' | 'isCollaborativeTrip'>>;

/** The first matching kind counts. The buttons "download" and "delete" appear in this order, one above the other. */
const actionsByKind: readonly [Kind, readonly CardAction[]][] = [
  [{ source: 'offlineCache' }, ['delete', 'download']],
  [{ tripType: 'roadbook', type: readableRoadbook }, ['delete', 'download']],
  [{ tripType: 'roadbook' }, ['delete']],
  [{ type: tripKind.customised }, ['download', 'copy', 'edit']],
  [{ type: tripKind.own, isCollaborativeTrip: true }, ['download', 'copy', 'edit']],
  [{ type: tripKind.own }, ['download', 'delete', 'copy', 'edit', 'manageCollaborators']],
];

export function actionsOf(trip: MyTripItem): readonly CardAction[] {
  const isOfKind = (kind: Kind) => Object.entries(kind).every(([name, value]) => trip[name as keyof Kind] === value);
  return actionsByKind.find(([kind]) => isOfKind(kind))?.[1] ?? [];
}
