import { textsOf } from '../../../utils/json';
import { field, integer, list, part, type RecordOf, record, text, texts } from '../../../utils/record';
import { coverThumbnail } from '../../../utils/thumbnail_url';

export const DestinationArticle = record({ uid: text(''), name: text('') });
export interface DestinationArticle extends RecordOf<typeof DestinationArticle> {}

export const DestinationCity = record({ cityUid: text(''), cnName: text(''), enName: text(), coverImage: text() });
export interface DestinationCity extends RecordOf<typeof DestinationCity> {}

/** What the destination tab shows of a destination. */
export const DestinationDetail = record({
  countryUid: text(''),
  cnName: text(''),
  enName: text(''),
  coverImage: text(),
  articleCount: integer(0),
  articleList: list(DestinationArticle),
  /** Lines that invite to the AI travel assistant. */
  aiNoticeList: texts(),
  /** Questions for it. */
  aiQuestionList: texts(),
  cityCount: integer(0),
  hotCityList: list(DestinationCity),
});
export interface DestinationDetail extends RecordOf<typeof DestinationDetail> {}
export const emptyDestinationDetail = DestinationDetail.fromJson({});

export const ItineraryRecommendInfo = record({
  peopleCount: integer(0),
  avatar: text().from('avatar', 'avatarUrl'),
  content: text(),
});
export interface ItineraryRecommendInfo extends RecordOf<typeof ItineraryRecommendInfo> {}

/** A trip as its card shows it. */
export const DestinationItinerary = record({
  tripUid: text(''),
  name: text(''),
  coverImage: text(),
  thumbnailUrl: coverThumbnail(),
  dayNumber: integer(0),
  /** Kilometres driven on an average day. */
  avgMileage: integer(0),
  /** The labels in one line. */
  labelText: field(labels => textsOf(labels).join(' | ')).from('labelList'),
  recommendInfo: part(ItineraryRecommendInfo),
});
export interface DestinationItinerary extends RecordOf<typeof DestinationItinerary> {}

/** What the trips of a destination can be filtered by. */
export const ItineraryLabelTags = record({ labelCity: texts(), labelArea: texts(), labelPlay: texts() });
export interface ItineraryLabelTags extends RecordOf<typeof ItineraryLabelTags> {}
export const noLabelTags = ItineraryLabelTags.fromJson({});

/** A destination in the chooser. */
export const DestinationSelectItem = record({
  countryUid: text(''),
  cnName: text(''),
  coverImage: text(),
  /** 2 is open, anything else under maintenance. */
  placeState: integer(0),
  countryClass: integer(0).from('countryClass', 'classId', 'countryClassId'),
  weight: integer(0),
});
export interface DestinationSelectItem extends RecordOf<typeof DestinationSelectItem> {}
