import { createWorld } from '../world/world';
import { ownOrigin } from './addresses';

/** Some kinds look different in Asia and elsewhere: temples, old towns, streets, dishes, animals. */
export type Region = 'east' | 'west';

const asia = [1, 3];

/** Addresses of the pictures that belong to places outside Asia. */
function findWestern(): Set<string> {
  const { destinations, cities, pois, articles, trips, tours } = createWorld();
  const western = new Set(
    [...destinations.values()].filter(each => !asia.includes(each.countryClass)).map(each => each.countryUid),
  );
  const records = [
    ...[destinations, cities, pois, articles, tours]
      .flatMap(map => [...map.values()])
      .filter(each => western.has(each.countryUid)),
    ...[...trips.values()].filter(each => western.has(each.destUid)),
  ];
  return new Set(JSON.stringify(records).match(new RegExp(`${ownOrigin}media/[^"]+`, 'g')));
}

let western: Set<string> | undefined;

/** Where the place lies that the sample world shows with this picture. */
export function regionOf(path: string): Region {
  western ??= findWestern();
  return western.has(ownOrigin + path.slice(1)) ? 'west' : 'east';
}
