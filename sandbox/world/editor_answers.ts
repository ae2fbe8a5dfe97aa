import { carelessPlaces } from './community/careless_places';
import { citiesOf, openDestinations, poisOf } from './destination_answers';
import { matches } from './lookup';
import { poiRow } from './poi_answers';
import type { City, Destination, Poi, World } from './types';

const destinationItem = ({ countryUid, cnName, enName, coverImage, inChina, lat, lng }: Destination) => ({
  ...{ countryUid, cnName, enName, coverImage, lat, lng },
  china: inChina,
});
const cityItem = (world: World) => (city: City) => ({
  cityUid: city.cityUid,
  cityName: city.cnName,
  cityEnName: city.enName,
  coverImage: city.coverImage,
  sketch: city.sketch,
  placeCount: poisOf(world, city.cityUid).length,
  lat: city.lat,
  lng: city.lng,
});

const isIn = (region: string) => (destination: Destination) => destination.inChina === (region === 'cn');
export const citiesToPick = (world: World, countryUid: string) => citiesOf(world, countryUid).map(cityItem(world));

/** The destinations of a region, "cn" or "overseas". Their cities are asked for one by one. */
export const destinationsToPick = (world: World, region: string) =>
  openDestinations(world).filter(isIn(region)).map(destinationItem);
export const destinationsWithCities = (world: World) =>
  openDestinations(world).map(destination => ({
    ...destinationItem(destination),
    cityInfo: citiesToPick(world, destination.countryUid),
  }));

/** Destinations with that name and all their cities. Other destinations only have their cities with that name. */
export const searchCities = (world: World, keyword: string, region: string) =>
  openDestinations(world)
    .filter(isIn(region))
    .flatMap(destination => {
      const isMeant = matches(keyword, destination.cnName, destination.enName);
      const cities = citiesOf(world, destination.countryUid).filter(
        city => isMeant || matches(keyword, city.cnName, city.enName),
      );
      const found = { ...destinationItem(destination), cityInfo: cities.map(cityItem(world)) };
      return cities.length ? [found] : [];
    });

interface PlaceQuery {
  countryUid: string;
  cityUid: string;
  keyword: string;
  /** 0 means all. */
  type: number;
}

/** The cities of a destination. If the app asks for a city, a keyword or a type, the places that fit. */
export function placesToPick(world: World, { countryUid, cityUid, keyword, type }: PlaceQuery) {
  const destination = world.destinations.get(countryUid);
  if (destination && !cityUid && !keyword.trim() && !type)
    return citiesOf(world, countryUid).map(city => ({
      ...cityItem(world)(city),
      isCity: true,
      countryUid,
      countryName: destination.cnName,
    }));
  const isMeant = (place: Partial<Pick<Poi, 'cnName' | 'enName' | 'label' | 'address' | 'type'>>) =>
    matches(keyword, place.cnName, place.enName, place.label, place.address) && (!type || place.type === type);
  const known = [...world.pois.values()]
    .filter(poi => poi.countryUid === countryUid && (!cityUid || poi.cityUid === cityUid) && isMeant(poi))
    .map(poi => poiRow(world, poi));
  const isCareless = world.cities.get(cityUid)?.cnName === '昆明';
  return isCareless ? [...known, ...carelessPlaces.filter(isMeant)] : known;
}

/** Where an address lies, or a place of that name; nothing when nobody knows. */
export function findAddress(world: World, address: string, cityUid: string) {
  const found = [...world.pois.values()].find(
    poi => (!cityUid || poi.cityUid === cityUid) && matches(address, poi.address, poi.cnName, poi.enName),
  );
  return found ? { cnName: found.cnName, address: found.address, lat: found.lat, lng: found.lng } : {};
}
