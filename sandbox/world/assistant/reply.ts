import { articlesOfCity, citiesOf, poisOf, templatesOf, templatesThrough, topArticles } from '../destination_answers';
import type { City, Destination, Poi, Trip, World } from '../types';
import { type ReplySource, replies } from './replies';

export interface Reply {
  replyText: string;
  cardInfo: { uid: string; type: 'trip' | 'poi' | 'city' | 'article'; name: string; image: string }[];
}

const prepared = new Map(Object.entries(replies));

/** The assistant's answer about a destination. Offered questions have a written answer; for others it searches. */
export function replyTo(world: World, destination: Destination, question: string): Reply {
  const { text, cards } = prepared.get(question) ?? foundReply(world, destination, question);
  return { replyText: text.trim(), cardInfo: cards.map(name => cardNamed(world, name)) };
}

function cardNamed({ trips, cities, pois, articles }: World, wanted: string): Reply['cardInfo'][number] {
  for (const { tripUid, type, name, coverImage } of trips.values())
    if (type === 1 && name === wanted) return { uid: tripUid, type: 'trip', name, image: coverImage };
  for (const { cityUid, cnName, coverImage } of cities.values())
    if (cnName === wanted) return { uid: cityUid, type: 'city', name: cnName, image: coverImage };
  for (const { poiUid, cnName, imageList } of pois.values())
    if (cnName === wanted) return { uid: poiUid, type: 'poi', name: cnName, image: imageList[0] ?? '' };
  for (const { articleUid, name, coverImage } of articles.values())
    if (name === wanted) return { uid: articleUid, type: 'article', name, image: coverImage };
  throw new Error(`the assistant recommends ${wanted}, which nobody knows`);
}

const isAbout = (question: string, words: RegExp) => words.test(question);
const names = (records: { cnName: string }[]) => records.map(({ cnName }) => cnName);
const points = (lines: string[]) => lines.map(line => `- ${line}`).join('\n');
const told = (places: Poi[]) => points(places.map(({ cnName, sketch }) => `**${cnName}**：${sketch}`));

function foundReply(world: World, destination: Destination, question: string): ReplySource {
  const { countryUid, cnName } = destination;
  const cities = citiesOf(world, countryUid);
  const place = cities.flatMap(({ cityUid }) => poisOf(world, cityUid)).find(poi => question.includes(poi.cnName));
  if (place) return aboutPlace(world, place);
  const city = cities.find(({ cnName }) => question.includes(cnName));
  if (city) return aboutCity(world, city, question);

  const greeting = isAbout(question, /谢/) ? '不客气！' : isAbout(question, /^[你您]好/) && '您好！';
  if (greeting) return { text: `${greeting}关于**${cnName}**的路线、吃住和天气，随时问我。`, cards: [] };
  if (isAbout(question, /住|酒店|民宿|露营/)) return perCity(world, cities, 2, `在${cnName}，按路线可以住这几处：`);
  if (isAbout(question, /吃|餐|美食|菜/)) return perCity(world, cities, 3, `在${cnName}，这几家值得专门停一次车：`);
  if (isAbout(question, /天|路线|行程|路书|推荐|安排|怎么玩/))
    return aboutTrips(templatesOf(world, countryUid), cnName);
  return {
    text: `关于${cnName}，出发前最值得知道的是：\n\n${points(destination.tipList)}\n\n告诉我**几月去、玩几天、几个人**，我可以说得更具体。`,
    cards: topArticles(world, countryUid).map(({ name }) => name),
  };
}

function aboutPlace(world: World, place: Poi): ReplySource {
  const facts = [
    place.openTime && `开放时间：${place.openTime}`,
    place.costInfo && `费用：${place.costInfo}`,
    place.playTime && `建议停留：${place.playTime}`,
    place.poiParkList[0]?.remark && `停车：${place.poiParkList[0].remark}`,
    ...place.tipList,
  ].filter(fact => fact !== undefined && fact !== '');
  const articles = [...world.articles.values()].filter(({ poiUids }) => poiUids.includes(place.poiUid));
  return {
    text: `**${place.cnName}**，${place.sketch}。\n\n${place.intro}\n\n${points(facts as string[])}`,
    cards: [place.cnName, ...articles.slice(0, 2).map(({ name }) => name)],
  };
}

function aboutCity(world: World, city: City, question: string): ReplySource {
  const { cityUid, cnName } = city;
  const stays = poisOf(world, cityUid, 2);
  const meals = poisOf(world, cityUid, 3);
  if (isAbout(question, /住|酒店|民宿/) && stays.length)
    return { text: `在${cnName}，我推荐住这里：\n\n${told(stays)}\n\n旺季请提前一两个月订。`, cards: names(stays) };
  if (isAbout(question, /吃|餐|美食/) && meals.length)
    return { text: `到了${cnName}，别错过：\n\n${told(meals)}`, cards: names(meals) };
  const sights = poisOf(world, cityUid, 1).slice(0, 4);
  return {
    text: `${city.intro}\n\n### 值得去\n${told(sights)}\n\n### 留意\n${points(city.tipList)}`,
    cards: [
      cnName,
      ...names(sights.slice(0, 2)),
      ...articlesOfCity(world, cityUid)
        .slice(0, 1)
        .map(({ name }) => name),
      ...templatesThrough(world, cityUid)
        .slice(0, 1)
        .map(({ name }) => name),
    ],
  };
}

function perCity(world: World, cities: City[], type: number, beginning: string): ReplySource {
  const places = cities.flatMap(({ cityUid }) => poisOf(world, cityUid, type).slice(0, 1)).slice(0, 5);
  return { text: `${beginning}\n\n${told(places)}\n\n告诉我您会到哪座城市，我可以说得更细。`, cards: names(places) };
}

function aboutTrips(trips: Trip[], destName: string): ReplySource {
  const shown = trips.slice(0, 4);
  const lines = shown.map(
    ({ name, dayList, recommendInfo }) => `**${name}**，${dayList.length}天。${recommendInfo?.content ?? ''}`,
  );
  return { text: `${destName}可以这样走：\n\n${points(lines)}`, cards: shown.map(({ name }) => name) };
}
