/*
 * Turns stored roadbooks into answers: a user's list, one book in full, its map, gallery and PDF.
 * A book has two layers, the day list with its stops and the designer's `source`, which are joined
 * by day index and Chinese name of the stop. For the full answer, `visitsOf` first sets the times
 * of a day, then `placeOfDay` merges each visit with its note and the general place, and
 * `roadbookDetail` counts its totals over the days. Where a note has a value, it wins over the
 * data of the stop or place.
 */
import { picture } from '../media/addresses';
import { bookkeepingPreview } from './bookkeeping_answers';
import { dateAfter } from './dates';
import { articleRef, articlesOfCity, explainRef } from './destination_answers';
import { uid } from './ids';
import { found } from './lookup';
import { bindInfoOf } from './poi_answers';
import type { BookDaySource, NoteSource, TicketEnd } from './roadbook/source';
import { tripGallery } from './trip_answers';
import { tripPdf } from './trip_files';
import type { Roadbook, TripDay, TripStop, User, World } from './types';
import { weatherAt } from './weather';

/** The roadbooks prepared for a user, the latest start first. */
export const myRoadbooks = (world: World, viewer: User) =>
  [...world.roadbooks.values()]
    .filter(({ clientId }) => clientId === viewer.clientId)
    .sort((a, b) => b.startDate.localeCompare(a.startDate))
    .map(({ clientId: _, settlementCurrency, dayList, source, ...book }) => book);

const ticketKinds = { plane: '1', train: '2', ship: '3', bus: '4' };

/**
 * Wraps at midnight, so 1500 minutes give 01:00 and not 25:00.
 */
const clock = (minutes: number) =>
  [Math.floor(minutes / 60) % 24, minutes % 60].map(part => String(part).padStart(2, '0')).join(':');
/**
 * Folds the parts from the left: 08:35 becomes 8, then 8 * 60 + 35 = 515.
 */
const minutesOf = (time: string) => time.split(':').reduce((sum, part) => sum * 60 + Number(part), 0);
/**
 * Leaves out a part that is zero, except that a length of 0 still gives "0分钟". So 120 gives "2小时"
 * and 135 gives "2小时15分钟".
 */
const lengthText = (minutes: number) =>
  [minutes >= 60 && `${Math.floor(minutes / 60)}小时`, (minutes % 60 || !minutes) && `${minutes % 60}分钟`]
    .filter(Boolean)
    .join('');

/**
 * The empty object covers both a book that borrows a trip's days and an index past the designer's
 * list, so callers can destructure without a check.
 */
const daySourceOf = ({ source }: Roadbook, index: number): Partial<BookDaySource> =>
  typeof source.days === 'string' ? {} : (source.days[index] ?? {});
/**
 * The key is the stop's exact Chinese name. Two stops of the same name on one day therefore share
 * one note, and renaming a stop in the source without its note detaches the note.
 */
const noteOf = (book: Roadbook, index: number, { cnName = '' }: TripStop): NoteSource =>
  daySourceOf(book, index).notes?.[cnName] ?? {};

/** In minutes. Without this limit, a place with a long stay could fill the whole day. */
const longestStay = 180;

interface Visit {
  stop: TripStop;
  note: NoteSource;
  /** In minutes of the day. */
  from: number;
  to: number;
}

/** When one comes to each stop of a day and leaves it, in steps of five minutes. */
function visitsOf(book: Roadbook, index: number, { startTime = '09:00', dayPoiList }: TripDay): Visit[] {
  // Carried from one stop to the next, so the stops must be handled in their order.
  let now = minutesOf(startTime);
  return dayPoiList.map(stop => {
    const note = noteOf(book, index, stop);
    // The limit applies only to the stay known from trips: 240 minutes become 180, while `minutes`
    // in a note counts as written. With neither, one leaves at the moment of arrival.
    const [from, to] = [now, now + (note.minutes ?? Math.min(stop.useTime ?? 0, longestStay))];
    // `duration` is the way to the next stop. Arriving at 08:00, staying 25 minutes and travelling
    // 62 gives 567, rounded up to 570, so the next visit starts at 09:30.
    now = Math.ceil((to + (stop.duration ?? 0)) / 5) * 5;
    return { stop, note, from, to };
  });
}

/**
 * `place` stays outside `group` because it only serves to match a document to a stop and is not
 * sent. Document days count from 1, hence `day - 1` for the date.
 */
const documentsOf = ({ source, startDate }: Roadbook) =>
  source.documents.map(({ day, name, files, place }) => ({
    place,
    group: { dayIndex: day, startDate: dateOf(startDate, day - 1), name, imageList: files },
  }));
/**
 * The fixed offset makes the start the same instant in whatever time zone the process runs;
 * without it the text would be read as local time.
 */
const dateOf = (startDate: string, day: number) => dateAfter(new Date(`${startDate}T00:00:00+08:00`), day);

function ticketsOf({ startDate }: Roadbook, index: number, { tickets = [] }: NoteSource) {
  // Cuts off the year, so 2030-05-09 becomes 05-09. The day of a ticket end is relative to this
  // day of the book, not to its start.
  const dateText = (day = 0) => dateOf(startDate, index + day).slice(5);
  return tickets.map(({ kind, number, from, to }) => {
    const dayOf = ([, , , day = 0]: TicketEnd) => day;
    // Compares the two ends with each other, not with the day of the book. A flight from day 0 to
    // day 1 gets "+1", but one that leaves and lands on day 1 gets nothing.
    const nights = dayOf(to) - dayOf(from);
    return {
      type: ticketKinds[kind],
      number,
      startTime: from[0],
      startPlace: from[1],
      startCode: from[2],
      startDate: dateText(from[3]),
      endTime: to[0],
      endPlace: to[1],
      endCode: to[2],
      endDate: dateText(to[3]),
      nextDay: nights ? `+${nights}` : undefined,
    };
  });
}

/** The designer's text about a place of a day, together with the general data of the place. */
function placeOfDay(world: World, book: Roadbook, index: number, { stop, note, from, to }: Visit) {
  const poi = world.pois.get(stop.poiUid ?? '');
  const pictures = (note.pictures ?? []).map((kind, i) => picture(kind, `${stop.cnName}/${i}`));
  // Name and day must both match, and `index` counts from 0 while documents count from 1. Only the
  // first match is shown at the place; the book's `bookingInfoList` has them all.
  const document = documentsOf(book).find(
    ({ place, group }) => place === stop.cnName && group.dayIndex === index + 1,
  )?.group;
  const way = note.onTheWay && found(world.explains, uid('explain', note.onTheWay));
  // Tickets force type 8, even over a type in the note. The fallbacks use `??`, so an empty `tips`
  // list in a note still replaces the stop's own tips. The fields after the spread of `bindInfoOf`
  // win over fields of the same name in it. Actions count from the arrival: 10 minutes after 10:30
  // shows as 10:40.
  return {
    poiUid: stop.poiUid,
    cnName: stop.cnName,
    enName: note.enName ?? stop.enName,
    coverImage: pictures[0] ?? stop.coverImage,
    intro: note.intro ?? poi?.intro,
    phone: note.phone ?? poi?.phone,
    hotelStar: note.hotelStar ?? poi?.hotelStar,
    type: note.tickets ? 8 : (note.type ?? stop.type),
    time: from === to ? clock(from) : `${clock(from)}-${clock(to)}`,
    lat: stop.lat,
    lng: stop.lng,
    address: note.address ?? stop.address,
    travelMode: stop.travelMode,
    duration: stop.duration,
    distance: stop.distance,
    trafficExplain: way ? [explainRef(way)] : [],
    cityId: stop.cityUid,
    cityUid: stop.cityUid,
    cityCnName: stop.cityName,
    cityEnName: stop.cityEnName,
    cityArticleList: stop.cityUid ? articlesOfCity(world, stop.cityUid).map(articleRef) : [],
    actionInfoList: (note.actions ?? []).map(([after, action, spendTime]) => ({
      time: clock(from + after),
      action,
      spendTime,
    })),
    bookingInfo: document,
    ...bindInfoOf(world, stop.poiUid ?? '-'),
    tipList: note.tips ?? stop.tipList ?? [],
    ticketInfoList: ticketsOf(book, index, note),
    imageList: pictures,
  };
}

interface CityOfDay extends Partial<ReturnType<typeof weatherAt>> {
  cnName: string;
}

/** The cities of a day in the order of the visit, or those that the designer named. Of a strange one only the name is known. */
function citiesOfDay(world: World, book: Roadbook, index: number, date: string): CityOfDay[] {
  // Stops without a city add nothing to the list.
  const visited = book.dayList[index]?.dayPoiList.flatMap(({ cityName }) => cityName ?? []) ?? [];
  // The Set drops repeated cities but keeps the first position of each: A, B, A becomes A, B.
  return [...new Set(daySourceOf(book, index).cities ?? visited)].map(cnName => {
    const city = world.cities.get(uid('city', cnName));
    if (!city) return { cnName };
    const { cityUid, enName, lat, lng } = city;
    return { cityId: cityUid, cityUid, cnName, enName, lat, lng, ...weatherAt(city, date) };
  });
}

function dayInFull(world: World, book: Roadbook, index: number, day: TripDay) {
  const { cover, tipList } = daySourceOf(book, index);
  const visits = visitsOf(book, index, day);
  const { dayDate = '', dayWeek, dayDuration, dayDistance = 0, dayPoiList, cnName = '' } = day;
  // Only needed for the image when the designer gave no cover, as with days borrowed from a trip.
  // Prefers the first stop of type 1, then any first stop; a day without stops has no image.
  const seen = dayPoiList.find(({ type }) => type === 1) ?? dayPoiList[0];
  // `playTime` adds up the stays alone, whereas `duration` comes from the day itself. A day
  // without stops gets the range 00:00-00:00.
  return {
    dayName: cnName,
    dayDate,
    dayWeek,
    dayImage: cover ? picture(cover, `${book.name}/${index}`) : seen?.coverImage,
    timeRange: `${clock(visits[0]?.from ?? 0)}-${clock(visits.at(-1)?.to ?? 0)}`,
    playTime: lengthText(visits.reduce((sum, { from, to }) => sum + to - from, 0)),
    duration: lengthText(dayDuration),
    distance: `${Math.round(dayDistance)}公里`,
    tipList: tipList ?? (day.dayTips ? [day.dayTips] : []),
    explainList: dayPoiList.flatMap(({ poiUid }) => bindInfoOf(world, poiUid ?? '-').explainList),
    cityWeatherList: citiesOfDay(world, book, index, dayDate),
    dayPoiList: visits.map(visit => placeOfDay(world, book, index, visit)),
  };
}

export function roadbookDetail(world: World, book: Roadbook) {
  const { source, dayList, bookUid } = book;
  const days = dayList.map((day, index) => dayInFull(world, book, index, day));
  const gallery = roadbookGallery(world, book);
  // Later entries overwrite earlier ones, so reversing first keeps the first picture of each
  // place. A1, A2, B1 leaves B1 and A1, which `topImageList` turns round again to A1, B1.
  const covers = new Map(gallery.scenicImage.toReversed().map(({ poiUid, poiImage }) => [poiUid, poiImage]));
  // Rounded only after adding, so it can differ from the sum of the days as shown: two days of
  // 10.4 give 21, though each shows 10.
  const kilometres = Math.round(dayList.reduce((sum, { dayDistance = 0 }) => sum + dayDistance, 0));
  // A Set compares objects by identity, so the same article can stand here twice. `articleCount`
  // therefore counts distinct uids.
  const articles = new Set(
    days.flatMap(({ dayPoiList }) => dayPoiList.flatMap(place => [...place.articleList, ...place.cityArticleList])),
  );
  // Counts distinct names over the whole book, so a hotel used on two days counts once.
  const countOf = (...types: number[]) =>
    new Set(dayList.flatMap(day => day.dayPoiList.filter(({ type }) => types.includes(type)).map(stop => stop.cnName)))
      .size;
  // The top images are the cover and at most eight places. `Math.max` keeps the average from
  // dividing by zero when there are no days.
  return {
    bookUid,
    name: book.name,
    subName: book.subName,
    type: book.type,
    state: source.state ?? 1,
    startDate: book.startDate,
    topImageList: [book.coverImage, ...[...covers.values()].toReversed()].slice(0, 9),
    imageCount: Object.values(gallery).flat().length,
    bookLabel: source.label,
    dayNumber: dayList.length,
    allMileage: kilometres,
    aveMileage: Math.round(kilometres / Math.max(1, dayList.length)),
    articleCount: new Set([...articles].map(article => article.uid)).size,
    scenicCount: countOf(1, 4),
    foodCount: countOf(3),
    hotelCount: countOf(2),
    showPriceDetail: 0,
    bookOffer: {},
    travelLevel: source.travelLevel,
    fitDate: source.fitDate,
    tipList: source.tips,
    noticeList: source.notices.map(name => articleRef(found(world.articles, uid('article', name)))),
    bookingInfoList: documentsOf(book).map(({ group }) => group),
    packingList: source.packing.map(([value, remark]) => ({ value, remark })),
    overviewDayList: days.map(({ dayName, dayDate, dayWeek, duration, distance, cityWeatherList, dayPoiList }) => {
      // Only the first city gives the weather of the overview. Spreading undefined gives an empty
      // object, so a day without cities just has these fields undefined.
      const { sunrise, sunset, iconDay, tempMin, tempMax } = { ...cityWeatherList[0] };
      const weather = { sunrise, sunset, iconDay, tempMin, tempMax };
      const allPoiCnName = dayPoiList.map(({ cnName }) => cnName).join(' - ');
      return { dayName, dayDate, dayWeek, ...weather, duration, distance, allPoiCnName };
    }),
    dayInfoList: days,
    bookkeepingPreview: bookkeepingPreview(world, { sourceType: 'book', sourceUid: bookUid }),
  };
}

/** The places of all days with the ways between them. */
export const roadbookMap = (book: Roadbook) => ({
  dayList: book.dayList.map((day, index) => ({
    dayName: day.cnName,
    dayPoiList: day.dayPoiList.map(stop => {
      const { poiUid, cnName: name, address, lat, lng, path } = stop;
      // Tickets make a place type 8 here as in `placeOfDay`, so change both together.
      return { poiUid, name, address, type: noteOf(book, index, stop).tickets ? 8 : stop.type, lat, lng, path };
    }),
  })),
});

export const roadbookGallery = (world: World, { dayList }: Roadbook) =>
  tripGallery(world, { dayList, planPoiList: [] });

export const roadbookPdf = ({ name, subName, dayList }: Roadbook) =>
  tripPdf({ name, place: subName, author: '路书设计师小满', dayList }, { isChinese: true, isEnglish: false });
