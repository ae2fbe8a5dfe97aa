import { distanceOf, type Place, placeOf } from './geometry';
import { legBetween } from './roads';
import type { World } from './types';

/** The kinds of nearby places that have a page in the guide: 1 sights, 3 food, 2 hotels. */
const withPage = [1, 2, 3];

/** Spots without a page of their own: 6 shopping, 100 petrol, 101 charging, 102 toilets, 104 parking. */
const facilities = new Map<number, string[]>([
  [6, ['便民超市', '生活百货', '特产店', '药店', '户外用品店']],
  [100, ['城东加油站', '环城路加油站', '服务区加油站', '河桥加油站']],
  [101, ['市民广场充电站', '游客中心充电站', '服务区快充站']],
  [102, ['游客中心卫生间', '公园卫生间', '停车场卫生间', '观景台卫生间']],
  [104, ['游客中心停车场', '路边停车带', '公共停车楼', '观景台停车场']],
]);

interface Spot extends Place {
  poiUid: string;
  cnName: string;
  enName?: string;
  coverImage?: string;
  useTime?: number;
}

/** Puts the facilities along the way, or around the place, always at the same spots. */
function facilitiesAlong(type: number, way: Place[]): Spot[] {
  const names = facilities.get(type) ?? [];
  return names.map((cnName, index) => {
    const at = way[Math.floor(((index + 0.5) * way.length) / names.length)] as Place;
    const turn = index * 2.4 + type;
    const reach = 0.004 + index * 0.003;
    return {
      poiUid: '',
      cnName,
      lat: Number((at.lat + Math.sin(turn) * reach).toFixed(5)),
      lng: Number((at.lng + Math.cos(turn) * reach).toFixed(5)),
    };
  });
}

/** Places of the guide near the way. If there are none near a single place, the next three. */
function placesAlong(world: World, type: number, way: Place[]): Spot[] {
  const isLeg = way.length > 1;

  return [...world.pois.values()]
    .filter(poi => poi.type === type)
    .map(poi => ({ poi, km: Math.min(...way.map(point => distanceOf(point, poi))) }))
    .sort((a, b) => a.km - b.km)
    .filter(({ km }, index) => (isLeg ? km < 12 : km < 40 || (index < 3 && km < 150)))
    .map(({ poi: { poiUid, cnName, enName, imageList, useTime, lat, lng } }) => {
      return { poiUid, cnName, enName, coverImage: imageList[0], useTime, lat, lng };
    });
}

/** What lies near a place, or near the way from it to another; the nearest to the start first. */
export function nearbyPois(world: World, type: number, start: Place, end?: Place, travelMode?: number) {
  const way = end ? legBetween(start, end, travelMode).path.map(placeOf) : [start];
  const spots = withPage.includes(type) ? placesAlong(world, type, way) : facilitiesAlong(type, way);
  return spots
    .map(spot => ({ ...spot, distanceSource: Number(distanceOf(start, spot).toFixed(2)) }))
    .filter(spot => spot.distanceSource > 0) // not the place itself
    .sort((a, b) => a.distanceSource - b.distanceSource);
}
