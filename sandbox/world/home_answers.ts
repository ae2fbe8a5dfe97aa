import { chatRecords } from './community_answers';
import { citiesOf, openDestinations, poisOf, templatesThrough } from './destination_answers';
import { found, matches } from './lookup';
import { tripCard } from './trip_answers';
import type { Article, City, Destination, Poi, Tour, Trip, World } from './types';

export function indexInfo(world: World) {
  const column = (inChina: boolean) =>
    openDestinations(world)
      .filter(destination => destination.inChina === inChina)
      .map(({ countryUid, cnName, coverImage }) => ({
        countryUid,
        cnName,
        coverImage,
        tripCount: [...world.trips.values()].filter(trip => trip.type === 1 && trip.destUid === countryUid).length,
      }));
  return { bannerList: world.banners, chinaList: column(true), countryList: column(false) };
}

export const hotTrips = (world: World) =>
  [...world.trips.values()]
    .filter(trip => trip.hot)
    .map(trip => {
      const { labelList, ...card } = tripCard(trip);
      return { ...card, label: labelList.join(','), place: trip.place };
    });

export function chatGroupInfo(world: World) {
  const destinations = openDestinations(world);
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
        .slice(0, 3)
        .map(({ avatar, content }) => ({ avatar, content })),
    })),
  };
}

const lowestPrice = ({ dateList }: Tour) => Math.min(...dateList.map(date => date.price));

/** What the dates of a tour are known for. */
const dateLabels = ({ dateList }: Tour) =>
  [...new Set(dateList.filter(date => !date.state).flatMap(date => date.label.split(',')))].slice(0, 2);

export const tourCard = (tour: Tour) => ({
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

export const toursOf = (world: World, categorize = '') =>
  [...world.tours.values()].filter(tour => categorize === '' || tour.categorize === categorize).map(tourCard);

export const tourCategories = (world: World) => [...new Set([...world.tours.values()].map(tour => tour.categorize))];

export function tourDetail(world: World, routeUid: string) {
  const tour = world.tours.get(routeUid);
  if (!tour) return undefined;
  const { countryUid, categorize, coverImage, place, hot, ...fields } = tour;
  return { ...fields, dateLabel: dateLabels(tour), sellPrice: lowestPrice(tour) };
}

export const hotKeywords = (world: World, destUid = '') =>
  world.destinations.get(destUid)?.hotKeywords ??
  openDestinations(world).flatMap(destination => destination.hotKeywords.slice(0, 2));

const cityItem = (world: World) => (city: City) => ({
  cityUid: city.cityUid,
  cnName: city.cnName,
  destName: found(world.destinations, city.countryUid).cnName,
});
const poiItem = (world: World) => (poi: Poi) => ({
  poiUid: poi.poiUid,
  cnName: poi.cnName,
  poiType: poi.type,
  cityCnName: found(world.cities, poi.cityUid).cnName,
});
const articleItems = (world: World, isMeant: (article: Article) => boolean) =>
  [...world.articles.values()].filter(isMeant).map(({ articleUid, name }) => ({ articleUid, name }));
const tripItems = (trips: Trip[]) => trips.map(({ tripUid, name }) => ({ tripUid, name }));
const templates = (world: World) => [...world.trips.values()].filter(trip => trip.type === 1);

const destinationResult = (world: World, { countryUid, cnName, enName }: Destination) => ({
  resultType: 'dest',
  destUid: countryUid,
  cnName,
  destName: enName,
  cityList: citiesOf(world, countryUid).map(cityItem(world)),
  articleList: articleItems(world, article => article.countryUid === countryUid),
  tripList: tripItems(templates(world).filter(trip => trip.destUid === countryUid)),
});

function cityResult(world: World, { cityUid, countryUid, cnName }: City) {
  const pois = poisOf(world, cityUid);
  const ofType = (type: number) => pois.filter(poi => poi.type === type).map(poiItem(world));
  return {
    resultType: 'city',
    destUid: countryUid,
    cityUid,
    cnName,
    destName: found(world.destinations, countryUid).cnName,
    articleList: articleItems(world, article => article.cityUid === cityUid),
    scenicList: ofType(1),
    hotelList: ofType(2),
    restaurantList: ofType(3),
    tripList: tripItems(templatesThrough(world, cityUid)),
  };
}

const poiResult = (world: World, { poiUid, cityUid, cnName }: Poi) => ({
  resultType: 'poi',
  poiUid,
  cnName,
  destName: found(world.cities, cityUid).cnName,
  articleList: articleItems(world, article => article.poiUids.includes(poiUid)),
  tripList: tripItems(
    templates(world).filter(trip => trip.dayList.some(day => day.dayPoiList.some(stop => stop.poiUid === poiUid))),
  ),
});

/** One destination, city or place when the keyword is its name, else all that the keyword fits. */
export function search(world: World, keyword: string, destUid = '') {
  const wanted = keyword.trim();
  const isWithin = ({ countryUid }: { countryUid: string }) => destUid === '' || countryUid === destUid;
  const isNamed = ({ cnName, enName }: { cnName: string; enName: string }) => [cnName, enName].includes(wanted);
  const cities = [...world.cities.values()].filter(isWithin);
  const pois = [...world.pois.values()].filter(isWithin);

  const destination = openDestinations(world).find(isNamed);
  if (destination) return destinationResult(world, destination);
  const city = cities.find(isNamed);
  if (city) return cityResult(world, city);
  const poi = pois.find(isNamed);
  if (poi) return poiResult(world, poi);
  return {
    resultType: 'fuzzy',
    cityList: cities.filter(each => matches(wanted, each.cnName, each.enName)).map(cityItem(world)),
    poiList: pois.filter(each => matches(wanted, each.cnName, each.enName, each.label)).map(poiItem(world)),
    articleList: articleItems(world, each => isWithin(each) && matches(wanted, each.name)),
    tripList: tripItems(
      templates(world).filter(
        trip => isWithin({ countryUid: trip.destUid }) && matches(wanted, trip.name, ...trip.labelPlay),
      ),
    ),
  };
}
