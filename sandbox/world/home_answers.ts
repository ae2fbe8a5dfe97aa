/*
 * Builds the answers for the home page from the world's records: destinations, designers' trips,
 * chat groups and tours. The functions read the world and change nothing in it. Lists of tours
 * share one card shape, while the detail of a tour sends nearly the whole record, and both take
 * their price and date labels from the same helpers.
 */
import { chatRecords } from './community_answers';
import { openDestinations, templatesOf } from './destination_answers';
import { tripCard } from './trip_answers';
import type { Tour, World } from './types';

export function indexInfo(world: World) {
  const column = (inChina: boolean) =>
    openDestinations(world)
      .filter(destination => destination.inChina === inChina)
      .map(({ countryUid, cnName, coverImage }) => ({
        countryUid,
        cnName,
        coverImage,
        tripCount: templatesOf(world, countryUid).length,
      }));
  return { bannerList: world.banners, chinaList: column(true), countryList: column(false) };
}

const batchSize = 8;

/** Some of the designers' trips, the hottest first; the next batch brings others, until all were shown. */
export function hotTrips(world: World, batch: number) {
  const templates = templatesOf(world);
  // The remainder wraps round after the last trip. With 20 templates, batches 0, 1 and 2 start at
  // 0, 8 and 16, the last holding four trips, and batch 3 starts at 24 % 20 = 4. Without templates
  // the remainder is NaN, for which slice gives an empty list.
  const start = (batch * batchSize) % templates.length;
  // toSorted leaves the source list as it is and keeps equally hot trips in their order, so
  // consecutive batches cut the same sequence.
  return templates
    .toSorted((a, b) => Number(b.hot) - Number(a.hot))
    .slice(start, start + batchSize)
    .map(trip => {
      const { labelList, ...card } = tripCard(trip);
      return { ...card, label: labelList.join(','), place: trip.place };
    });
}

export function chatGroupInfo(world: World) {
  const destinations = [...world.destinations.values()].filter(({ clientCount }) => clientCount > 0);
  // Ten records are asked for because those without content drop out before the first five are
  // kept.
  return {
    totalDestClientCount: destinations.reduce((sum, { clientCount }) => sum + clientCount, 0),
    destChatGroupList: destinations.map(({ countryUid, cnName, clientCount, coverImage, lat, lng }) => ({
      destUid: countryUid,
      destName: cnName,
      destClientCount: clientCount,
      coverImage,
      lat,
      lng,
      chatList: chatRecords(world, countryUid, 10)
        .filter(record => record.content)
        .slice(0, 5)
        // The map and its cards know no codes of smileys.
        .map(({ avatar, content }) => ({ avatar, content: content?.replace(/\[\p{Script=Han}+\]/gu, '') })),
    })),
  };
}

/**
 * Math.min of nothing is Infinity, so a tour without dates gets undefined instead. Dates that are
 * full count here too, whereas dateLabels passes over them.
 */
const lowestPrice = ({ dateList }: Tour) =>
  dateList.length ? Math.min(...dateList.map(date => date.price)) : undefined;

/** What the dates of a tour are known for. */
const dateLabels = ({ dateList }: Tour) =>
  [...new Set(dateList.filter(date => !date.state).flatMap(date => date.label.split(',')))].slice(0, 2);

const tourCard = (tour: Tour) => ({
  groupRouteUid: tour.groupRouteUid,
  name: tour.name,
  coverImage: tour.coverImage,
  nightNumber: tour.dayList.length - 1,
  place: tour.place,
  groupDateLabel: dateLabels(tour),
  groupRouteLabel: tour.label,
  sellPrice: lowestPrice(tour),
  startDateList: tour.dateList.map(date => date.startDate),
});

export const hotTours = (world: World) => [...world.tours.values()].filter(tour => tour.hot).map(tourCard);
export const categories = (world: World) => [...new Set([...world.tours.values()].map(tour => tour.categorize))];
/** The tours of a category, or all of them. */
export const toursOf = (world: World, category: string) =>
  [...world.tours.values()].filter(tour => !category || tour.categorize === category).map(tourCard);

export function tourDetail(world: World, routeUid: string) {
  const tour = world.tours.get(routeUid);
  if (!tour) return undefined;
  // Names the fields to hold back. Everything else goes out through the rest, so a field newly
  // added to Tour is sent unless it is listed here.
  const { countryUid, categorize, coverImage, place, hot, ...fields } = tour;
  return { ...fields, dateLabel: dateLabels(tour), sellPrice: lowestPrice(tour) };
}
