import { tripKind } from '../../itinerary/trip/data/trip_kinds';
import { type MyTripItem, readableRoadbook } from './my_trip_models';

/** What can be done with an entry of the list besides opening it. */
export type CardAction = 'download' | 'delete' | 'copy' | 'edit' | 'manageCollaborators';
type Kind = Partial<Pick<MyTripItem, 'source' | 'tripType' | 'type' | 'isCollaborativeTrip'>>;

/** The first kind that fits counts. "download" and "delete" stand below each other in this order. */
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
