import { decimal, integer, list, type RecordOf, record, text, texts } from '../../../utils/record';

/** A block of an article. Its type decides what the fields mean. */
export const RoadbookArticleContentItem = record({
  type: text(''),
  content: text(),
  url: text(),
  name: text(),
  uid: text(),
  enName: text(),
  scenicCount: integer(),
  lat: decimal(),
  lng: decimal(),
  dayNumber: integer(),
  avgMileage: integer(),
  labelList: texts(),
});
export interface RoadbookArticleContentItem extends RecordOf<typeof RoadbookArticleContentItem> {}

/** An article by the operator's travel designers. */
export const RoadbookArticleDetail = record({
  articleUid: text('').from('articleUid', 'uid'),
  name: text(''),
  coverImage: text(),
  /** The author. */
  createBy: text(),
  contentList: list(RoadbookArticleContentItem),
});
export interface RoadbookArticleDetail extends RecordOf<typeof RoadbookArticleDetail> {}

/** The headings, for the article's table of contents. */
export const headingsOf = ({ contentList }: RoadbookArticleDetail) =>
  contentList.flatMap(({ type, content }) => (type === 'title' && content ? [content] : []));

/** The labels of a trip. Older articles have them as one text. */
export const labelDisplay = ({ labelList, content = '' }: RoadbookArticleContentItem) =>
  labelList.join(' | ') || content.replaceAll(',', ' | ');
