import { listOf, textsOf } from '../../../../utils/json';
import { field, integer, list, type RecordOf, record, text, texts } from '../../../../utils/record';
import { counterpart } from './counterpart';
import { stopName, type TripDetail, type TripPoiItem, type TripPoiRemark } from './trip_models';

/** A text about a stop or a day, with the addresses of its photos. */
export const Remark = record({ content: text(''), imageList: texts() });
export interface Remark extends RecordOf<typeof Remark> {}

/** The server may trim a text. */
export const isSameRemark = (a: Remark, b: Remark) =>
  a.content.trim() === b.content.trim() && `${a.imageList}` === `${b.imageList}`;

/** A stop's remark is a text, photos or both. */
export const remarkOf = (content: string, imageList: readonly string[]): TripPoiRemark | undefined =>
  content || imageList.length ? { content, imageList: [...imageList] } : undefined;

/** What a note is about: a day, or one of its stops. */
export interface Place {
  readonly dayIndex: number;
  readonly poiIndex?: number;
}
export const isSamePlace = (a: Place | undefined, b: Place) => a?.dayIndex === b.dayIndex && a.poiIndex === b.poiIndex;

/** A key for each stop of a day. */
type Day = readonly string[];
type Days = readonly Day[];

/** The place of a note, and the whole trip when the writing began. Friends may change the trip meanwhile. */
export const NotePlace = record({
  dayIndex: integer(0),
  poiIndex: integer(),
  /** The stops of each day. */
  days: field<Days>(value => listOf(value).map(textsOf)),
  /** The notes that the user knows of here: the original one, and those that were sent, even if never answered. */
  known: list(Remark),
});
export interface NotePlace extends RecordOf<typeof NotePlace> {}
type KnownPlace = Omit<NotePlace, 'known'>;

const daysOf = ({ dayList }: TripDetail): Days => dayList.map(day => day.dayPoiList.map(stopKey));
const stopKey = (stop: TripPoiItem) => stop.poiUid?.trim() || `${stopName(stop)} ${stop.lat},${stop.lng}`;

export const notePlace = (trip: TripDetail, { dayIndex, poiIndex }: Place): NotePlace => ({
  dayIndex,
  poiIndex,
  days: daysOf(trip),
  known: [noteAt(trip, { dayIndex, poiIndex })],
});

export function noteAt({ dayList }: TripDetail, { dayIndex, poiIndex }: Place): Remark {
  const day = dayList[dayIndex];
  if (poiIndex === undefined) return { content: day?.dayTips ?? '', imageList: day?.clientImageList ?? [] };
  const { content = '', imageList = [] } = day?.dayPoiList[poiIndex]?.tripRemarkVo ?? {};
  return { content, imageList };
}
export function withNote(trip: TripDetail, { dayIndex, poiIndex }: Place, { content, imageList }: Remark): TripDetail {
  const dayList = trip.dayList.map((day, i) => {
    if (i !== dayIndex) return day;
    if (poiIndex === undefined) return { ...day, dayTips: content, clientImageList: imageList };
    const tripRemarkVo = remarkOf(content, imageList);
    return { ...day, dayPoiList: day.dayPoiList.map((stop, i) => (i === poiIndex ? { ...stop, tripRemarkVo } : stop)) };
  });
  return { ...trip, dayList };
}

/** Finds the place in another version of the trip. Nothing if the place is gone or not certain. */
export const placeIn = (trip: TripDetail, place: KnownPlace): Place | undefined =>
  place.poiIndex === undefined ? dayIn(daysOf(trip), place) : stopIn(daysOf(trip), place);

function dayIn(now: Days, { dayIndex, days }: KnownPlace) {
  const least = days[dayIndex]?.length ? 0 : 1;
  const find = (isSame: (day: Day, other: Day) => boolean) => counterpart(days, dayIndex, now, isSame, least);
  const at = find((day, other) => `${day}` === `${other}`) ?? find(keepsMost);
  return at === undefined ? undefined : { dayIndex: at };
}
function keepsMost(day: Day, other: Day) {
  const stops = new Set(day);
  const kept = [...stops].filter(stop => other.includes(stop));
  return stops.size ? kept.length * 2 > stops.size : !other.length;
}

function stopIn(now: Days, place: KnownPlace) {
  const [before, after] = [inOneRow(place.days), inOneRow(now)];
  const index = before.findIndex(stop => isSamePlace(stop.place, place));
  const at = counterpart(before, index, after, (a, b) => a.key === b.key);
  return at === undefined ? undefined : after[at]?.place;
}
/** All stops in one list, with a separator before each day. */
const inOneRow = (days: Days) =>
  days.flatMap((day, dayIndex) => ['', ...day].map((key, i) => ({ key, place: { dayIndex, poiIndex: i - 1 } })));
