import { shortDate, weekdayOf } from '../../../utils/date_texts';
import { isNumber, type Json, textOf, textsOf } from '../../../utils/json';
import { count, decimal, field, list, type RecordOf, record, text, texts } from '../../../utils/record';

/** "05/01". */
const monthAndDay = (date: string) => shortDate(date, '/');

/** A tour in a list. */
export const PackageTourItem = record({
  groupRouteUid: text(),
  name: text(''),
  coverImage: text(),
  /** The server's value. The card decides how to show it. */
  nightNumber: field(value => value),
  place: text(),
  groupDateLabel: texts(),
  groupRouteLabel: texts(),
  /** In fen. */
  sellPrice: field(value => (isNumber(value) ? Number(value) : undefined)),
  startDateList: field(dates => textsOf(dates).map(monthAndDay)),
});
export interface PackageTourItem extends RecordOf<typeof PackageTourItem> {}

/** A list of texts, or one text with commas. */
const joinedTexts = () =>
  field<readonly string[]>(value => (typeof value === 'string' && value ? value.split(',') : textsOf(value)));

/** A value that is computed from a date. '' if the date is missing. */
const fromDate = <T>(read: (date: string) => T) => field((value: Json | undefined) => read(textOf(value) ?? ''));

/** One departure, with a price of its own. */
export const PackageTourDateItem = record({
  startDateText: fromDate(monthAndDay).from('startDate'),
  endDateText: fromDate(monthAndDay).from('endDate'),
  weekday: fromDate(weekdayOf).from('startDate'),
  state: text(),
  /** In fen. */
  price: decimal(),
  labels: joinedTexts().from('label'),
});
export interface PackageTourDateItem extends RecordOf<typeof PackageTourDateItem> {}

export const isFull = ({ state }: PackageTourDateItem) => state === '已满团';

export const PackageTourDayItem = record({
  dayName: field(name => textOf(name)?.trim() ?? ''),
  dayTraffic: text(),
  dayDesc: text(),
});
export interface PackageTourDayItem extends RecordOf<typeof PackageTourDayItem> {}

export const PackageTourDetail = record({
  groupRouteUid: text(),
  name: text(''),
  topVideo: text(),
  topImageList: joinedTexts(),
  dateLabel: joinedTexts(),
  label: joinedTexts(),
  /** The lowest price per person, in fen. */
  sellPrice: decimal(),
  dateList: list(PackageTourDateItem),
  /** High pictures that describe the tour. */
  detailPageList: joinedTexts(),
  dayList: list(PackageTourDayItem),
  /** These four fields contain HTML. */
  costInclude: text(''),
  costExclude: text(''),
  carInfo: text(''),
  orderInfo: text(''),
  bookUid: text(),
  confirmedTotalNum: count(0),
});
export interface PackageTourDetail extends RecordOf<typeof PackageTourDetail> {}
export const emptyTour = PackageTourDetail.fromJson({});
