import { hokkaido } from './hokkaido/destination';
import { hokkaidoPlaces } from './hokkaido/places';
import { iceland } from './iceland/destination';
import { icelandPlaces } from './iceland/places';
import { newZealand } from './newzealand/destination';
import { newZealandPlaces } from './newzealand/places';
import { norway } from './norway/destination';
import { norwayPlaces } from './norway/places';
import { qinggan } from './qinggan/destination';
import { qingganPlaces } from './qinggan/places';
import { makeCity, makeDestination, makeExplains, makeOtherDestinations, makePoi } from './records';
import { sichuan } from './sichuan/destination';
import { sichuanPlaces } from './sichuan/places';
import type { DestinationSource, PlaceSources } from './sources';
import type { City, Explain, Poi, World } from './types';
import { makeUsers } from './users';
import { xinjiang } from './xinjiang/destination';
import { xinjiangPlaces } from './xinjiang/places';
import { yunnan } from './yunnan/destination';
import { yunnanPlaces } from './yunnan/places';

const sources: [DestinationSource, PlaceSources][] = [
  [xinjiang, xinjiangPlaces],
  [iceland, icelandPlaces],
  [newZealand, newZealandPlaces],
  [sichuan, sichuanPlaces],
  [yunnan, yunnanPlaces],
  [qinggan, qingganPlaces],
  [hokkaido, hokkaidoPlaces],
  [norway, norwayPlaces],
];

/** A fresh copy of the sample world; what a visitor writes changes only theirs. */
export function createWorld(): World {
  const cities: City[] = [];
  const pois: Poi[] = [];
  const explains: Explain[] = [];
  for (const [destination, places] of sources)
    for (const source of destination.cities) {
      const city = makeCity(source, destination);
      const ofCity = (places[source.cnName] ?? []).map((place, rank) => makePoi(place, city, rank));
      cities.push(city);
      pois.push(...ofCity);
      explains.push(...makeExplains(city, ofCity));
    }
  return {
    users: byKey('clientId', makeUsers()),
    destinations: byKey('countryUid', [
      ...sources.map(([destination], rank) => makeDestination(destination, rank)),
      ...makeOtherDestinations(),
    ]),
    cities: byKey('cityUid', cities),
    pois: byKey('poiUid', pois),
    articles: new Map(),
    explains: byKey('uid', explains),
    trips: new Map(),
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
