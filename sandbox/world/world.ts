import { makeCoupons, makeMessages, makeOrders, makeReleases, makeWorkOrders } from './account_records';
import { makeArticle } from './article_records';
import { makeQuestions } from './assistant_answers';
import { userTrips } from './community/trips';
import {
  makeApplications,
  makeBills,
  makeChat,
  makeComments,
  makeFeeds,
  makeGroups,
  makeLikes,
  makePins,
  makeUserTrip,
} from './community_records';
import { contents } from './contents';
import { banners } from './home/banners';
import { tours } from './home/tours';
import { makeTour } from './home_records';
import { makeCity, makeDestination, makeExplains, makeOtherDestinations, makePoi } from './records';
import { makeBookBills, makeRoadbooks } from './roadbook_records';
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
  contents.forEach(({ destination, places: placesOf }, rank) => {
    destinations.push(makeDestination(destination, rank));
    for (const source of destination.cities) {
      const city = makeCity(source, destination);
      const ofCity = (placesOf[source.cnName] ?? []).map((place, placeRank) => makePoi(place, city, placeRank));
      cities.push(city);
      pois.push(...ofCity);
      explains.push(...makeExplains(city, ofCity));
    }
  });
  const places: Places = {
    pois: byKey('cnName', pois),
    cities: byKey('cityUid', cities),
  };
  const templates: Trip[] = contents.flatMap((content, index) =>
    content.trips.map(trip => makeTemplate(trip, destinations[index] as Destination, places)),
  );
  const articles = contents.flatMap((content, index) =>
    content.articles.map(article => makeArticle(article, (destinations[index] as Destination).countryUid)),
  );
  return {
    destinations: byKey('countryUid', [...destinations, ...makeOtherDestinations()]),
    cities: places.cities,
    pois: byKey('poiUid', pois),
    articles: byKey('articleUid', articles),
    explains: byKey('uid', explains),
    templates,
    places,
  };
}

/** A fresh copy of the sample world; what a visitor writes changes only theirs. Its dates lie around `now`. */
export function createWorld(now = new Date()): World {
  const { destinations, cities, pois, articles, explains, templates, places } = editorial;
  const open = [...destinations.values()].filter(destination => destination.placeState === 2);
  const ownTrips = userTrips.map(trip => makeUserTrip(trip, { now, templates, places, destinations: open }));
  const users = byKey('clientId', makeUsers());
  const trips = byKey('tripUid', [...structuredClone(templates), ...ownTrips]);
  const [feeds, comments] = [makeFeeds(now), makeComments(now)];
  const roadbooks = byKey('bookUid', makeRoadbooks(trips, places, now));
  const tourRecords = byKey(
    'groupRouteUid',
    tours.map(tour => makeTour(tour, now)),
  );
  const world: World = {
    users,
    destinations,
    cities,
    pois,
    articles,
    explains,
    trips,
    roadbooks,
    likes: makeLikes(),
    applications: makeApplications(now),
    feeds,
    bills: [...makeBills(now), ...makeBookBills(now)],
    comments,
    chat: makeChat(now),
    chatPins: open.flatMap(destination => makePins(destination, [...articles.values()], templates)),
    weChatGroups: [...destinations.values()].filter(({ clientCount }) => clientCount > 0).flatMap(makeGroups),
    questions: [],
    banners,
    tours: tourRecords,
    releases: makeReleases(now),
    messages: makeMessages({ users, trips, feeds, comments }, now),
    workOrders: makeWorkOrders(now),
    orders: makeOrders({ tours: tourRecords, roadbooks, trips }, now),
    coupons: makeCoupons(now),
  };
  world.questions.push(...makeQuestions(world, now));
  return world;
}

function byKey<Key extends string, Item extends Record<Key, string>>(key: Key, items: Item[]): Map<string, Item> {
  const map = new Map(items.map(item => [item[key], item]));
  if (map.size !== items.length) throw new Error(`two records share their ${key}`);
  return map;
}
