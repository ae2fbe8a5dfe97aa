/*
 * Answers questions about places: the full page of one, rows for lists, and recommendations.
 * Records refer to each other by id, and the city and destination of a place are looked up to add
 * their names. Lists are ordered by distance or by popularity, and short entries and full rows
 * share the same splitting of labels.
 */
import { articleRef, explainRef, poisOf } from './destination_answers';
import { distanceOf } from './geometry';
import { found } from './lookup';
import type { Poi, World } from './types';

/**
 * Splitting an empty text gives one empty label, which the filter removes.
 */
const labelsOf = (poi: Poi) => poi.label.split(',').filter(label => label !== '');
/**
 * Below one kilometre the distance is shown in whole metres: 0.85 gives 850米, while 12.34 gives
 * 12.3公里.
 */
const distanceText = (km: number) => (km < 1 ? `${Math.round(km * 1000)}米` : `${km.toFixed(1)}公里`);

/** The articles and explanations about a place. */
export const bindInfoOf = (world: World, poiUid: string) => ({
  articleList: [...world.articles.values()].filter(article => article.poiUids.includes(poiUid)).map(articleRef),
  explainList: [...world.explains.values()].filter(explain => explain.poiUid === poiUid).map(explainRef),
});

export function poiDetail(world: World, poiUid: string) {
  const poi = world.pois.get(poiUid);
  if (!poi) return undefined;
  // bookingImageList goes out reshaped as bookingInfo and hotValue is held back; the other fields
  // are passed on as they are.
  const { bookingImageList, hotValue, ...fields } = poi;
  // An unknown place is answered with undefined, but a place whose city or destination is missing
  // throws, because found treats that as broken data.
  const city = found(world.cities, poi.cityUid);
  const destination = found(world.destinations, poi.countryUid);
  // The place itself is left out by identity. Filtering also makes a new array, so sorting does
  // not disturb the list from poisOf. Both lists below inherit this order, which is why the first
  // four recommendations are the nearest.
  const neighbours = poisOf(world, poi.cityUid)
    .filter(each => each !== poi)
    .sort((a, b) => distanceOf(poi, a) - distanceOf(poi, b));
  return {
    ...fields,
    ...bindInfoOf(world, poiUid),
    labelList: labelsOf(poi),
    cityCnName: city.cnName,
    cityEnName: city.enName,
    countryCnName: destination.cnName,
    countryEnName: destination.enName,
    poiList: neighbours.filter(each => each.type === poi.type).map(each => briefOf(each, poi)),
    poiRecommendList: neighbours
      .filter(each => each.type !== poi.type && each.type !== 5)
      .slice(0, 4)
      .map(each => briefOf(each, poi)),
    bookingInfo: bookingImageList.length ? { imageList: bookingImageList } : undefined,
    goodsInfo: { inChina: destination.inChina },
  };
}

const briefOf = (poi: Poi, from: Poi) => ({
  poiUid: poi.poiUid,
  cnName: poi.cnName,
  coverImage: poi.imageList[0],
  distance: distanceText(distanceOf(from, poi)),
  label: poi.label,
  labelList: labelsOf(poi),
  intro: poi.sketch,
});

/** A row for the city's lists and for the trip editor's, which ask the same call. */
export function poiRow(world: World, poi: Poi) {
  const city = found(world.cities, poi.cityUid);
  return {
    poiUid: poi.poiUid,
    cnName: poi.cnName,
    enName: poi.enName,
    coverImage: poi.imageList[0],
    type: poi.type,
    labelList: labelsOf(poi),
    grade: poi.grade,
    hotelStar: poi.hotelStar,
    sketch: poi.sketch,
    hotValue: poi.hotValue,
    lat: poi.lat,
    lng: poi.lng,
    address: poi.address,
    cityUid: poi.cityUid,
    cityName: city.cnName,
    cityEnName: city.enName,
    countryUid: poi.countryUid,
    countryName: found(world.destinations, poi.countryUid).cnName,
    playTime: poi.playTime,
    useTime: poi.useTime,
    isCity: false,
    placeCount: 0,
  };
}

export const cityPois = (world: World, cityUid: string, type: number) =>
  poisOf(world, cityUid, type).map(poi => poiRow(world, poi));

/** The nearest places around a city, or the best-known places of a destination. Type 0 means all types. */
export function recommendedPois(world: World, countryUid: string, cityUid: string, type: number) {
  const city = world.cities.get(cityUid);
  // A known city decides the destination, whatever countryUid was sent; that one counts only when
  // the city is not found. The city's own places are excluded, so the result points beyond it.
  const places = [...world.pois.values()].filter(
    poi =>
      poi.countryUid === (city?.countryUid ?? countryUid) && poi.cityUid !== cityUid && (!type || poi.type === type),
  );
  // Around a city, up to five places within 150 km are given, and possibly none. Without a city,
  // the 30 with the highest hotValue are taken.
  const recommended = city
    ? places
        .filter(poi => distanceOf(city, poi) < 150)
        .sort((a, b) => distanceOf(city, a) - distanceOf(city, b))
        .slice(0, 5)
    : places.sort((a, b) => b.hotValue - a.hotValue).slice(0, 30);
  return recommended.map(poi => poiRow(world, poi));
}
