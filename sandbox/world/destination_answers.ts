/*
 * Answers what the app asks about destinations, cities and the templates that pass through them.
 * Small selectors scan the world's maps by countryUid or cityUid, and the larger answers are put
 * together from them, so a change to a selector shows up in several answers at once. Results keep
 * the order in which entries were added to the maps, as nothing is sorted here. Everything only
 * reads the world.
 */
import { matches } from './lookup';
import type { Article, City, Destination, Explain, Poi, Trip, World } from './types';

/**
 * The short form of an article in lists. The id is renamed from articleUid to uid, the name
 * explains use as well.
 */
export const articleRef = ({ articleUid, name, coverImage }: Article) => ({ uid: articleUid, name, coverImage });
export const explainRef = ({ uid, name, url }: Explain) => ({ uid, name, url });

/**
 * An unknown destination gives an empty list, not an error.
 */
export const citiesOf = (world: World, countryUid: string): City[] =>
  [...world.cities.values()].filter(city => city.countryUid === countryUid);
/** The places of a city, or those of one type. */
export const poisOf = (world: World, cityUid: string, type?: number): Poi[] =>
  [...world.pois.values()].filter(poi => poi.cityUid === cityUid && (type === undefined || poi.type === type));
/**
 * Articles about a city are included when they carry the destination's countryUid; guideOf has to
 * take them out again for its general section.
 */
const articlesOfDestination = (world: World, countryUid: string) =>
  [...world.articles.values()].filter(article => article.countryUid === countryUid);
export const articlesOfCity = (world: World, cityUid: string) =>
  [...world.articles.values()].filter(article => article.cityUid === cityUid);

/**
 * Gives undefined for an unknown destination, so callers have to handle that. articleCount covers
 * all its articles while articleList holds only the top ones, so the two can differ: 12 articles
 * with 3 marked top give 12 and a list of 3.
 */
export function destinationOf(world: World, countryUid: string) {
  const destination = world.destinations.get(countryUid);
  if (!destination) return undefined;
  // Read once for both cityCount and hotCityList, which therefore agree.
  const cities = citiesOf(world, countryUid);
  return {
    countryUid,
    cnName: destination.cnName,
    enName: destination.enName,
    coverImage: destination.coverImage,
    articleCount: articlesOfDestination(world, countryUid).length,
    articleList: topArticles(world, countryUid),
    cityCount: cities.length,
    hotCityList: cities.map(({ cityUid, cnName, enName, coverImage }) => ({ cityUid, cnName, enName, coverImage })),
    aiNoticeList: destination.aiNoticeList,
    aiQuestionList: destination.aiQuestionList,
  };
}

export const topArticles = (world: World, countryUid: string) =>
  articlesOfDestination(world, countryUid)
    .filter(article => article.top)
    .map(articleRef);

/** The destinations of a class; 0 holds the popular ones of all classes. */
export const destinationsOfClass = (world: World, countryClass: number) =>
  [...world.destinations.values()]
    .filter(destination => (countryClass === 0 ? destination.hot : destination.countryClass === countryClass))
    .map(({ countryUid, cnName, coverImage, placeState, countryClass, weight }) => ({
      countryUid,
      cnName,
      coverImage,
      placeState,
      countryClass,
      weight,
    }));

/**
 * Only placeState 2 counts as open. The editor's pickers and its city search start from this list,
 * so a destination in another state does not appear there.
 */
export const openDestinations = (world: World): Destination[] =>
  [...world.destinations.values()].filter(destination => destination.placeState === 2);

export const destinationExplains = (world: World, countryUid: string) =>
  [...world.explains.values()].filter(explain => explain.countryUid === countryUid).map(explainRef);

export const cityExplains = (world: World, cityUid: string) =>
  [...world.explains.values()].filter(explain => explain.cityUid === cityUid).map(explainRef);

/** The guide: the destination's own section first, then one for each city that has tips or articles. */
export function guideOf(world: World, countryUid: string) {
  const destination = world.destinations.get(countryUid);
  // An unknown destination gets an empty guide of the usual shape, where destinationOf and
  // cityDetail give undefined.
  if (!destination) return { strategyInfo: [] };
  // Destinations and cities share the fields read here, but their ids have different names, so the
  // id is passed in separately.
  const section = (uid: string, about: Destination | City, articles: Article[]) => ({
    uid,
    cnName: about.cnName,
    enName: about.enName,
    coverImage: about.coverImage,
    sketch: about.sketch,
    tipList: about.tipList,
    articleList: articles.map(articleRef),
  });
  // Articles tied to a city appear in that city's section; without this filter they would be
  // listed twice.
  const general = articlesOfDestination(world, countryUid).filter(article => !article.cityUid);
  return {
    strategyInfo: [
      section(countryUid, destination, general),
      ...citiesOf(world, countryUid).map(city => section(city.cityUid, city, articlesOfCity(world, city.cityUid))),
    ],
  };
}

export function cityDetail(world: World, cityUid: string) {
  const city = world.cities.get(cityUid);
  if (!city) return undefined;
  // Counts the city's places of one type: 1 scenic spots, 2 hotels, 3 restaurants, 5 the rest
  // shown as placeCount. A place with any other type is in none of the four counts.
  const countOf = (type: number) => poisOf(world, cityUid, type).length;
  // Kept in a variable so that the count and the list come from the same scan.
  const articles = articlesOfCity(world, cityUid);
  return {
    cityUid,
    countryUid: city.countryUid,
    cnName: city.cnName,
    enName: city.enName,
    sketch: city.sketch,
    intro: city.intro,
    imageList: city.imageList,
    articleCount: articles.length,
    articleList: articles.map(articleRef),
    scenicCount: countOf(1),
    hotelCount: countOf(2),
    restaurantCount: countOf(3),
    placeCount: countOf(5),
    explainCount: cityExplains(world, cityUid).length,
    bookCount: templatesThrough(world, cityUid).length,
  };
}

/** The designers' trips, of one destination or of all. */
export const templatesOf = (world: World, countryUid?: string): Trip[] =>
  [...world.trips.values()].filter(trip => trip.type === 1 && (!countryUid || trip.destUid === countryUid));

/** The templates that stop in a city. */
export const templatesThrough = (world: World, cityUid: string) =>
  templatesOf(world).filter(trip => trip.dayList.some(day => day.dayPoiList.some(stop => stop.cityUid === cityUid)));

/** Cities and then places with the keyword in their name. Without a keyword, all cities. */
export function searchDestination(world: World, countryUid: string, keyword: string) {
  // Either name will do, the Chinese or the English one.
  const cities = citiesOf(world, countryUid).filter(city => matches(keyword, city.cnName, city.enName));
  // Trimming makes a keyword of nothing but spaces count as none, so the places are skipped
  // altogether. Places are matched across the whole destination, whether or not their city
  // matched.
  const pois = keyword.trim()
    ? [...world.pois.values()].filter(poi => poi.countryUid === countryUid && matches(keyword, poi.cnName, poi.enName))
    : [];
  // Both kinds of row have the same fields, so the app can show them in one list and tell them
  // apart by destType. A city row has an empty poiUid, a place row has its city's id and counts of
  // 0. A place has no cover of its own, so its first picture stands in, undefined when it has
  // none.
  return [
    ...cities.map(city => ({
      destType: 'city',
      cityUid: city.cityUid,
      poiUid: '',
      cnName: city.cnName,
      enName: city.enName,
      coverImage: city.coverImage,
      scenicCount: poisOf(world, city.cityUid, 1).length,
      articleCount: articlesOfCity(world, city.cityUid).length,
      sketch: city.sketch,
      lat: city.lat,
      lng: city.lng,
    })),
    ...pois.map(poi => ({
      destType: 'poi',
      cityUid: poi.cityUid,
      poiUid: poi.poiUid,
      cnName: poi.cnName,
      enName: poi.enName,
      coverImage: poi.imageList[0],
      scenicCount: 0,
      articleCount: 0,
      sketch: poi.sketch,
      lat: poi.lat,
      lng: poi.lng,
    })),
  ];
}
