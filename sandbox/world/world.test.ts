import { describe, expect, test } from 'vitest';
import { articleDetail } from './article_answers';
import { bookkeepingPreview } from './bookkeeping_answers';
import { chatPins, chatRecords, poiComments, tripFeeds } from './community_answers';
import {
  cityDetail,
  cityExplains,
  destinationOf,
  guideOf,
  openDestinations,
  templatesThrough,
} from './destination_answers';
import { distanceOf, type Place, placeOf } from './geometry';
import { chatGroupInfo, indexInfo, tourDetail } from './home_answers';
import { cityPois, poiDetail } from './poi_answers';
import { roadbookDetail, roadbookMap } from './roadbook_answers';
import { hotKeywords, search } from './search_answers';
import { likedTrips, myTrips, searchTrips, tripDetail } from './trip_answers';
import type { Point, TripStop } from './types';
import { mainUser, userNamed } from './users';
import { createWorld } from './world';

const world = createWorld(new Date('2027-03-05T04:00:00Z'));
const viewer = world.users.get(mainUser);
/** One user makes trips that lack half of what they need. */
const soundTrips = [...world.trips.values()].filter(trip => trip.clientId !== userNamed('丢三落四'));
const stops = soundTrips.flatMap(trip => trip.dayList.flatMap(day => day.dayPoiList));
const place = ({ lat = 0, lng = 0 }: TripStop): Place => ({ lat, lng });

describe('the sample world', () => {
  test('has ids as the operator makes them, none used twice', () => {
    const ids = [
      ...world.users.keys(),
      ...world.destinations.keys(),
      ...world.cities.keys(),
      ...world.pois.keys(),
      ...world.articles.keys(),
      ...world.explains.keys(),
      ...world.trips.keys(),
      ...world.roadbooks.keys(),
      ...world.tours.keys(),
      ...world.feeds.map(feed => feed.feedsId),
      ...world.comments.map(comment => comment.commentId),
      ...world.chat.map(record => record.msgId),
      ...world.bills.map(bill => bill.uid),
      ...world.applications.map(application => application.applyId),
    ];
    expect(ids.filter(id => !/^17\d{17}$/.test(id))).toEqual([]);
    expect(new Set(ids).size).toBe(ids.length);
  });

  // Each answer looks its references up and throws on one that leads nowhere.
  test('has an answer for every record', () => {
    for (const uid of world.pois.keys()) expect(poiDetail(world, uid)).toMatchObject({ poiUid: uid });
    for (const uid of world.articles.keys()) expect(articleDetail(world, uid)?.contentList).not.toEqual([]);
    for (const trip of world.trips.values())
      expect(tripDetail(world, trip, viewer).dayNumber).toBe(trip.dayList.length);
    for (const book of world.roadbooks.values()) {
      expect(roadbookDetail(world, book).dayInfoList).toHaveLength(book.dayNumber);
      expect(roadbookMap(book).dayList).toHaveLength(book.dayNumber);
    }
    for (const uid of world.tours.keys()) expect(tourDetail(world, uid)?.dayList).not.toEqual([]);
    for (const feed of world.feeds) expect(tripFeeds(world, feed.tripUid)).not.toEqual([]);
    for (const comment of world.comments) {
      expect(world.pois.has(comment.poiUid)).toBe(true);
      expect(poiComments(world, comment.poiUid, viewer)).not.toEqual([]);
    }
  });

  test('has places of every kind in each city of an open destination, near that city', () => {
    for (const city of world.cities.values()) {
      const types = new Set([...world.pois.values()].filter(poi => poi.cityUid === city.cityUid).map(poi => poi.type));
      expect([city.cnName, [1, 2, 3].filter(type => !types.has(type))]).toEqual([city.cnName, []]);
    }
    const astray = [...world.pois.values()].filter(
      poi => distanceOf(poi, world.cities.get(poi.cityUid) as Place) > 220,
    );
    expect(astray.map(poi => poi.cnName)).toEqual([]);
  });

  test('has counts that agree with its lists', () => {
    for (const { cityUid } of world.cities.values())
      expect(cityDetail(world, cityUid)).toMatchObject({
        scenicCount: cityPois(world, cityUid, 1).length,
        hotelCount: cityPois(world, cityUid, 2).length,
        restaurantCount: cityPois(world, cityUid, 3).length,
        placeCount: cityPois(world, cityUid, 5).length,
        explainCount: cityExplains(world, cityUid).length,
        bookCount: templatesThrough(world, cityUid).length,
      });
    for (const { countryUid, clientCount } of openDestinations(world)) {
      const listed = guideOf(world, countryUid).strategyInfo.flatMap(section => section.articleList);
      expect(destinationOf(world, countryUid)?.articleCount).toBe(listed.length);
      expect(chatGroupInfo(world).destChatGroupList).toContainEqual(
        expect.objectContaining({ destUid: countryUid, destClientCount: clientCount }),
      );
    }
    const { chinaList, countryList } = indexInfo(world);
    for (const { countryUid, tripCount } of [...chinaList, ...countryList])
      expect(tripCount).toBe(searchTrips(world, { countryUid }).length);
  });

  test('pins only articles and trips that exist', () => {
    for (const { countryUid } of openDestinations(world)) {
      const pins = chatPins(world, countryUid);
      expect(pins.some(pin => world.articles.has(pin.articleUid ?? ''))).toBe(true);
      expect(pins.some(pin => world.trips.has(pin.tripUid ?? ''))).toBe(true);
    }
  });
});

describe('its trips', () => {
  test('have a route between any two stops that starts and ends at them', () => {
    const legs = soundTrips.flatMap(trip =>
      trip.dayList.flatMap(({ dayPoiList }) =>
        dayPoiList.slice(1).map((to, index) => ({ trip: trip.name, from: dayPoiList[index] as TripStop, to })),
      ),
    );
    const faults = legs.filter(({ from, to }) => {
      const { path = [], distance = 0 } = from;
      const direct = distanceOf(place(from), place(to));
      const ends =
        distanceOf(placeOf(path[0] as Point), place(from)) + distanceOf(placeOf(path.at(-1) as Point), place(to));
      return (
        path.length < 4 || path.length > 1000 || ends > 0.1 || distance + 0.1 < direct || distance > direct * 5 + 10
      );
    });
    expect(faults.map(({ trip, from, to }) => `${trip}: ${from.cnName} – ${to.cnName}`)).toEqual([]);
  });

  test('drive no longer than a day allows', () => {
    const long = soundTrips.flatMap(trip => trip.dayList.filter(day => day.dayDuration > 10 * 60));
    expect(long.map(day => day.cnName)).toEqual([]);
  });

  test('start each day where the night before was spent, and name every stop', () => {
    for (const trip of soundTrips)
      trip.dayList.slice(1).forEach((day, index) => {
        const lastNight = trip.dayList[index]?.dayPoiList.at(-1);
        if (lastNight?.type === 2) expect(day.dayPoiList[0]?.cnName).toBe(lastNight.cnName);
      });
    expect(stops.filter(stop => !stop.cnName || !stop.lat || !stop.lng)).toEqual([]);
  });

  test('are dated around today when they belong to a user, and else not at all', () => {
    for (const trip of soundTrips) {
      expect(trip.startDate === undefined).toBe(trip.type === 1);
      expect(trip.endDate).toBe(trip.dayList.at(-1)?.dayDate);
    }
    const ongoing = [...world.trips.values()].find(trip => trip.name.startsWith('青甘大环线，'));
    expect(ongoing?.dayList[0]).toMatchObject({ dayDate: '2027-03-03', dayWeek: '周三' });
  });

  test('show the main user their own, shared and liked ones', () => {
    if (!viewer) throw new Error('no main user');
    const mine = myTrips(world, viewer);
    expect(new Set(mine.map(trip => trip.type))).toEqual(new Set([2, 3]));
    expect(mine.filter(trip => trip.isCollaborativeTrip)).toHaveLength(1);
    expect(likedTrips(world, viewer)).toHaveLength(4);
    const spent = mine.map(trip => bookkeepingPreview(world, { sourceType: 'trip', sourceUid: trip.tripUid }).total);
    expect(Math.max(...spent)).toBeGreaterThan(0);
  });
});

test('keeps what one visitor writes from another', () => {
  const other = createWorld();
  const [trip] = other.trips.values();
  if (!trip) throw new Error('no trip');
  trip.name = '改过的名字';
  trip.dayList.pop();
  other.likes.push({ clientId: mainUser, tripUid: trip.tripUid });
  expect(createWorld().trips.get(trip.tripUid)).toMatchObject({ name: world.trips.get(trip.tripUid)?.name });
  expect(createWorld().likes).toHaveLength(4);
});

test('pages through a chat without a gap', () => {
  const [{ countryUid } = { countryUid: '' }] = openDestinations(world);
  const all = chatRecords(world, countryUid, 999);
  const first = chatRecords(world, countryUid, 20);
  const next = chatRecords(world, countryUid, 10, first.at(-1)?.msgId);
  expect(all.length).toBeGreaterThan(20);
  expect([...first, ...next]).toEqual(all.slice(0, 30));
  expect(chatRecords(world, countryUid, 10, all.at(-1)?.msgId)).toEqual([]);
});

test('finds a destination, a city, a place, or whatever fits', () => {
  const typeOf = (keyword: string) => search(world, keyword).resultType;
  expect(['冰岛', '维克', '莫高窟', '温泉'].map(typeOf)).toEqual(['dest', 'city', 'poi', 'fuzzy']);
});

test('finds something for every keyword it recommends', () => {
  const isVain = (keyword: string, destUid: string) => {
    const { resultType, ...result } = search(world, keyword, destUid);
    return resultType === 'fuzzy' && Object.values(result).flat().length === 0;
  };
  for (const destUid of ['', ...openDestinations(world).map(destination => destination.countryUid)])
    expect(hotKeywords(world, destUid).filter(keyword => isVain(keyword, destUid))).toEqual([]);
});
