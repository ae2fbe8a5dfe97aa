import { decimal, integer, list, type RecordOf, record, text, texts } from '../../../utils/record';
import { coverThumbnail } from '../../../utils/thumbnail_url';
import { DestinationArticle } from './destination_models';

export const DestinationCityDetail = record({
  cityUid: text(''),
  /** The uid of the city's destination. */
  countryUid: text(''),
  cnName: text(''),
  enName: text(),
  /** One line; `intro` is the long text. */
  sketch: text(),
  intro: text(),
  imageList: texts(),
  scenicCount: integer(0),
  hotelCount: integer(0),
  restaurantCount: integer(0),
  /** The number of places of other types than sight, stay and food. */
  placeCount: integer(0),
  explainCount: integer(0),
  /** The number of trips through the city. */
  bookCount: integer(0),
  articleCount: integer(0),
  articleList: list(DestinationArticle),
});
export interface DestinationCityDetail extends RecordOf<typeof DestinationCityDetail> {}

/** A place in a city's lists. */
export const DestinationCityPoi = record({
  poiUid: text(''),
  cnName: text(''),
  enName: text(),
  coverImage: text(),
  thumbnailUrl: coverThumbnail(300),
  /** 1 sight, 2 stay, 3 food, 4 activity, 5 other. */
  type: integer(0),
  labelList: texts(),
  grade: text(),
  hotelStar: text(),
  sketch: text(),
  /** Popularity. */
  hotValue: integer(0),
  lat: decimal(),
  lng: decimal(),
});
export interface DestinationCityPoi extends RecordOf<typeof DestinationCityPoi> {}

/** A city or, with a `poiUid`, a place that was found in a destination. */
export const DestinationCitySearchItem = record({
  destType: text(''),
  cityUid: text(''),
  poiUid: text(''),
  cnName: text(''),
  enName: text(),
  coverImage: text(),
  thumbnailUrl: coverThumbnail(300),
  scenicCount: integer(0),
  articleCount: integer(0),
  sketch: text(),
  lat: decimal(),
  lng: decimal(),
});
export interface DestinationCitySearchItem extends RecordOf<typeof DestinationCitySearchItem> {}

/** A spoken explanation of a city. */
export const DestinationCityExplain = record({ uid: text(''), name: text(''), url: text().from('url', 'voiceUrl') });
export interface DestinationCityExplain extends RecordOf<typeof DestinationCityExplain> {}

/** A spoken explanation of a destination. */
export const DestinationExplainItem = record({
  uid: text('').from('uid', 'explainUid', 'explainId', 'id'),
  name: text('').from('name', 'title', 'explainName'),
  url: text('').from('url', 'voiceUrl', 'audioUrl', 'mp3Url'),
});
export interface DestinationExplainItem extends RecordOf<typeof DestinationExplainItem> {}
