import { decimalText, isNumber, listOf, objectsOf, textOf, tryParseJson } from '../../../utils/json';
import {
  count,
  decimal,
  field,
  integer,
  list,
  part,
  type RecordOf,
  record,
  text,
  wholePart,
} from '../../../utils/record';
import { pathPointsOf } from '../../../utils/route_line';
import { BookkeepingPreview } from '../../itinerary/expense_book/data/bookkeeping_models';

/** A list of texts. A missing text in it becomes "null". */
const textList = () => field<readonly string[]>(value => listOf(value).map(item => textOf(item) ?? 'null'));
/** A number as a text in the server's form: 1200.0 stays "1200.0", 12.50 becomes "12.5". */
const writtenNumber = () =>
  field(value => {
    if (!isNumber(value)) return undefined;
    const isFraction = /[.eE]/.test(String(value));
    return isFraction ? decimalText(Number(value)) : String(value);
  });
/** Words that are separated by commas. A full-width comma does not separate. */
const words = () =>
  field<readonly string[]>(value =>
    (textOf(value) ?? '')
      .split(',')
      .map(word => word.trim())
      .filter(Boolean),
  );

/** An article about a place or a city. */
export const RoadbookPoiArticle = record({
  uid: text('').from('uid', 'articleUid', 'articleId'),
  name: text('').from('name', 'title'),
});
export interface RoadbookPoiArticle extends RecordOf<typeof RoadbookPoiArticle> {}

/** A spoken explanation. */
export const RoadbookExplainItem = record({
  uid: text('').from('uid', 'explainUid', 'explainId'),
  name: text('').fromFilled('name', 'title', 'explainName'),
  url: text('').fromFilled('url', 'voiceUrl', 'audioUrl', 'mp3Url'),
});
export interface RoadbookExplainItem extends RecordOf<typeof RoadbookExplainItem> {}

/** Booking documents that belong together: those of one place, or all of one kind. */
export const RoadbookPreOrderInfo = record({
  dayIndex: integer(0),
  startDate: text(),
  name: text(''),
  /** Addresses of pictures and PDF documents. */
  imageList: textList(),
});
export interface RoadbookPreOrderInfo extends RecordOf<typeof RoadbookPreOrderInfo> {}

export const RoadbookTicketInfo = record({
  /** "1" plane, "2" train, "3" ship, everything else a bus. */
  type: text(''),
  /** The number of the train or flight. */
  number: text(''),
  startTime: text(''),
  startPlace: text(''),
  startCode: text(''),
  startDate: text(''),
  endTime: text(''),
  endPlace: text(''),
  endCode: text(''),
  endDate: text(''),
  nextDay: text(),
});
export interface RoadbookTicketInfo extends RecordOf<typeof RoadbookTicketInfo> {}

/** An activity at a place, with its time. */
export const RoadbookActionInfo = record({ time: text(''), action: text(''), spendTime: text() });
export interface RoadbookActionInfo extends RecordOf<typeof RoadbookActionInfo> {}

/** A place of a day. */
export const RoadbookDayPoi = record({
  /** Missing for places that the designer has entered. */
  poiUid: text(),
  cnName: text(),
  enName: text(),
  coverImage: text(),
  intro: text(),
  phone: text(),
  hotelStar: text(),
  /** 1 sight, 2 hotel, 3 meal, 4 activity, 5 place, 8 transport. */
  type: integer(0),
  /** "09:00" or "09:00-10:30". */
  time: text(),
  lat: decimal(),
  lng: decimal(),
  address: text(),

  /** The mode of travel to the next place, see `TripPoiItem.travelMode`. */
  travelMode: integer(),
  /** The minutes to the next place. */
  duration: integer(),
  /** The kilometres to the next place. */
  distance: decimal(),
  trafficExplain: list(RoadbookExplainItem),

  cityId: text().fromFilled('cityId', 'cityID', 'cityUid'),
  cityUid: text().fromFilled('cityUid', 'cityId', 'cityID'),
  cityCnName: text().fromFilled('cityCnName', 'cityName'),
  cityEnName: text().fromFilled('cityEnName', 'cityEn'),
  cityArticleList: list(RoadbookPoiArticle),

  actionInfoList: list(RoadbookActionInfo),
  bookingInfo: part(RoadbookPreOrderInfo),
  articleList: list(RoadbookPoiArticle),
  explainList: list(RoadbookExplainItem),
  tipList: textList(),
  ticketInfoList: list(RoadbookTicketInfo),
  /** The pictures of a place that the designer has entered. */
  imageList: textList(),
});
export interface RoadbookDayPoi extends RecordOf<typeof RoadbookDayPoi> {}

/** The weather at a place on a day. Parts of it can be missing. */
export const RoadbookWeatherResponse = record({
  sunrise: text(),
  sunset: text(),
  /** The code of the weather icon. */
  iconDay: text(),
  tempMin: text(),
  tempMax: text(),
});
export interface RoadbookWeatherResponse extends RecordOf<typeof RoadbookWeatherResponse> {}

/** A city of a day with its weather. */
export const RoadbookWeatherItem = record({
  /** Stored when the user has opened the city. */
  cityId: text(),
  /** The uid for the city's page. */
  cityUid: text().from('cityUid', 'cityUidStr'),
  cnName: text('').fromFilled('cnName', 'cityCnName'),
  enName: text().fromFilled('enName', 'cityEnName'),
  lat: decimal(),
  lng: decimal(),
  ...RoadbookWeatherResponse.fields,
});
export interface RoadbookWeatherItem extends RecordOf<typeof RoadbookWeatherItem> {}

/** A complete day. Its numbers are texts to show as they are. */
export const RoadbookDayInfo = record({
  dayName: text(''),
  /** "2027-03-05". */
  dayDate: text(''),
  /** "周五". */
  dayWeek: text(''),
  dayImage: text(),
  timeRange: text(),
  playTime: text(),
  duration: text(),
  distance: text(),
  tipList: textList(),
  explainList: list(RoadbookExplainItem),
  cityWeatherList: list(RoadbookWeatherItem),
  dayPoiList: list(RoadbookDayPoi),
});
export interface RoadbookDayInfo extends RecordOf<typeof RoadbookDayInfo> {}

/** The summary of a day. */
export const RoadbookOverviewDay = record({
  dayName: text(''),
  dayDate: text(''),
  dayWeek: text(''),
  ...RoadbookWeatherResponse.fields,
  duration: text(),
  distance: text(),
  /** The names of all places of the day in one text. */
  allPoiCnName: text(),
});
export interface RoadbookOverviewDay extends RecordOf<typeof RoadbookOverviewDay> {}

/** An important notice. Its uid is that of an article. */
export const RoadbookNoticeItem = record({ uid: text(''), name: text('') });
export interface RoadbookNoticeItem extends RecordOf<typeof RoadbookNoticeItem> {}

export const RoadbookPackingItem = record({
  name: field(value => (textOf(value) ?? '').trim()).fromFilled('value', 'name', 'title'),
  remark: text(),
});
export interface RoadbookPackingItem extends RecordOf<typeof RoadbookPackingItem> {}

export const RoadbookOffer = record({ avePrice: writtenNumber() });
export interface RoadbookOffer extends RecordOf<typeof RoadbookOffer> {}

/** A journey that a travel designer has prepared for a customer, day by day. */
export const RoadbookDetail = record({
  /** Empty if there is no roadbook. */
  bookUid: text(''),
  name: text(''),
  subName: text(),
  /** Who it is for, 1 to 5. */
  type: count(0),
  /** 3: the roadbook can no longer be read. */
  state: count(0),
  /** The first day. The dates of the other days follow from it. */
  startDate: text(),
  topImageList: textList(),
  imageCount: count(0),
  bookLabel: words(),
  dayNumber: count(0),
  /** Kilometres. */
  allMileage: writtenNumber(),
  /** Kilometres per day. */
  aveMileage: writtenNumber(),
  articleCount: count(0),
  scenicCount: count(0),
  foodCount: count(0),
  hotelCount: count(0),
  showPriceDetail: count(0),
  bookOffer: wholePart(RoadbookOffer),
  /** How strenuous it is, 0 to 5. */
  travelLevel: count(),
  /** The best season for the journey, as a text. */
  fitDate: text(),
  tipList: textList(),
  noticeList: list(RoadbookNoticeItem),
  bookingInfoList: list(RoadbookPreOrderInfo),
  packingList: field<readonly RoadbookPackingItem[]>(value =>
    objectsOf(value)
      .map(RoadbookPackingItem.fromJson)
      .filter(({ name }) => name),
  ),
  /** The summaries of the days, in their order. */
  overviewDayList: list(RoadbookOverviewDay),
  dayInfoList: list(RoadbookDayInfo),
  bookkeepingPreview: part(BookkeepingPreview),
});
export interface RoadbookDetail extends RecordOf<typeof RoadbookDetail> {}
export const emptyRoadbook = RoadbookDetail.fromJson({});

/** A place on the roadbook's map. */
export const RoadbookMapPoi = record({
  poiUid: text(),
  name: text('').from('name', 'cnName'),
  address: text(),
  type: count(),
  lat: decimal(),
  lng: decimal(),
  /** The way to the next place. Some servers send it as a text with JSON in it. */
  path: field(value =>
    pathPointsOf(typeof value === 'string' ? tryParseJson(value) : value, ['lng', 'longitude'], ['lat', 'latitude']),
  ),
});
export interface RoadbookMapPoi extends RecordOf<typeof RoadbookMapPoi> {}

export const RoadbookMapDay = record({ dayName: text(''), dayPoiList: list(RoadbookMapPoi) });
export interface RoadbookMapDay extends RecordOf<typeof RoadbookMapDay> {}

export const RoadbookMapOverview = record({ dayList: list(RoadbookMapDay) });
export interface RoadbookMapOverview extends RecordOf<typeof RoadbookMapOverview> {}

export const RoadbookGalleryImage = record({ poiUid: text(''), poiName: text(''), poiImage: text('') });
export interface RoadbookGalleryImage extends RecordOf<typeof RoadbookGalleryImage> {}

export const RoadbookImageGallery = record({
  scenicImage: list(RoadbookGalleryImage).from('scenicImage', 'scenicImages'),
  foodImage: list(RoadbookGalleryImage).from('foodImage', 'foodImages'),
  hotelImage: list(RoadbookGalleryImage).from('hotelImage', 'hotelImages'),
});
export interface RoadbookImageGallery extends RecordOf<typeof RoadbookImageGallery> {}
