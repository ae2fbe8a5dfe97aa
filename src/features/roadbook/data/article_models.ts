import { decimal, integer, list, type RecordOf, record, text, texts } from '../../../utils/record';

/** One block of an article. What its fields mean depends on its type. */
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

/** Something to read, written by the operator's travel designers. */
export const RoadbookArticleDetail = record({
  articleUid: text('').from('articleUid', 'uid'),
  name: text(''),
  coverImage: text(),
  /** Who wrote it. */
  createBy: text(),
  contentList: list(RoadbookArticleContentItem),
});
export interface RoadbookArticleDetail extends RecordOf<typeof RoadbookArticleDetail> {}

/** The headings lead through the article. */
export const headingsOf = ({ contentList }: RoadbookArticleDetail) =>
  contentList.flatMap(({ type, content }) => (type === 'title' && content ? [content] : []));

/** What a trip is like, in a few words; older articles have them as one text. */
export const labelDisplay = ({ labelList, content = '' }: RoadbookArticleContentItem) =>
  labelList.join(' | ') || content.replaceAll(',', ' | ');
