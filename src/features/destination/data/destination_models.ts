import { textsOf } from '../../../utils/json';
import { field, integer, list, part, type RecordOf, record, text, texts } from '../../../utils/record';
import { coverThumbnail } from '../../../utils/thumbnail_url';

export const DestinationArticle = record({ uid: text(''), name: text('') });
export interface DestinationArticle extends RecordOf<typeof DestinationArticle> {}

export const DestinationCity = record({ cityUid: text(''), cnName: text(''), enName: text(), coverImage: text() });
export interface DestinationCity extends RecordOf<typeof DestinationCity> {}

/** The content of a destination's tab. */
export const DestinationDetail = record({
  countryUid: text(''),
  cnName: text(''),
  enName: text(''),
  coverImage: text(),
  articleCount: integer(0),
  articleList: list(DestinationArticle),
  /** Texts that invite the user to the travel assistant. */
  aiNoticeList: texts(),
  /** Questions that the user can ask the travel assistant. */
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

/** A trip, for its card. */
export const DestinationItinerary = record({
  tripUid: text(''),
  name: text(''),
  coverImage: text(),
  thumbnailUrl: coverThumbnail(),
  dayNumber: integer(0),
  /** The average kilometres per day. */
  avgMileage: integer(0),
  /** The labels in one line. */
  labelText: field(labels => textsOf(labels).join(' | ')).from('labelList'),
  recommendInfo: part(ItineraryRecommendInfo),
});
export interface DestinationItinerary extends RecordOf<typeof DestinationItinerary> {}

/** The tags that the trips of a destination can be filtered by. */
export const ItineraryLabelTags = record({ labelCity: texts(), labelArea: texts(), labelPlay: texts() });
export interface ItineraryLabelTags extends RecordOf<typeof ItineraryLabelTags> {}
export const noLabelTags = ItineraryLabelTags.fromJson({});

/** A destination in the chooser. */
export const DestinationSelectItem = record({
  countryUid: text(''),
  cnName: text(''),
  coverImage: text(),
  /** 2 means open, everything else means under maintenance. */
  placeState: integer(0),
  countryClass: integer(0).from('countryClass', 'classId', 'countryClassId'),
  weight: integer(0),
});
export interface DestinationSelectItem extends RecordOf<typeof DestinationSelectItem> {}
