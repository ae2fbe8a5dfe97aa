import { count, list, type RecordOf, record, text } from '../../../utils/record';

export const SearchCityItem = record({
  cityUid: text('').from('cityUid', 'cityuid'),
  cnName: text(''),
  /** The destination of the city. */
  destName: text(''),
});
export interface SearchCityItem extends RecordOf<typeof SearchCityItem> {}

export const SearchPoiItem = record({ poiUid: text(''), cnName: text(''), poiType: count(0), cityCnName: text('') });
export interface SearchPoiItem extends RecordOf<typeof SearchPoiItem> {}

export const SearchTripItem = record({ tripUid: text(''), name: text('') });
export interface SearchTripItem extends RecordOf<typeof SearchTripItem> {}

export const SearchArticleItem = record({ articleUid: text(''), name: text('') });
export interface SearchArticleItem extends RecordOf<typeof SearchArticleItem> {}

/** A search result. Its type decides which texts and lists are filled. */
export const SearchResult = record({
  /** "dest", "city" or "poi" if one thing matches. "fuzzy" for mixed lists. Other types are not shown. */
  resultType: text(''),
  destUid: text(''),
  cityUid: text(''),
  poiUid: text(''),
  cnName: text(''),
  /** A second name, shown in grey after the first one. */
  destName: text(''),
  cityList: list(SearchCityItem),
  articleList: list(SearchArticleItem),
  tripList: list(SearchTripItem),
  scenicList: list(SearchPoiItem),
  hotelList: list(SearchPoiItem),
  restaurantList: list(SearchPoiItem),
  poiList: list(SearchPoiItem),
});
export interface SearchResult extends RecordOf<typeof SearchResult> {}

export const hasFuzzyContent = ({ cityList, poiList, articleList, tripList }: SearchResult) =>
  [cityList, poiList, articleList, tripList].some(list => list.length > 0);
