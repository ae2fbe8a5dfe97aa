import { picture } from '../media/addresses';
import { uid } from './ids';
import { otherDestinations } from './other_destinations';
import type { CitySource, DestinationSource } from './sources';
import type { City, Destination } from './types';

export function makeDestination(source: DestinationSource, index: number): Destination {
  return {
    countryUid: uid('destination', source.cnName),
    cnName: source.cnName,
    enName: source.enName,
    coverImage: picture(source.cover, source.cnName),
    lng: source.at[0],
    lat: source.at[1],
    inChina: source.countryClass === 1,
    countryClass: source.countryClass,
    hot: source.hot === true,
    placeState: 2,
    weight: 100 - index,
    sketch: source.sketch,
    tipList: source.tips,
    aiNoticeList: [
      `你好，我是${source.cnName}旅行助手，路线、吃住、天气都可以问我`,
      '说说你的天数、人数和喜好，我来帮你搭一份行程',
    ],
    aiQuestionList: source.questions,
    hotKeywords: source.keywords,
    clientCount: source.clientCount,
  };
}

export function makeOtherDestinations(): Destination[] {
  return otherDestinations.map(([countryClass, cnName, enName, at, cover], index) => ({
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
    clientCount: 0,
  }));
}

export function makeCity(source: CitySource, destination: DestinationSource): City {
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
