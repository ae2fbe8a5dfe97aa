/*
 * Answers a search with the most exact result it can find, told apart by `resultType`. `search`
 * tries a full name first, and only then lets `matchesResult` go through cities, places, articles
 * and trips, once by names and, if that finds nothing, once more by texts. The item helpers reduce
 * records to the few fields that the lists share.
 */
import { citiesOf, openDestinations, poisOf, templatesOf, templatesThrough } from './destination_answers';
import { found, matches } from './lookup';
import type { Article, City, Destination, Poi, Trip, World } from './types';

/**
 * A known destination gives its own list, even an empty one. Otherwise each open destination adds
 * at most its first two keywords, so three of them give up to six.
 */
export const hotKeywords = (world: World, destUid = '') =>
  world.destinations.get(destUid)?.hotKeywords ??
  openDestinations(world).flatMap(destination => destination.hotKeywords.slice(0, 2));

/**
 * Takes the world first, so that the returned function can go straight into `map`.
 */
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

/**
 * `destName` holds the English name here, but the name of the destination in a city's result and
 * the name of the city in a place's result.
 */
const destinationResult = (world: World, { countryUid, cnName, enName }: Destination) => ({
  resultType: 'dest',
  destUid: countryUid,
  cnName,
  destName: enName,
  cityList: citiesOf(world, countryUid).map(cityItem(world)),
  articleList: articleItems(world, article => article.countryUid === countryUid),
  tripList: tripItems(templatesOf(world, countryUid)),
});

function cityResult(world: World, { cityUid, countryUid, cnName }: City) {
  const ofType = (type: number) => poisOf(world, cityUid, type).map(poiItem(world));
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

/**
 * Compares stops by uid, not by name. A trip that comes to the place on several days is still
 * listed once.
 */
const poiResult = (world: World, { poiUid, cityUid, cnName }: Poi) => ({
  resultType: 'poi',
  poiUid,
  cnName,
  destName: found(world.cities, cityUid).cnName,
  articleList: articleItems(world, article => article.poiUids.includes(poiUid)),
  tripList: tripItems(
    templatesOf(world).filter(trip => trip.dayList.some(day => day.dayPoiList.some(stop => stop.poiUid === poiUid))),
  ),
});

/** Whether a record belongs to the destination that is searched. */
type IsWithin = (record: { countryUid: string }) => boolean;
/** Whether a record fits the keyword, by its names or by the texts about it. */
type Fits = (names: string[], story: string[]) => boolean;

/**
 * `fits` decides what counts as a hit, so both passes of `search` share this code. `isWithin` is
 * asked first, which spares the text test for records of other destinations.
 */
function matchesResult(world: World, isWithin: IsWithin, fits: Fits) {
  const isFittingArticle = ({ name, contentList }: Article) =>
    fits(
      [name],
      contentList.map(block => block.content ?? ''),
    );
  // A trip's play labels count as names, its place only as text. Trips keep their destination in
  // `destUid`, so it is wrapped to suit `isWithin`.
  return {
    resultType: 'fuzzy',
    cityList: [...world.cities.values()]
      .filter(city => isWithin(city) && fits([city.cnName, city.enName], [city.intro]))
      .map(cityItem(world)),
    poiList: [...world.pois.values()]
      .filter(poi => isWithin(poi) && fits([poi.cnName, poi.enName, poi.label], [poi.intro]))
      .map(poiItem(world)),
    articleList: articleItems(world, article => isWithin(article) && isFittingArticle(article)),
    tripList: tripItems(
      templatesOf(world).filter(
        trip => isWithin({ countryUid: trip.destUid }) && fits([trip.name, ...trip.labelPlay], [trip.place]),
      ),
    ),
  };
}

/** If the keyword is the name of a destination, city or place, only that one. Else all that the keyword fits. */
export function search(world: World, keyword: string, destUid = '') {
  const wanted = keyword.trim();
  const isWithin: IsWithin = ({ countryUid }) => destUid === '' || countryUid === destUid;
  // Needs the whole name in the same case: "oslo" is not "Oslo" here and goes on to the wider
  // search.
  const isNamed = ({ cnName, enName }: { cnName: string; enName: string }) => [cnName, enName].includes(wanted);

  // The order decides when names coincide: a destination comes before a city, and a city before a
  // place.
  const destination = openDestinations(world).find(isNamed);
  if (destination) return destinationResult(world, destination);
  const city = [...world.cities.values()].filter(isWithin).find(isNamed);
  if (city) return cityResult(world, city);
  const poi = [...world.pois.values()].filter(isWithin).find(isNamed);
  if (poi) return poiResult(world, poi);

  // Ignores the texts, so a record that merely mentions the keyword cannot crowd out one that
  // bears it.
  const named = matchesResult(world, isWithin, names => matches(wanted, ...names));
  // `resultType` is a string with a length of its own, so without `Array.isArray` this would hold
  // every time and the second pass would never run. That pass finds a city named 奥斯陆 for the
  // keyword 奥斯陆三日; names of one character are left out, as they would turn up in too many
  // keywords.
  if (Object.values(named).some(list => Array.isArray(list) && list.length > 0)) return named;
  // No name has this keyword. So this searches the texts, and also looks for names inside the keyword.
  return matchesResult(
    world,
    isWithin,
    (names, story) => matches(wanted, ...story) || names.some(name => name.length > 1 && wanted.includes(name)),
  );
}
