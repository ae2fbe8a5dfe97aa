/*
 * Checks the table of card actions with one trip for each case, including the cases that match
 * several kinds or none.
 */
import { expect, test } from 'vitest';
import { actionsOf } from './card_actions';
import { type MyTripSource, type MyTripType, myTripItem } from './my_trip_models';

// The order of the actions counts too, as they are compared as one string. An empty string means
// that no kind matched. The downloaded trip has type 1, which offers nothing when remote, so its
// source must be matched first.
test.each<[string, MyTripType, MyTripSource, number, boolean, string]>([
  ['a template', 'itinerary', 'remote', 1, false, ''],
  ['a trip made for the user', 'itinerary', 'remote', 2, false, 'download copy edit'],
  ['an own trip', 'itinerary', 'remote', 3, false, 'download delete copy edit manageCollaborators'],
  ['a trip of a friend', 'itinerary', 'remote', 3, true, 'download copy edit'],
  ['a shared template', 'itinerary', 'remote', 1, true, ''],
  ['a trip of an unknown type', 'itinerary', 'remote', 4, false, ''],
  ['a downloaded trip', 'itinerary', 'offlineCache', 1, false, 'delete download'],
  ['a roadbook to follow', 'roadbook', 'remote', 3, false, 'delete download'],
  ['any other roadbook', 'roadbook', 'remote', 2, false, 'delete'],
  ['a downloaded roadbook', 'roadbook', 'offlineCache', 2, false, 'delete download'],
])('the card of %s offers the right actions', (_, tripType, source, type, isCollaborativeTrip, actions) => {
  // The name and the number of days are needed for a trip but do not affect its actions.
  const trip = myTripItem({ tripType, source, type, isCollaborativeTrip, name: '', dayNumber: 1 });
  expect(actionsOf(trip).join(' ')).toBe(actions);
});
