import { hokkaido } from './hokkaido/destination';
import { iceland } from './iceland/destination';
import { newZealand } from './newzealand/destination';
import { norway } from './norway/destination';
import { qinggan } from './qinggan/destination';
import { makeCity, makeDestination, makeOtherDestinations } from './records';
import { sichuan } from './sichuan/destination';
import type { World } from './types';
import { makeUsers } from './users';
import { xinjiang } from './xinjiang/destination';
import { yunnan } from './yunnan/destination';

const sources = [xinjiang, iceland, newZealand, sichuan, yunnan, qinggan, hokkaido, norway];

/** A fresh copy of the sample world; what a visitor writes changes only theirs. */
export function createWorld(): World {
  return {
    users: byKey('clientId', makeUsers()),
    destinations: byKey('countryUid', [...sources.map(makeDestination), ...makeOtherDestinations()]),
    cities: byKey(
      'cityUid',
      sources.flatMap(source => source.cities.map(city => makeCity(city, source))),
    ),
    pois: new Map(),
    articles: new Map(),
    explains: new Map(),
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
