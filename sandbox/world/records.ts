/*
 * Turns the written sources of destinations, cities, places and spoken explanations into the
 * records of the world. Ids are computed from kind and name, so records can refer to each other
 * without a lookup, as long as names are spelled alike. A city is made before its places, because
 * they take its ids over, and explanations come last, from the city and its finished places. The
 * position of a source in its list matters too: it sets weights, popularity and the number of car
 * parks.
 */
import { picture, sound } from '../media/addresses';
import { Random } from '../random';
import { uid } from './ids';
import { otherDestinations } from './other_destinations';
import { withGatheredFacts } from './place_facts';
import type { CitySource, DestinationSource, PlaceSource } from './sources';
import type { City, Destination, Explain, Poi } from './types';

export function makeDestination(source: DestinationSource, index: number): Destination {
  // Points are written longitude first, so at[0] is lng. The weight falls with the position in the
  // list: 100 for the first destination, 99 for the second.
  return {
    countryUid: uid('destination', source.cnName),
    cnName: source.cnName,
    enName: source.enName,
    coverImage: source.cover,
    lng: source.at[0],
    lat: source.at[1],
    inChina: source.countryClass === 1,
    countryClass: source.countryClass,
    hot: source.hot === true,
    placeState: 2,
    weight: 100 - index,
    sketch: source.sketch,
    tipList: source.tips,
    aiNoticeList: [`${source.cnName}怎么玩？`, '帮你搭行程'],
    aiQuestionList: source.questions,
    hotKeywords: source.keywords,
    clientCount: source.clientCount,
  };
}

export function makeOtherDestinations(): Destination[] {
  // Weights start at 50 here, so the 20 listed destinations run from 50 down to 31, below the
  // first fifty of makeDestination. A missing clientCount becomes 0, which keeps the destination
  // out of the chat groups.
  return otherDestinations.map(([countryClass, cnName, enName, at, cover, clientCount = 0], index) => ({
    countryUid: uid('destination', cnName),
    cnName,
    enName,
    coverImage: picture(cover, cnName),
    lng: at[0],
    lat: at[1],
    inChina: countryClass === 1,
    countryClass,
    hot: false,
    placeState: 1,
    weight: 50 - index,
    sketch: '',
    tipList: [],
    aiNoticeList: [],
    aiQuestionList: [],
    hotKeywords: [],
    clientCount,
  }));
}

export function makeCity(source: CitySource, destination: DestinationSource): City {
  // Pictures are numbered from 1 within the city's name, and the first also serves as the cover. A
  // city without pictures gets an empty cover.
  const imageList = source.pictures.map((kind, index) => picture(kind, `${source.cnName}-${index + 1}`));
  return {
    cityUid: uid('city', source.cnName),
    countryUid: uid('destination', destination.cnName),
    cnName: source.cnName,
    enName: source.enName,
    coverImage: imageList[0] ?? '',
    imageList,
    sketch: source.sketch,
    intro: source.intro,
    tipList: source.tips,
    lng: source.at[0],
    lat: source.at[1],
  };
}

function playTimeOf(minutes: number): string {
  if (minutes < 60) return `约${minutes}分钟`;
  const hours = minutes / 60;
  // Whole hours are shown without a decimal: 120 minutes give 约2小时, 90 give 约1.5小时 and 100 give
  // 约1.7小时.
  return `约${Number.isInteger(hours) ? hours : hours.toFixed(1)}小时`;
}

export function makePoi(source: PlaceSource, city: City, rank: number): Poi {
  const { type, cnName, enName, at, pictures, details } = withGatheredFacts(source);
  const [first] = pictures;
  // The first kind is used once more at the end, under a number of its own: two kinds give three
  // images, named -1, -2 and -3. Without pictures the list stays empty.
  const kinds = first ? [...pictures, first] : pictures;
  // Star, altitude and minutes are compared with undefined, so that a 0 is kept as a value. For
  // hotValue, rank 0 starts from 980 and rank 3 from 626, less a draw of up to 90. The step of 118
  // is larger than the draw, so the draw cannot swap two ranks; from rank 8 on the floor of 60
  // applies.
  return {
    poiUid: uid('poi', cnName),
    cityUid: city.cityUid,
    countryUid: city.countryUid,
    cnName,
    enName,
    type,
    label: details.label,
    grade: details.grade,
    hotelStar: details.star === undefined ? undefined : String(details.star),
    altitude: details.altitude === undefined ? undefined : String(details.altitude),
    sketch: details.sketch,
    intro: details.intro,
    address: details.address,
    lng: at[0],
    lat: at[1],
    phone: details.phone,
    website: details.website,
    playTime: details.minutes === undefined ? undefined : playTimeOf(details.minutes),
    useTime: details.minutes,
    avePrice: details.price ?? 0,
    costInfo: details.cost,
    openTime: details.open,
    actionTimeList: details.sessions ?? [],
    actionTimeRemark: details.sessionRemark,
    hotelInOutTime: details.inOut,
    imageList: kinds.map((kind, index) => picture(kind, `${cnName}-${index + 1}`)),
    tipList: details.tips ?? [],
    // Editors name the best-known places of a city first.
    hotValue: Math.max(60, 980 - rank * 118 - new Random(cnName).int(0, 90)),
    poiParkList: details.parking ? parkingOf(source, details.parking, rank) : [],
    bookingImageList: details.sessions ? [picture('document', cnName)] : [],
  };
}

/** The best-known place of a city has two car parks, the second without a picture. */
function parkingOf({ cnName, at: [lng, lat] }: PlaceSource, remark: string, rank: number): Poi['poiParkList'] {
  // The shift is in degrees of longitude, rounded to three decimals. A place at 144.382,42.99 gets
  // its first car park at 144.384,42.989, slightly to the south-east.
  const beside = (shift: number) => ({ lng: Number((lng + shift).toFixed(3)), lat: Number((lat - 0.001).toFixed(3)) });
  const pictures = [1, 2, 3].map(number => picture('road', `${cnName}停车场${number}`));
  const first = { name: `${cnName}停车场`, remark, ...beside(0.002), imageList: pictures };
  return rank ? [first] : [first, { name: `${cnName}路边停车带`, ...beside(-0.003), imageList: [] }];
}

/** Every city is spoken about, and so are its best-known sights. */
export function makeExplains(city: City, pois: Poi[]): Explain[] {
  // The narrator depends on the city's longitude, also for its sights: strictly between 70 and 130
  // it is 讲解员阿宁, otherwise 讲解员Luna. The id comes from the name alone, so a sight must not be named
  // exactly like its city.
  const explain = (about: { cnName: string; sketch: string }, poiUid?: string): Explain => ({
    uid: uid('explain', about.cnName),
    name: `${about.cnName}｜${about.sketch}`,
    url: sound(about.cnName),
    audioAuthor: city.lng < 130 && city.lng > 70 ? '讲解员阿宁' : '讲解员Luna',
    countryUid: city.countryUid,
    cityUid: city.cityUid,
    poiUid,
  });
  // Takes the first four sights as they come, so the places have to arrive with the best known
  // first. A city with fewer sights simply gets fewer explanations.
  const sights = pois.filter(poi => poi.type === 1).slice(0, 4);
  return [explain(city), ...sights.map(poi => explain(poi, poi.poiUid))];
}
