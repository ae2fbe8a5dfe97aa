import { contents } from './contents';
import { makeCity, makeDestination, makeExplains, makeOtherDestinations, makePoi } from './records';
import { makeTemplate, type Places } from './trip_records';
import type { City, Destination, Explain, Poi, Trip, World } from './types';
import { makeUsers } from './users';

/** What editors wrote: made once, since no call changes it. */
const editorial = makeEditorial();

function makeEditorial() {
  const destinations: Destination[] = [];
  const cities: City[] = [];
  const pois: Poi[] = [];
  const explains: Explain[] = [];
  contents.forEach(({ destination, places }, rank) => {
    destinations.push(makeDestination(destination, rank));
    for (const source of destination.cities) {
      const city = makeCity(source, destination);
      const ofCity = (places[source.cnName] ?? []).map((place, placeRank) => makePoi(place, city, placeRank));
      cities.push(city);
      pois.push(...ofCity);
      explains.push(...makeExplains(city, ofCity));
    }
  });
  const named: Places = {
    pois: byKey('cnName', pois),
    cities: byKey('cityUid', cities),
  };
  const trips: Trip[] = contents.flatMap((content, index) =>
    content.trips.map(trip => makeTemplate(trip, destinations[index] as Destination, named)),
  );
  return {
    destinations: byKey('countryUid', [...destinations, ...makeOtherDestinations()]),
    cities: named.cities,
    pois: byKey('poiUid', pois),
    explains: byKey('uid', explains),
    trips,
  };
}

/** A fresh copy of the sample world; what a visitor writes changes only theirs. */
export function createWorld(): World {
  const { destinations, cities, pois, explains, trips } = editorial;
  return {
    users: byKey('clientId', makeUsers()),
    destinations,
    cities,
    pois,
    articles: new Map(),
    explains,
    trips: byKey('tripUid', structuredClone(trips)),
    likes: [],
    applications: [],
    feeds: [],
    bills: [],
    comments: [],
    chat: [],
    chatPins: [],
    weChatGroups: [],
    banners: [],
    tours: new Map(),
  };
}

function byKey<Key extends string, Item extends Record<Key, string>>(key: Key, items: Item[]): Map<string, Item> {
  const map = new Map(items.map(item => [item[key], item]));
  if (map.size !== items.length) throw new Error(`two records share their ${key}`);
  return map;
}
