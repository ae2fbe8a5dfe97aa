/*
 * Builds trip templates from their written form. The stops of each day are parsed from one line of
 * text, resolved to known places or to ones described in the text itself, and joined by legs,
 * whose distances and durations are then summed up for the day. Days must be built in order, since
 * one may start at the stay that ended the day before. Templates carry no dates; `datedFrom` adds
 * them to a list of days separately.
 */
import { type PictureKind, picture } from '../media/addresses';
import { dateAfter, weekdayOf } from './dates';
import { uid } from './ids';
import { legBetween } from './roads';
import type { DaySource, TripSource } from './sources';
import type { City, Destination, Poi, Trip, TripDay, TripStop } from './types';
import { designer } from './users';

/** What trips refer to by name. */
export interface Places {
  /**
   * Keyed by the name used in the text of a day.
   */
  pois: ReadonlyMap<string, Poi>;
  /**
   * Keyed by `cityUid`, unlike the places.
   */
  cities: ReadonlyMap<string, City>;
}

/**
 * The keys are the words before '> ' in the text of a day; nothing there means by car.
 */
const travelModes: Record<string, number> = {
  '': 1,
  公交: 2,
  步行: 3,
  骑行: 4,
  飞机: 5,
  轮渡: 6,
  火车: 7,
  缆车: 8,
};

/** Minutes at a place for which nobody has said how long one stays. */
const usualTime: Record<number, number> = { 1: 60, 2: 0, 3: 60, 4: 120, 5: 20 };

function stopAt(poi: Poi, { cities }: Places): TripStop {
  const city = cities.get(poi.cityUid);
  return {
    poiUid: poi.poiUid,
    cnName: poi.cnName,
    enName: poi.enName,
    coverImage: poi.imageList[0],
    sketch: poi.sketch,
    address: poi.address,
    type: poi.type,
    countryUid: poi.countryUid,
    cityUid: poi.cityUid,
    cityName: city?.cnName,
    cityEnName: city?.enName,
    lat: poi.lat,
    lng: poi.lng,
    hotelStar: poi.hotelStar === undefined ? undefined : Number(poi.hotelStar),
    useTime: poi.useTime ?? usualTime[poi.type],
    tipList: poi.tipList,
  };
}

/** The type and picture of a place that a traveller has added, by its name. The last line fits all names. */
const customKinds: [name: RegExp, type: number, picture: PictureKind][] = [
  [/酒店|宾馆|客栈|小屋/, 2, 'hotel'],
  [/餐|派|面包|小吃/, 3, 'dish'],
  [/峡谷|魔鬼城/, 1, 'canyon'],
  [/池|湖|海$/, 1, 'lake'],
  [/山口|垭口|古道|观景台/, 1, 'mountain'],
  [/寺|祠|转经/, 1, 'temple'],
  [/古镇|古城|藏房|街/, 1, 'oldtown'],
  [/夜市|市场/, 5, 'market'],
  [/桥|湾/, 1, 'river'],
  [/牛场/, 1, 'grassland'],
  [/加油/, 5, 'road'],
  [/机场|站/, 5, 'train'],
  [/./, 5, 'road'],
];

/** A place of the traveller's own, written "name@lng,lat" or "name@". */
function customStop(text: string): TripStop | undefined {
  const [, cnName, lng, lat] = /^(.+)@(?:(-?[\d.]+),(-?[\d.]+))?$/.exec(text) ?? [];
  // The first matching row wins: 湖边酒店 also contains 湖, but becomes a stay because the row with 酒店
  // comes earlier.
  const [, type, kind] = customKinds.find(([name]) => name.test(cnName ?? '')) ?? [];
  if (!cnName || !type || !kind) return undefined;
  // For "name@" this is undefined and spreads to nothing, so the stop has neither picture nor
  // position and gets no legs.
  const whereabouts = lng && { coverImage: picture(kind, cnName), lng: Number(lng), lat: Number(lat) };
  return { cnName, type, ...whereabouts, useTime: usualTime[type], tipList: [] };
}

function stopNamed(name: string, places: Places): TripStop {
  const poi = places.pois.get(name);
  const stop = poi ? stopAt(poi, places) : customStop(name);
  if (!stop) throw new Error(`the sample world has no place called ${name}`);
  return stop;
}

/** The stops of a day with the legs between them. */
export function stopsOf(text: string, places: Places, lastNight?: TripStop): TripStop[] {
  // The captured word stays in the result: 'A 步行> B > C' gives A, 步行, B, '', C, with names at even
  // and modes at odd indexes. Empty text must skip the split, which would give one empty name.
  const parts = text ? text.split(/ (\S*)> /) : [];
  const stops = parts.filter((_, index) => index % 2 === 0).map(name => stopNamed(name, places));
  const modes = parts.filter((_, index) => index % 2 === 1).map(name => travelModes[name] ?? 1);
  if (lastNight && stops[0]?.cnName !== lastNight.cnName) {
    // A copy, since the original still belongs to the day before. The mode added with it keeps
    // each mode at the index of the stop where its leg starts.
    stops.unshift({ ...lastNight });
    modes.unshift(1);
  }
  return stops.map((stop, index) => {
    // After the last stop there is no next one, so it gets no leg.
    const [from, to] = [placeOfStop(stop), placeOfStop(stops[index + 1])];
    const travelMode = modes[index] ?? 1;
    return from && to ? { ...stop, travelMode, travelInfoEdited: false, ...legBetween(from, to, travelMode) } : stop;
  });
}

const placeOfStop = ({ lat, lng }: Partial<TripStop> = {}) =>
  lat === undefined || lng === undefined ? undefined : { lat, lng };

/** The title the app gives a day by itself: the cities of its stops. */
const cityTitle = (names: (string | undefined)[]) => [...new Set(names.filter(name => name))].join('-');

function dayOf(source: DaySource, dayPoiList: TripStop[]): TripDay {
  // Only legs by car, on foot or by bicycle count towards the day. Kilometres are rounded to one
  // decimal: 12.34 + 5.55 becomes 17.9.
  const onGround = dayPoiList.filter(stop => [1, 3, 4].includes(stop.travelMode ?? 0));
  return {
    dayDistance: Math.round(onGround.reduce((sum, stop) => sum + (stop.distance ?? 0), 0) * 10) / 10,
    dayDuration: onGround.reduce((sum, stop) => sum + (stop.duration ?? 0), 0),
    startTime: source.startTime ?? '09:00',
    cnName: source.cnName ?? cityTitle(dayPoiList.map(stop => stop.cityName)),
    enName: source.enName ?? cityTitle(dayPoiList.map(stop => stop.cityEnName)),
    dayTips: source.tips,
    clientImageList: [],
    dayPoiList,
  };
}

export function daysOf(sources: DaySource[], places: Places): TripDay[] {
  const days: TripDay[] = [];
  for (const source of sources) {
    // Only a stay (type 2) is carried over. A day without stops then consists of that stay alone
    // and passes it on to the next day.
    const lastNight = days.at(-1)?.dayPoiList.at(-1);
    days.push(dayOf(source, stopsOf(source.stops, places, lastNight?.type === 2 ? lastNight : undefined)));
  }
  return days;
}

/** The days with their dates, the first at `startDate`. */
export const datedFrom = (startDate: string, days: TripDay[]): TripDay[] =>
  days.map((day, index) => {
    // The offset makes this midnight in China, whatever the time zone of the machine.
    const dayDate = dateAfter(new Date(`${startDate}T00:00:00+08:00`), index);
    return { ...day, dayDate, dayWeek: weekdayOf(dayDate) };
  });

/**
 * The view count is made up from the source: 100 people and 30 likes give 730.
 */
export function makeTemplate(source: TripSource, destination: Destination, places: Places): Trip {
  const coverImage = picture(source.cover, source.name);
  return {
    tripUid: uid('trip', source.name),
    name: source.name,
    type: 1,
    clientId: designer,
    author: '路书设计师小满',
    destUid: destination.countryUid,
    place: destination.cnName,
    inChina: destination.inChina,
    topImage: coverImage,
    coverImage,
    labelCity: [source.labelCity],
    labelArea: source.labelArea,
    labelPlay: source.labelPlay,
    earlierLikes: source.likes,
    pv: source.peopleCount * 7 + source.likes,
    recommendInfo: {
      peopleCount: source.peopleCount,
      avatar: picture('avatar', source.name),
      content: source.note,
    },
    collaborators: [],
    dayList: daysOf(source.days, places),
    planPoiList: [],
    settlementCurrency: 'CNY',
    hot: source.hot === true,
  };
}
