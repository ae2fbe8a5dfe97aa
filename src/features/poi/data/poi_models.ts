import { type JsonObject, textOf, textsOf } from '../../../utils/json';
import {
  computed,
  decimal,
  integer,
  list,
  part,
  type RecordOf,
  record,
  strictFlag,
  text,
  texts,
  wholePart,
} from '../../../utils/record';

export const DestinationPoiArticle = record({ uid: text(''), name: text(''), coverImage: text() });
export interface DestinationPoiArticle extends RecordOf<typeof DestinationPoiArticle> {}

export const DestinationPoiExplain = record({ uid: text(''), name: text(''), url: text().from('url', 'voiceUrl') });
export interface DestinationPoiExplain extends RecordOf<typeof DestinationPoiExplain> {}

export const DestinationPoiBrief = record({
  poiUid: text(''),
  cnName: text(''),
  coverImage: text(),
  /** The server's text, for example "1.2km". */
  distance: text(),
  label: text(),
  intro: text(),
  labelList: texts(),
  tags: computed(tagsOf),
});
export interface DestinationPoiBrief extends RecordOf<typeof DestinationPoiBrief> {}

export const DestinationPoiParking = record({
  name: text(''),
  remark: text(),
  lat: decimal(),
  lng: decimal(),
  imageList: texts(),
});
export interface DestinationPoiParking extends RecordOf<typeof DestinationPoiParking> {}

/** Information for booking the place. */
export const DestinationPoiBookingInfo = record({ imageList: texts() });
export interface DestinationPoiBookingInfo extends RecordOf<typeof DestinationPoiBookingInfo> {}

export const DestinationPoiGoodsInfo = record({ inChina: strictFlag() });
export interface DestinationPoiGoodsInfo extends RecordOf<typeof DestinationPoiGoodsInfo> {}

/** Everything that the server knows about a place. */
export const DestinationPoiDetail = record({
  poiUid: text(''),
  cityUid: text(''),
  countryUid: text(''),
  cnName: text(''),
  enName: text(),
  /** 1 sight, 2 stay, 3 food, 4 activity, 5 other. */
  type: integer(0),
  /** Labels in one text, separated by commas. `tags` has them as a list. */
  label: text(),
  labelList: texts(),
  tags: computed(tagsOf),
  grade: text(),
  hotelStar: text(),
  /** Metres. */
  altitude: text(),
  /** One line; `intro` is the long text. */
  sketch: text(),
  intro: text(),
  address: text(),
  lat: decimal(),
  lng: decimal(),
  /** One or more numbers. */
  phone: text(),
  /** One or more links. */
  website: text(),
  playTime: text(),
  /** The suggested time for a visit, in minutes. */
  useTime: integer().from('useTime', 'use_time'),
  avePrice: integer(0),
  costInfo: text(),
  openTime: text(),
  actionTimeList: texts(),
  actionTimeRemark: text(),
  hotelInOutTime: text(),
  cityCnName: text(),
  cityEnName: text(),
  countryCnName: text(),
  countryEnName: text(),
  imageList: texts(),
  tipList: texts(),
  articleList: list(DestinationPoiArticle),
  explainList: list(DestinationPoiExplain),
  /** Other places to consider. */
  poiList: list(DestinationPoiBrief),
  poiRecommendList: list(DestinationPoiBrief),
  poiParkList: list(DestinationPoiParking),
  bookingInfo: part(DestinationPoiBookingInfo),
  goodsInfo: wholePart(DestinationPoiGoodsInfo),
});
export interface DestinationPoiDetail extends RecordOf<typeof DestinationPoiDetail> {}

function tagsOf(json: JsonObject): readonly string[] {
  const label = textOf(json['label']);
  const labelList = textsOf(json['labelList']);
  return labelList.length || !label ? labelList : label.split(',');
}
