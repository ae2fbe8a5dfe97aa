import { citiesOf, openDestinations, poisOf } from './destination_answers';
import { matches } from './lookup';
import type { City, Destination, World } from './types';

export const editorCity = (world: World, city: City) => ({
  cityUid: city.cityUid,
  cityName: city.cnName,
  cityEnName: city.enName,
  coverImage: city.coverImage,
  sketch: city.sketch,
  placeCount: poisOf(world, city.cityUid).length,
  lat: city.lat,
  lng: city.lng,
});

const editorDestination = (world: World, destination: Destination, cities: City[]) => ({
  countryUid: destination.countryUid,
  cnName: destination.cnName,
  enName: destination.enName,
  coverImage: destination.coverImage,
  china: destination.inChina,
  lat: destination.lat,
  lng: destination.lng,
  cityInfo: cities.map(city => editorCity(world, city)),
});

/** Where a trip can be planned; `type` is "cn", "overseas" or neither for all. */
export const editorDestinations = (world: World, type = '') =>
  openDestinations(world)
    .filter(({ inChina }) => type === '' || inChina === (type === 'cn'))
    .map(destination => editorDestination(world, destination, []));

export const editorCities = (world: World, countryUid: string) =>
  citiesOf(world, countryUid).map(city => editorCity(world, city));

/** The destinations with the cities that fit the keyword; a destination's own name finds all its cities. */
export const searchEditorCities = (world: World, keyword: string, type: string) =>
  openDestinations(world)
    .filter(({ inChina }) => inChina === (type === 'cn'))
    .map(destination => {
      const all = citiesOf(world, destination.countryUid);
      const named = matches(keyword, destination.cnName, destination.enName);
      return editorDestination(
        world,
        destination,
        named ? all : all.filter(city => matches(keyword, city.cnName, city.enName)),
      );
    })
    .filter(({ cityInfo }) => cityInfo.length > 0);

/** The place that an address or name means, if the sample knows it. */
export function geometryOf(world: World, keyWord: string, cityUid = '') {
  const places = [...world.pois.values()].filter(poi => cityUid === '' || poi.cityUid === cityUid);
  const poi = places.find(each => matches(keyWord, each.cnName, each.enName, each.address));
  if (poi) return { cnName: poi.cnName, address: poi.address, lat: poi.lat, lng: poi.lng };
  const city = [...world.cities.values()].find(each => matches(keyWord, each.cnName, each.enName));
  return city ? { cnName: city.cnName, address: city.cnName, lat: city.lat, lng: city.lng } : {};
}
